/*
 * Shows a copy of the template that a data node references, and swaps the copy when the reference
 * changes. Refresh compares the wanted template with the displayed one and calls Spawn, which
 * notes the template's placement, copies it and lets Attach place the copy. The particle variant
 * extends these steps: it gathers the particle systems of each new copy, starts them when its
 * node's value turns true, and can move the copy below another transform.
 */
#include "ui/widgets/lists/PrefabPopulators.h"

#include "engine/drawing/ParticleSystem.h"
#include "engine/objects/Objects.h"

#include <algorithm>

namespace Corvane {

template <class TNode>
bool UiPrefabPopulatorBase<TNode>::Setup() {
    if (!this->data)
        return false;
    this->Bind(prefab, this->data->prefab, prefabInstance);
    return true;
}

template <class TNode>
void UiPrefabPopulatorBase<TNode>::Refresh() {
    const Ref<SceneObject> wanted = prefab.Value();
    if (wanted == prefabReference)
        return;
    prefabReference = wanted;
    // Spawn fills the member anew, so the old instance is kept aside. It is destroyed only after
    // the copy is made, because an authored instance may be the very template that Spawn reads.
    const Ref<SceneObject> before = std::exchange(prefabInstance, nullptr);
    if (prefabReference)
        Spawn();
    if (!before)
        return;
    before->SetActive(false);  // or it would be drawn once more
    Destroy(before);
}

template <class TNode>
void UiPrefabPopulatorBase<TNode>::Spawn() {
    const Transform& authored = prefabReference->GetTransform();
    // Kept in members because Attach can run again after the template is gone.
    m_position = authored.LocalPosition();
    m_rotation = authored.LocalRotation();
    m_scale = authored.LocalScale();
    prefabInstance = Copy(*prefabReference, &this->GetSceneObject());
    Attach();
}

template <class TNode>
void UiPrefabPopulatorBase<TNode>::Attach() {
    Transform& place = prefabInstance->GetTransform();
    prefabInstance->SetParent(&this->GetSceneObject(), false);
    place.SetLocalPosition(m_position);
    place.SetLocalRotation(m_rotation);
    place.SetLocalScale(m_scale);
}

template class UiPrefabPopulatorBase<UiDataStorageNodePrefab>;
template class UiPrefabPopulatorBase<UiDataStorageNodeParticlePrefab>;

// ---- Effects

bool UiParticlePrefabPopulator::Setup() {
    if (!UiPrefabPopulatorBase::Setup())
        return false;
    Bind(activeValue, data->active, false);
    return true;
}

void UiParticlePrefabPopulator::Spawn() {
    UiPrefabPopulatorBase::Spawn();
    particleSystemList.clear();
    for (ParticleSystem* system : prefabInstance->AllBelow<ParticleSystem>(true))
        particleSystemList.emplace_back(system);
}

void UiParticlePrefabPopulator::Attach() {
    UiPrefabPopulatorBase::Attach();
    if (reattachTransform)
        prefabInstance->SetParent(&reattachTransform->GetSceneObject());
}

void UiParticlePrefabPopulator::Refresh() {
    UiPrefabPopulatorBase::Refresh();
    if (!prefabInstance)
        return;
    const bool wanted = activeValue.Value();
    if (!isActive && wanted) {
        Attach();
        for (const Ref<ParticleSystem>& system : particleSystemList)
            system->Play();
        isActive = true;
    } else if (isActive && !wanted) {
        Stop();
    } else if (isActive) {
        // Once no system plays, the effect counts as over, and the next Refresh that finds the
        // value still true starts it again.
        isActive =
            std::ranges::any_of(particleSystemList, [](const auto& system) { return system->IsPlaying(); });
    }
}

void UiParticlePrefabPopulator::Stop() {
    for (const Ref<ParticleSystem>& system : particleSystemList) {
        if (system)
            system->Stop();
    }
    isActive = false;
}

void UiParticlePrefabPopulator::TurnedOff() {
    Stop();
    UiPrefabPopulatorBase::TurnedOff();
}

void UiParticlePrefabPopulator::Shutdown() {
    // A reattached copy lives outside this widget's objects, so it would not go away with them.
    if (reattachTransform)
        Destroy(std::exchange(prefabInstance, nullptr));
}

}  // namespace Corvane
