#pragma once

#include "core/EngineBehaviour.h"
#include "idle/pool/IPooledObject.h"

namespace Template {

// An effect that returns to the pool when it has finished.
class PooledParticleSystem : public EngineBehaviour, public IPooledObject {
public:
    std::uint32_t PrefabKey() const override { return m_prefabKey; }
    void SetPrefabKey(std::uint32_t key) override { m_prefabKey = key; }
    void Reuse(const SceneObject& prefab) override;
    void Recycle() override;
    Transform& GetTransform() const override { return EngineBehaviour::GetTransform(); }

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, totalDuration)
    CALLS(Disable)

    float totalDuration = 0.0f;  // in seconds; at least that of its longest particle system
    void Disable();

    std::uint32_t m_prefabKey = 0;
};

}  // namespace Template
