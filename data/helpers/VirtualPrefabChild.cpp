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
    for (Engine::SceneObject* child : Holder().Children())
        Engine::Destroy(child);
    if (!childPrefab)
        return Holder().SetName(std::string(virtualPrefix) + "NoChildAssigned");
    Engine::SceneObject& child = Engine::Copy(*childPrefab, &Holder());
    child.SetName(childPrefab->ObjectName());
    Holder().SetName(std::string(virtualPrefix) + child.ObjectName());
    SetObjectAsChild(child);
    child.Add<SceneNestedObject>();
}

void VirtualPrefabChild::SetObjectAsChild(Engine::SceneObject& object) {
    object.SetParent(&Holder());
    object.Place().SetLocalPosition(Engine::Vector3(0.0f));
    object.Place().SetLocalRotation(Engine::NoTurn);
    Engine::Vector3 scale = object.Place().LocalScale();
    for (const Engine::SceneObject* above = &Holder(); above; above = above->Parent())
        scale *= above->Place().LocalScale();
    object.Place().SetLocalScale(scale);
    m_instantiatedObject = object;
}

void VirtualPrefabChild::DestroyInstantiatedObject() {
    Engine::DestroyNow(m_instantiatedObject.Get());
    m_instantiatedObject = nullptr;
}

}  // namespace Corvane
