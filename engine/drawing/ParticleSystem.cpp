#include "engine/drawing/ParticleSystem.h"

namespace Engine {

void ParticleSystem::Play() {
    m_playing = true;
    m_time = 0.0f;
}

void ParticleSystem::Stop() {
    m_playing = false;
}

void ParticleSystem::TurnedOn() {
    Renderer::TurnedOn();
    if (m_playOnEnable)
        Play();
}

void ParticleSystem::TurnedOff() {
    Renderer::TurnedOff();
    m_particles.clear();
    m_playing = false;
}

void ParticleSystem::Frame() {}

void ParticleSystem::Show(Scenery&) const {}

void ParticleSystem::Emit() {}

Ref<Material> ParticleSystem::GetMaterial(int) const {
    return nullptr;
}

Bounds ParticleSystem::LocalBounds() const {
    return {};
}

}  // namespace Engine
