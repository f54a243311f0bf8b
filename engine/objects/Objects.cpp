/*
 * Carries out creating, copying, destroying and finding objects through the running game's Life
 * and Scenes. A new scene object is made first and then entered, either below a parent or into the
 * active scene. Searches walk the trees down from their roots and return plain pointers. Authored
 * events also run their calls here.
 */
#include "engine/objects/Objects.h"

#include "engine/canvas/RectTransform.h"
#include "engine/content/Resources.h"
#include "engine/objects/AuthoredEvent.h"
#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

namespace Engine {
namespace {

// Creates an object and adds it to the game, below the parent if given.
template <class Make>
SceneObject& Enter(SceneObject* parent, Make make) {
    // Checked before make runs, so that nothing has been created yet if the parent is refused.
    if (parent)
        Life::RequireAlive(*parent);
    Runtime& runtime = Current();
    SceneObject& object = make(runtime.GetLife());
    if (parent) {
        runtime.GetLife().Enter(object, *parent);
    } else {
        runtime.GetLife().Enter({&object}, runtime.GetScenes().Active());
    }
    return object;
}

SceneObject& CopyWhole(const SceneObject& original) {
    // Comes before the copy, so that an incomplete template leaves no partial tree behind when
    // this throws.
    Current().GetResources().RequireWhole(original);
    return Current().GetLife().CopyTree(original);
}

void Find(const SceneObject& object, TypeKey type, bool withInactive, std::vector<Component*>& found) {
    // IsActive is only the object's own switch, but the search starts at the roots and stops at
    // each inactive object, so whatever it reaches has every switch above it on too.
    if (!withInactive && !object.IsActive())
        return;
    for (Component* component : object.Components()) {
        if (component->IsAlive() && component->GetClass().Is(type))
            found.push_back(component);
    }
    for (const SceneObject* child : object.Children())
        Find(*child, type, withInactive, found);
}

}  // namespace

SceneObject& CreateObject(std::string name, SceneObject* parent) {
    return Enter(parent, [&](Life& life) -> SceneObject& {
        return life.NewObject(std::move(name), RegisteredClass(typeid(Transform)));
    });
}

SceneObject& CreateRectObject(std::string name, SceneObject* parent) {
    return Enter(parent, [&](Life& life) -> SceneObject& {
        return life.NewObject(std::move(name), RegisteredClass(typeid(RectTransform)));
    });
}

AssetObject& CreateAsset(const ClassInfo& type) {
    Life& life = Current().GetLife();
    AssetObject& asset = life.NewAsset(type);
    life.Wake({&asset});
    return asset;
}

SceneObject& Copy(const SceneObject& original, SceneObject* parent) {
    return Enter(parent, [&](Life&) -> SceneObject& { return CopyWhole(original); });
}

SceneObject& Copy(const SceneObject& original, const Vector3& position, const Quaternion& rotation,
                  SceneObject* parent) {
    return Enter(parent, [&](Life&) -> SceneObject& {
        SceneObject& copy = CopyWhole(original);
        // The position must be set before the first hook, but the parent is assigned only afterwards.
        const Transform* above = parent ? &parent->GetTransform() : nullptr;
        // With an unturned parent at (10, 0, 0) and scale 2, the world position (14, 0, 0) becomes
        // the local position (2, 0, 0).
        copy.GetTransform().SetLocalPosition(above ? above->ToLocal(position) : position);
        copy.GetTransform().SetLocalRotation(above ? above->RotationToLocal(rotation) : rotation);
        return copy;
    });
}

AssetObject& Copy(const AssetObject& original) {
    // A group of one. The cast is needed because a Ref can only be built from a non-const object.
    return *Current().GetLife().CopyAssets({Ref<AssetObject>(const_cast<AssetObject&>(original))}).front();
}

std::vector<Ref<AssetObject>> CopyTogether(const std::vector<Ref<AssetObject>>& originals) {
    return Current().GetLife().CopyAssets(originals);
}

void Destroy(Object* object) {
    if (object)
        Current().GetLife().Destroy(*object);
}

void DestroyNow(Object* object) {
    if (object)
        Current().GetLife().End({object});
}

std::vector<Component*> FindComponents(TypeKey type, bool withInactive) {
    std::vector<Component*> found;
    const Scenes& scenes = Current().GetScenes();
    for (const auto& scene : scenes.All()) {
        for (const SceneObject* root : scene->Roots())
            Find(*root, type, withInactive, found);
    }
    // Kept objects come last, so FindComponent, which takes the first match, prefers one in a
    // loaded scene.
    for (const SceneObject* root : scenes.Kept())
        Find(*root, type, withInactive, found);
    return found;
}

const ClassInfo& RegisteredClass(const std::type_info& type) {
    return Current().GetClasses().Of(type);
}

void AuthoredCall::Make() const {
    // A target that is unset or destroyed skips this call only; the event goes on with the next.
    if (!target)
        return;
    FindCall(*target, operation).make(*target, argument);
}

void AuthoredEvent::operator()() const {
    // A handler may destroy the owner of this event.
    const std::vector<AuthoredCall> authored = calls;
    // Copies just the Event part. From here on the loop and the last call use the two copies and
    // never touch the event itself.
    const Event<> added = *this;
    for (const AuthoredCall& call : authored)
        call.Make();
    added();
}

}  // namespace Engine
