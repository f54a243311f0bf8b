#pragma once

#include "core/maths/Normal.h"
#include "engine/objects/Objects.h"

namespace Corvane {

// A place in the world, whatever keeps it.
class ILocator {
public:
    virtual ~ILocator() = default;
    virtual Engine::Vector3 position() const = 0;
    virtual Engine::Quaternion rotation() const = 0;
    virtual Engine::Vector3 scale() const = 0;
    virtual Normal forward() const = 0;
};

class IMutableLocator : public ILocator {
public:
    virtual void SetPosition(const Engine::Vector3& position) = 0;
    virtual void SetRotation(const Engine::Quaternion& rotation) = 0;
    virtual void SetScale(const Engine::Vector3& scale) = 0;
};

// One that components and copies of templates can be put on.
class IComponentLocator : public IMutableLocator {
public:
    virtual Engine::SceneObject& InstantiateChild(const Engine::SceneObject& prefab) = 0;
    virtual Engine::SceneObject& InstantiateChild(const Engine::SceneObject& prefab,
                                                  const Engine::Vector3& position,
                                                  const Engine::Quaternion& rotation) = 0;
    template <class TComponent>
    TComponent& AcquireComponent() {
        return static_cast<TComponent&>(AcquireComponent(Engine::RegisteredClass(typeid(TComponent))));
    }
    virtual void LinkChild(Engine::Transform& child) = 0;

protected:
    virtual Engine::Component& AcquireComponent(const Engine::ClassInfo& type) = 0;  // there, or added
};

}  // namespace Corvane
