#pragma once

#include "core/Namespaces.h"

#include <cstdint>

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace Template {

// A component whose object is kept by the pool while nobody needs it.
class IPooledObject {
public:
    virtual ~IPooledObject() = default;
    virtual std::uint32_t PrefabKey() const = 0;  // of the template that it was copied from
    virtual void SetPrefabKey(std::uint32_t key) = 0;
    virtual void Reuse(const SceneObject& prefab) = 0;  // it has just been handed out
    virtual void Recycle() = 0;                         // it goes back to the pool
    virtual Transform& GetTransform() const = 0;
};

}  // namespace Template
