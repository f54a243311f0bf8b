#pragma once

#include "core/Namespaces.h"

#include <cstdint>

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace Template {

// A component whose object the pool reuses.
class IPooledObject {
public:
    virtual ~IPooledObject() = default;
    virtual std::uint32_t PrefabKey() const = 0;  // the id of the template that it was copied from
    virtual void SetPrefabKey(std::uint32_t key) = 0;
    virtual void Reuse(const SceneObject& prefab) = 0;  // called when it is handed out
    virtual void Recycle() = 0;                         // called when it returns to the pool
    virtual Transform& GetTransform() const = 0;
};

}  // namespace Template
