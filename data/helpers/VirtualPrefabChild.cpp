/*
 * Fills a placeholder object with one copy of its template. Created starts this unless a copy is
 * already referenced; SetObjectAsChild places the copy and stores that reference.
 */
#include "data/helpers/VirtualPrefabChild.h"

#include "engine/objects/Objects.h"

#include <string>

namespace Corvane {

void VirtualPrefabChild::Created() {
    EngineBehaviour::Created();
    if (!HasInstantiatedObject())
        InstantiateVirtualChild();
}

void VirtualPrefabChild::InstantiateVirtualChild() {
    for (SceneObject* child : GetSceneObject().Children())
        Destroy(child);
    // Without a template the old children are still removed, and the stored reference is left as
    // it was.
    if (!childPrefab)
        return GetSceneObject().SetName(std::string(virtualPrefix) + "NoChildAssigned");
    SceneObject& child = Copy(*childPrefab, &GetSceneObject());
    child.SetName(childPrefab->ObjectName());
    // For a template named Crane, the child is called Crane and the placeholder Virtual_Crane.
    GetSceneObject().SetName(std::string(virtualPrefix) + child.ObjectName());
    SetObjectAsChild(child);
    child.Add<SceneNestedObject>();
}

void VirtualPrefabChild::SetObjectAsChild(SceneObject& object) {
    object.SetParent(&GetSceneObject(), false);
    object.GetTransform().SetLocalPosition(Vector3(0.0f));
    object.GetTransform().SetLocalRotation(NoTurn);
    Vector3 scale = object.GetTransform().LocalScale();
    for (const SceneObject* above = &GetSceneObject(); above; above = above->Parent())
        scale *= above->GetTransform().LocalScale();
    object.GetTransform().SetLocalScale(scale);
    m_instantiatedObject = object;
}

void VirtualPrefabChild::DestroyInstantiatedObject() {
    DestroyNow(m_instantiatedObject.Get());
    // HasInstantiatedObject is false from here on, so that a later check does not find the old
    // copy.
    m_instantiatedObject = nullptr;
}

}  // namespace Corvane
