#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Objects.h"

#include <string>
#include <string_view>

namespace Engine {
class Scene;
}

namespace Corvane {

class CorvaneRoot;

// Creates objects in the right place: below the persistent root, or among the game objects of the active
// scene.
class HierarchyHelper {
public:
    static constexpr std::string_view gameObjectsName = "Game Objects";

    static CorvaneRoot& corvaneRoot();  // created on first use

    // Finds or creates the component below the persistent root, on a child named after its class.
    template <class TComponent>
    static TComponent& GetChildOfCorvaneRoot() {
        return static_cast<TComponent&>(ChildOfRoot(RegisteredClass(typeid(TComponent))));
    }

    // Creates it below the root "Game Objects" of the active scene.
    static SceneObject& CreateGameObject(const std::string& name);
    // Creates it below the parent, or as a root of the active scene.
    static SceneObject& CreateGameObject(const std::string& name, SceneObject* parent);
    static SceneObject& CreateGameObject(const std::string& name, const Vector3& position,
                                         const Quaternion& rotation, SceneObject* parent = nullptr);
    template <class TComponent, class... Where>
    static TComponent& CreateGameObjectWithComponent(const std::string& name, Where&&... where) {
        return CreateGameObject(name, std::forward<Where>(where)...).template Add<TComponent>();
    }

    static SceneObject& AcquireRootGameObject(Scene& scene, const std::string& name);
    static SceneObject* TryGetRootGameObject(const Scene& scene, std::string_view name);
    static Transform& AcquireRootTransformInCurrentScene(const std::string& name);

    static void Destroy(Object* object) { Engine::Destroy(object); }  // null is ignored

private:
    static Component& ChildOfRoot(const ClassInfo& type);
};

}  // namespace Corvane
