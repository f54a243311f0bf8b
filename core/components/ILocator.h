#pragma once

#include "core/maths/Normal.h"
#include "engine/objects/Objects.h"

namespace Corvane {

// A position in the world, however it is stored.
class ILocator {
public:
    virtual ~ILocator() = default;
    virtual Vector3 position() const = 0;
    virtual Quaternion rotation() const = 0;
    virtual Vector3 scale() const = 0;
    virtual Normal forward() const = 0;
};

class IMutableLocator : public ILocator {
public:
    virtual void SetPosition(const Vector3& position) = 0;
    virtual void SetRotation(const Quaternion& rotation) = 0;
    virtual void SetScale(const Vector3& scale) = 0;
};

// A locator that components and copies of templates can be added to.
class IComponentLocator : public IMutableLocator {
public:
    virtual SceneObject& InstantiateChild(const SceneObject& prefab) = 0;
    virtual SceneObject& InstantiateChild(const SceneObject& prefab, const Vector3& position,
                                          const Quaternion& rotation) = 0;
    template <class TComponent>
    TComponent& AcquireComponent() {
        return static_cast<TComponent&>(AcquireComponent(RegisteredClass(typeid(TComponent))));
    }
    virtual void LinkChild(Transform& child) = 0;

protected:
    virtual Component& AcquireComponent(const ClassInfo& type) = 0;  // adds the component if it is missing
};

}  // namespace Corvane
