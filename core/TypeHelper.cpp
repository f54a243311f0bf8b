#include "core/TypeHelper.h"

#include "core/types/TypeExtensions.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/content/JsonFields.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <nlohmann/json.hpp>

#include <map>

namespace Corvane {

std::string TypeHelper::FullName(const std::type_info& type) {
    if (Engine::IsRunning()) {
        if (const Engine::ClassInfo* info = Engine::Current().GetClasses().Find(type))
            return info->FullName();
    }
    return Engine::Replaced(Engine::ReadableName(type), "::", ".");
}

std::string TypeHelper::ShortName(const std::type_info& type) {
    const std::string full = FullName(type);
    const std::size_t end = full.find('<');
    return full.substr(full.find_last_of(".+", end) + 1);  // npos + 1 is 0
}

namespace {

std::string TextOf(const Engine::Json& json) {
    if (json.is_string())
        return json.get<std::string>();
    if (json.is_null())
        return "";
    if (!json.is_structured())
        return json.dump();
    std::string text;
    for (const auto& [name, value] : json.items())
        text += (text.empty() ? "" : ", ") + (json.is_object() ? name + ": " : "") + TextOf(value);
    return "[" + text + "]";
}

}  // namespace

std::string TypeHelper::GetStringForSerialisableData(const Engine::Object& value) {
    std::string text = "[" + value.GetClass().Name();
    const char* separator = ": ";
    for (const Engine::ClassInfo::Field* field : TypeExtensions::GetSerialisableFields(value.GetClass())) {
        const Engine::Json json = Engine::WriteField(*field->type, field->In(value));
        text += separator + field->name + "=" + (json.is_string() ? "'" + TextOf(json) + "'" : TextOf(json));
        separator = ", ";
    }
    return text + "]";
}

Engine::Ref<Engine::AssetObject> TypeHelper::InvokeConstructor(std::string_view classNameWithNamespace) {
    const Engine::ClassInfo* type = Engine::Current().GetClasses().Find(classNameWithNamespace);
    if (!type)
        throw Engine::ArgumentError("There is no class " + std::string(classNameWithNamespace));
    return Engine::Ref<Engine::AssetObject>(Engine::CreateAsset(*type));
}

void TypeHelper::InvokeMethod(Engine::Object& target, std::string_view methodName,
                              const Engine::Value& argument) {
    Engine::FindCall(target, methodName).make(target, argument);
}

const TypeImplementationHandler& TypeHelper::AcquireConcreteClassHandler(
    const Engine::ClassInfo& typeToImplement) {
    using Handlers = std::map<Engine::TypeKey, TypeImplementationHandler>;
    Handlers& known = Engine::Current().Keep<Handlers>();
    const auto found = known.find(typeToImplement.Key());
    if (found != known.end())
        return found->second;
    return known
        .emplace(typeToImplement.Key(),
                 TypeImplementationHandler::CreateForConcreteImplementations(typeToImplement))
        .first->second;
}

}  // namespace Corvane
