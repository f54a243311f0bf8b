#include "core/TypeHelper.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/content/JsonFields.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <nlohmann/json.hpp>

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
        return "'" + json.get<std::string>() + "'";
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
    for (const Engine::ClassInfo::Field& field : value.GetClass().GetFields()) {
        if (field.marks->ignored && !field.marks->included)
            continue;
        text += separator + field.name + "=" + TextOf(Engine::WriteField(*field.type, field.In(value)));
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

bool TypeHelper::IsConcreteImplementation(const Engine::ClassInfo& type, const Engine::ClassInfo& base) {
    return !type.IsAbstract() && type.Is(base.Key());
}

}  // namespace Corvane
