#pragma once

#include "core/EngineBehaviour.h"
#include "engine/objects/SceneObject.h"

#include <string_view>

namespace Corvane {

// Marks what a VirtualPrefabChild has made.
class SceneNestedObject : public Component {
private:
    FIELDS(Component)
};

// Stands for a template: when it is created, it puts a copy below its own object, in place of all that is
// there.
class VirtualPrefabChild : public EngineBehaviour {
public:
    static constexpr std::string_view virtualPrefix = "Virtual_";

    void InstantiateVirtualChild();
    // The child's size is multiplied by the sizes of all that stands above it.
    void SetObjectAsChild(SceneObject& object);
    void DestroyInstantiatedObject();  // at once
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
