#include "idle/pool/PooledParticleSystem.h"

#include "engine/drawing/ParticleSystem.h"
#include "engine/objects/SceneObject.h"
#include "idle/pool/Pool.h"

#include <algorithm>

namespace Template {

void PooledParticleSystem::Created() {
    EngineBehaviour::Created();
    for (const ParticleSystem* system : GetSceneObject().AllBelow<ParticleSystem>(true))
        totalDuration = std::max(totalDuration, system->Duration());
}

void PooledParticleSystem::Reuse(const SceneObject&) {
    CallLater("Disable", totalDuration);
}

void PooledParticleSystem::Disable() {
    Pool::Recycle(*this);
}

void PooledParticleSystem::Recycle() {
    DropCalls("Disable");
    GetSceneObject().SetActive(false);
}

}  // namespace Template
