#pragma once

#include "core/Namespaces.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Corvane {

// The public interface of a scene. Use shared_from_this() to keep it longer than the current scene.
class IScene : public std::enable_shared_from_this<IScene> {
public:
    virtual ~IScene() = default;

    virtual const std::string& Name() const = 0;
    virtual const std::vector<SceneObject*>& RootGameObjectList() const = 0;
    virtual void TransferRootGameObjects(const std::vector<SceneObject*>& roots) = 0;
    virtual SceneObject& CreateGameObject(const std::string& name = "Game Object") = 0;
    virtual void Unload(bool destroyGameObjects = false) = 0;
    virtual void Persist() = 0;  // keeps it across the next scene start
    // Deactivates all roots, and later reactivates those that were active.
    virtual void SetActive(bool active) = 0;
};

}  // namespace Corvane
