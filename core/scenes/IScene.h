#pragma once

#include "core/Namespaces.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Corvane {

// A scene as others see it. To keep it for longer than the present scene lasts, hold it by
// shared_from_this().
class IScene : public std::enable_shared_from_this<IScene> {
public:
    virtual ~IScene() = default;

    virtual const std::string& Name() const = 0;
    virtual const std::vector<SceneObject*>& RootGameObjectList() const = 0;
    virtual void TransferRootGameObjects(const std::vector<SceneObject*>& roots) = 0;
    virtual SceneObject& CreateGameObject(const std::string& name = "Game Object") = 0;
    virtual void Unload(bool destroyGameObjects = false) = 0;
    virtual void Persist() = 0;  // it survives the next start of a scene
    // Switches all roots off, and on again those that were on.
    virtual void SetActive(bool active) = 0;
};

}  // namespace Corvane
