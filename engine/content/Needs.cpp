#include "engine/content/Needs.h"

#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

namespace Engine {
namespace {

// Empty when nothing is missing.
std::string MissingIn(const FieldType& type, const void* value) {
    if (type.kind == FieldKind::Reference)
        return TargetOf(value) ? "" : "is empty";
    const std::size_t count = type.count(value);
    if (count == 0)
        return "is an empty list";
    for (std::size_t index = 0; index < count; ++index) {
        if (!TargetOf(type.at(const_cast<void*>(value), index)))
            return fmt::format("has nothing at place {}", index + 1);
    }
    return "";
}

}  // namespace

void LookForMistakes(const SceneObject& object, const TellMistake& tell) {
    for (const Component* component : object.Components()) {
        bool isWhole = true;
        for (const ClassInfo::Field& field : component->GetClass().GetFields()) {
            const std::string missing = field.needed ? MissingIn(*field.type, field.In(*component)) : "";
            if (missing.empty())
                continue;
            isWhole = false;
            tell(*component, fmt::format("field {}", field.PlainName()),
                 fmt::format("{}, but a {} needs it", missing, component->GetClass().Name()));
        }
        if (const std::string wrong = isWhole ? component->AuthorsMistake() : ""; !wrong.empty())
            tell(*component, "", wrong);
    }
    for (const SceneObject* child : object.Children())
        LookForMistakes(*child, tell);
}

}  // namespace Engine
