#pragma once

#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/widgets/UiPopulator.h"

#include <vector>

namespace Engine {
class ParticleSystem;
}

namespace Corvane {

// Displays a copy of the template that its node references.
template <class TNode>
class UiPrefabPopulatorBase : public UiPopulatorOf<TNode> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    virtual void Spawn();
    virtual void Attach();

    Ref<SceneObject> prefabReference;  // the displayed template
    Ref<SceneObject> prefabInstance;

private:
    FIELDS(UiPopulatorOf<TNode>, prefabInstance)

    ElementValue<Ref<SceneObject>> prefab;
    // Where the template has it. An authored instance is its own template, and is gone after the first copy.
    Vector3 m_position{0.0f}, m_scale{1.0f};
    Quaternion m_rotation = NoTurn;
};

// Plays its node's effect each time it is triggered.
class UiParticlePrefabPopulator : public UiPrefabPopulatorBase<UiDataStorageNodeParticlePrefab> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Spawn() override;
    void Attach() override;
    void Shutdown() override;
    void TurnedOff() override;

private:
    FIELDS(UiPrefabPopulatorBase<UiDataStorageNodeParticlePrefab>, reattachTransform)
    void Stop();

    Ref<Transform> reattachTransform;  // the effect is attached here when the widget moves
    ElementValue<bool> activeValue;
    bool isActive = false;
    std::vector<Ref<ParticleSystem>> particleSystemList;
};

}  // namespace Corvane
