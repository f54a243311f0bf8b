#include "core/managers/HierarchyHelper.h"

#include "core/managers/CorvaneRoot.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

namespace Corvane {

CorvaneRoot& HierarchyHelper::corvaneRoot() {
    if (CorvaneRoot* root = CorvaneRoot::Instance())
        return *root;
    Engine::SceneObject& object = Engine::CreateObject("Corvane");
    Engine::Current().GetScenes().Keep(object);
    return object.Add<CorvaneRoot>();
}

namespace {

Engine::Component* FindBelow(const Engine::SceneObject& object, Engine::TypeKey type) {
    if (!object.IsActiveInTree())
        return nullptr;
    for (Engine::Component* component : object.Components()) {
        if (component->IsAlive() && component->GetClass().Is(type))
            return component;
    }
    for (const Engine::SceneObject* child : object.Children()) {
        if (Engine::Component* found = FindBelow(*child, type))
            return found;
    }
    return nullptr;
}

}  // namespace

Engine::Component& HierarchyHelper::ChildOfRoot(const Engine::ClassInfo& type) {
    Engine::SceneObject& root = corvaneRoot().Holder();
    if (Engine::Component* found = FindBelow(root, type.Key()))
        return *found;
    return Engine::CreateObject(type.Name(), &root).Add(type);
}

Engine::SceneObject& HierarchyHelper::CreateGameObject(const std::string& name) {
    return Engine::CreateObject(
        name, &AcquireRootGameObject(Engine::Current().GetScenes().Active(), std::string(gameObjectsName)));
}

Engine::SceneObject& HierarchyHelper::CreateGameObject(const std::string& name, Engine::SceneObject* parent) {
    return Engine::CreateObject(name, parent);
}

Engine::SceneObject& HierarchyHelper::CreateGameObject(const std::string& name,
                                                       const Engine::Vector3& position,
                                                       const Engine::Quaternion& rotation,
                                                       Engine::SceneObject* parent) {
    Engine::SceneObject& object = Engine::CreateObject(name, parent);
    object.Place().SetPose(position, rotation);
    return object;
}

Engine::SceneObject* HierarchyHelper::TryGetRootGameObject(const Engine::Scene& scene,
                                                           std::string_view name) {
    for (Engine::SceneObject* root : scene.Roots()) {
        if (root->Name() == name)
            return root;
    }
    return nullptr;
}

Engine::SceneObject& HierarchyHelper::AcquireRootGameObject(Engine::Scene& scene, const std::string& name) {
    if (Engine::SceneObject* found = TryGetRootGameObject(scene, name))
        return *found;
    Engine::SceneObject& object = Engine::CreateObject(name);
    Engine::Current().GetScenes().Move(object, scene);
    return object;
}

Engine::Transform& HierarchyHelper::AcquireRootTransformInCurrentScene(const std::string& name) {
    return AcquireRootGameObject(Engine::Current().GetScenes().Active(), name).Place();
}

}  // namespace Corvane
