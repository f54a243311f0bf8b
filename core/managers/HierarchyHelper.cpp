/*
 * Finds or creates scene objects at fixed places in the hierarchy. Components of the persistent
 * root go through ChildOfRoot, which searches the tree below corvaneRoot before it adds a child.
 * Objects of a scene are grouped below named roots, which AcquireRootGameObject looks up by name
 * and creates when missing.
 */
#include "core/managers/HierarchyHelper.h"

#include "core/managers/CorvaneRoot.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

namespace Corvane {

CorvaneRoot& HierarchyHelper::corvaneRoot() {
    if (CorvaneRoot* root = CorvaneRoot::Instance())
        return *root;
    // The object is kept across scene loads before it gets its component. CorvaneRoot::Created
    // then records that component, so the next call returns it from Instance.
    SceneObject& object = CreateObject("Corvane");
    Current().GetScenes().Keep(object);
    return object.Add<CorvaneRoot>();
}

namespace {

// Searches depth first: the object's own components, then each child's whole subtree. An inactive
// object hides everything below it, so a match there counts as missing and ChildOfRoot creates a
// new one.
Component* FindBelow(const SceneObject& object, TypeKey type) {
    if (!object.IsActiveInTree())
        return nullptr;
    for (Component* component : object.Components()) {
        if (component->IsAlive() && component->GetClass().Is(type))
            return component;
    }
    for (const SceneObject* child : object.Children()) {
        if (Component* found = FindBelow(*child, type))
            return found;
    }
    return nullptr;
}

}  // namespace

Component& HierarchyHelper::ChildOfRoot(const ClassInfo& type) {
    SceneObject& root = corvaneRoot().GetSceneObject();
    if (Component* found = FindBelow(root, type.Key()))
        return *found;
    return CreateObject(type.Name(), &root).Add(type);
}

SceneObject& HierarchyHelper::CreateGameObject(const std::string& name) {
    return CreateObject(name,
                        &AcquireRootGameObject(Current().GetScenes().Active(), std::string(gameObjectsName)));
}

SceneObject& HierarchyHelper::CreateGameObject(const std::string& name, SceneObject* parent) {
    return CreateObject(name, parent);
}

SceneObject& HierarchyHelper::CreateGameObject(const std::string& name, const Vector3& position,
                                               const Quaternion& rotation, SceneObject* parent) {
    SceneObject& object = CreateObject(name, parent);
    object.GetTransform().SetPose(position, rotation);
    return object;
}

// Compares only the roots, not nested objects. Where several share the name, the first one wins.
SceneObject* HierarchyHelper::TryGetRootGameObject(const Scene& scene, std::string_view name) {
    for (SceneObject* root : scene.Roots()) {
        if (root->Name() == name)
            return root;
    }
    return nullptr;
}

SceneObject& HierarchyHelper::AcquireRootGameObject(Scene& scene, const std::string& name) {
    if (SceneObject* found = TryGetRootGameObject(scene, name))
        return *found;
    SceneObject& object = CreateObject(name);
    // An object without a parent starts in the active scene, which need not be the requested one.
    Current().GetScenes().Move(object, scene);
    return object;
}

Transform& HierarchyHelper::AcquireRootTransformInCurrentScene(const std::string& name) {
    return AcquireRootGameObject(Current().GetScenes().Active(), name).GetTransform();
}

}  // namespace Corvane
