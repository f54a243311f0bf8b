/*
 * Turns types and objects into text, and finds classes, operations and implementation handlers by
 * name or key. Names pass from FullName to ShortName, while field values are first written as JSON
 * and then shortened for reading. FullName checks that the engine is running before it asks for
 * the class list; InvokeConstructor and AcquireConcreteClassHandler go straight to Current().
 */
#include "core/TypeHelper.h"

#include "core/types/TypeExtensions.h"
#include "engine/base/Error.h"
#include "engine/content/JsonFields.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <map>

namespace Corvane {

std::string TypeHelper::FullName(const std::type_info& type) {
    if (IsRunning()) {
        if (const ClassInfo* info = Current().GetClasses().Find(type))
            return info->FullName();
    }
    // Also reached while the engine runs, for a type that is not registered.
    return FullNameOf(type);
}

std::string TypeHelper::ShortName(const std::type_info& type) {
    const std::string full = FullName(type);
    // The search for the last separator starts at the first '<', so dots inside template arguments
    // are not taken for it: "A.B<C.D>" gives "B<C.D>".
    const std::size_t end = full.find('<');
    return full.substr(full.find_last_of(".+", end) + 1);  // npos + 1 is 0
}

namespace {

// Nested values recurse and strings lose their quotes: {"a":1,"b":[2,3]} becomes "[a: 1, b: [2,
// 3]]".
std::string ShortTextOf(const Json& json) {
    if (json.is_string())
        return json.get<std::string>();
    if (json.is_null())
        return "";
    if (!json.is_structured())
        return json.dump();
    std::string text;
    for (const auto& [name, value] : json.items())
        text += (text.empty() ? "" : ", ") + (json.is_object() ? name + ": " : "") + ShortTextOf(value);
    return fmt::format("[{}]", text);
}

}  // namespace

std::string TypeHelper::GetStringForSerialisableData(const Object& value) {
    std::string text = "[" + value.GetClass().Name();
    // Only the first field follows a colon; a class without such fields gives just "[Name]".
    const char* separator = ": ";
    for (const ClassInfo::Field* field : TypeExtensions::GetSerialisableFields(value.GetClass())) {
        const Json json = WriteField(*field->type, field->In(value));
        text += separator + field->name + "=" +
                (json.is_string() ? "'" + ShortTextOf(json) + "'" : ShortTextOf(json));
        separator = ", ";
    }
    return text + "]";
}

Ref<AssetObject> TypeHelper::InvokeConstructor(std::string_view classNameWithNamespace) {
    const ClassInfo* type = Current().GetClasses().Find(classNameWithNamespace);
    if (!type)
        throw ArgumentError(fmt::format("There is no class {}", classNameWithNamespace));
    return Ref<AssetObject>(CreateAsset(*type));
}

void TypeHelper::InvokeMethod(Object& target, std::string_view methodName, const Value& argument) {
    FindCall(target, methodName).make(target, argument);
}

const TypeImplementationHandler& TypeHelper::AcquireConcreteClassHandler(const ClassInfo& typeToImplement) {
    using Handlers = std::map<TypeKey, TypeImplementationHandler>;
    Handlers& known = Current().Keep<Handlers>();
    const auto found = known.find(typeToImplement.Key());
    if (found != known.end())
        return found->second;
    // A later insertion into a std::map does not move its entries, so references returned earlier
    // stay valid.
    return known
        .emplace(typeToImplement.Key(),
                 TypeImplementationHandler::CreateForConcreteImplementations(typeToImplement))
        .first->second;
}

}  // namespace Corvane
