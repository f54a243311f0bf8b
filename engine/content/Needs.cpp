/*
 * Finds what a component or asset still lacks: needed fields with nothing in them, needed fields
 * whose target is turned off and incomplete, and whatever a component itself objects to. The two
 * LookForMistakes pass their findings to the caller's `tell`; for a tree they take an object's
 * components first and then its children. NeededTemplates walks the same kind of tree, but gathers
 * the templates that needed fields point to. Nothing is kept between calls.
 */
#include "engine/content/Needs.h"

#include "engine/classes/Classes.h"
#include "engine/objects/AssetObject.h"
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
    // One gap is enough to fail the list, and the place is counted from 1 for the author: a gap at
    // index 0 reads "has nothing at place 1".
    for (std::size_t index = 0; index < count; ++index) {
        if (!TargetOf(type.at(const_cast<void*>(value), index)))
            return fmt::format("has nothing at place {}", index + 1);
    }
    return "";
}

// The first reference that it needs and does not have; empty: none.
std::string_view LackOf(const Component& component) {
    for (const ClassInfo::Field& field : component.GetClass().GetFields()) {
        if (field.needed && !MissingIn(*field.type, field.In(component)).empty())
            return field.PlainName();
    }
    return {};
}

// What is turned off may lack something, but not if others work with it. This looks no further than one step,
// since scenery may refer to itself in a circle.
std::string UselessIn(const FieldType& type, const void* value) {
    std::string useless;
    type.EachReference(const_cast<void*>(value), [&](const FieldType&, void* reference) {
        // TargetOf is used without a null check because HasWhatItNeeds calls this only after
        // MissingIn found no gap. A target that is not a component gives null in the cast and
        // passes.
        const auto* target = dynamic_cast<const Component*>(TargetOf(reference)->Reach());
        if (!target || target->IsTurnedOn() || !useless.empty())
            return;
        if (const std::string_view lack = LackOf(*target); !lack.empty())
            useless = fmt::format("{} is turned off and lacks its {}", target->ObjectName(), lack);
    });
    return useless;
}

// `unless` is when it needs nothing.
bool HasWhatItNeeds(const Object& owner, const TellMistake& tell, std::string_view unless = "") {
    bool isWhole = true;
    for (const ClassInfo::Field& field : owner.GetClass().GetFields()) {
        if (!field.needed)
            continue;
        std::string missing = MissingIn(*field.type, field.In(owner));
        if (missing.empty())
            missing = UselessIn(*field.type, field.In(owner));
        if (missing.empty())
            continue;
        // The loop goes on after a finding, so the author hears of all the lacking fields of this
        // owner at once.
        isWhole = false;
        tell(owner, fmt::format("field {}", field.PlainName()),
             fmt::format("{}, but a {} needs it{}", missing, owner.GetClass().Name(), unless));
    }
    return isWhole;
}

std::string MistakeIn(const Component& component, const TellMistake& tell) {
    // A component that is turned off is checked too, but with a `tell` that drops the findings.
    const bool isWhole =
        component.IsTurnedOn()
            ? HasWhatItNeeds(component, tell, R"(, unless it only stands there ("turnedOn": false))")
            : HasWhatItNeeds(component, [](const Object&, const std::string&, const std::string&) {});
    // The component is asked for its own complaint only when its needed fields are filled, so
    // AuthorsMistake can rely on them.
    return isWhole ? component.AuthorsMistake() : "";
}

// `top` stays the same through the recursion, so a reference from one branch of the tree to
// another counts as internal. A template that two fields name is listed twice.
void CollectTemplates(const SceneObject& object, const SceneObject& top,
                      std::vector<const SceneObject*>& found) {
    for (const Component* component : object.Components()) {
        for (const ClassInfo::Field& field : component->GetClass().GetFields()) {
            if (!field.needed)
                continue;
            field.type->EachReference(
                const_cast<void*>(field.In(*component)), [&](const FieldType&, void* reference) {
                    const Identity* target = TargetOf(reference);
                    const SceneObject* needed = target ? ObjectOf(target->Reach()) : nullptr;
                    // What lies above it is not copied with it.
                    if (needed && needed->IsAsset() && !needed->IsBelow(top) && !top.IsBelow(*needed))
                        found.push_back(needed);
                });
        }
    }
    for (const SceneObject* child : object.Children())
        CollectTemplates(*child, top, found);
}

}  // namespace

void LookForMistakes(const SceneObject& object, const TellMistake& tell) {
    for (const Component* component : object.Components()) {
        const std::string wrong = MistakeIn(*component, tell);
        if (!wrong.empty())
            tell(*component, "", wrong);
    }
    for (const SceneObject* child : object.Children())
        LookForMistakes(*child, tell);
}

void LookForMistakes(const AssetObject& asset, const TellMistake& tell) {
    HasWhatItNeeds(asset, tell);
}

std::vector<const SceneObject*> NeededTemplates(const SceneObject& object) {
    std::vector<const SceneObject*> found;
    CollectTemplates(object, object, found);
    return found;
}

}  // namespace Engine
