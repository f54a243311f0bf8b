#pragma once

#include "core/EngineBehaviour.h"
#include "engine/objects/SceneObject.h"

#include <string_view>

namespace Corvane {

// Marks objects created by a VirtualPrefabChild.
class SceneNestedObject : public Component {
private:
    FIELDS(Component)
};

// A placeholder for a template: when created, it removes all children of its object and adds a copy of the
// template.
class VirtualPrefabChild : public EngineBehaviour {
public:
    static constexpr std::string_view virtualPrefix = "Virtual_";

    void InstantiateVirtualChild();
    // Multiplies the child's scale by the scales of all its ancestors.
    void SetObjectAsChild(SceneObject& object);
    void DestroyInstantiatedObject();  // immediately
    void SetChildPrefab(const Ref<SceneObject>& prefab) { childPrefab = prefab; }

    const Ref<SceneObject>& ChildPrefab() const { return childPrefab; }
    SceneObject* InstantiatedObject() const { return m_instantiatedObject.Get(); }
    bool HasReferenceToInstantiate() const { return static_cast<bool>(childPrefab); }
    bool HasInstantiatedObject() const { return static_cast<bool>(m_instantiatedObject); }

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, childPrefab)

    Ref<SceneObject> childPrefab;
    Ref<SceneObject> m_instantiatedObject;
};

}  // namespace Corvane
