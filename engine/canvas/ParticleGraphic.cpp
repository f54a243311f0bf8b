/*
 * Turns each particle into one quad of the canvas mesh, coloured by the particle and the graphic
 * together. While turned on it takes over the display from the particle system, and gives it back
 * when turned off. LateFrame has the mesh rebuilt as long as there are particles.
 */
#include "engine/canvas/ParticleGraphic.h"

#include "engine/drawing/ParticleSystem.h"
#include "engine/objects/SceneObjectLookups.h"

#include <glm/gtc/quaternion.hpp>

#include <utility>

namespace Engine {

Ref<Texture> ParticleGraphic::MainTexture() const {
    return m_particles && m_particles->GetSprite() ? m_particles->GetSprite()->GetTexture() : nullptr;
}

void ParticleGraphic::BuildMesh(MeshBuilder& mesh) {
    if (!m_particles)
        return;
    const Ref<Sprite>& sprite = m_particles->GetSprite();
    const UvRect uv = sprite ? sprite->OuterUv() : UvRect{0.0f, 0.0f, 1.0f, 1.0f};
    const Vector2 form = sprite ? Vector2(1.0f) : Vector2(m_particles->Proportions());
    for (const Particle& particle : m_particles->Particles()) {
        const Vector2 size = form * particle.size;
        const Colour& colour = particle.colour;
        const Colour& tint = GetColour();
        // The quad is first centred on the origin, so that the turn below goes around its middle.
        mesh.AddRect({-size.x / 2.0f, -size.y / 2.0f, size.x, size.y}, uv,
                     Colour(colour.r * tint.r, colour.g * tint.g, colour.b * tint.b, colour.a * tint.a));
        const Quaternion turn = glm::angleAxis(particle.turn / DegreesPerRadian,
                                               sprite ? Vector3(0.0f, 0.0f, 1.0f) : particle.axis);
        // AddRect has just appended exactly four vertices. Depth is dropped after turning, so a
        // particle that turns out of the plane looks narrower.
        for (int corner = mesh.VertexCount() - 4; corner < mesh.VertexCount(); ++corner) {
            Vector3& place = mesh.Vertex(corner).position;
            place = Vector3(Vector2(particle.position + turn * place), 0.0f);
        }
    }
}

void ParticleGraphic::TurnedOn() {
    m_particles = GetSceneObject().Get<ParticleSystem>();
    if (m_particles)
        m_particles->ShowInWorld(false);
    Graphic::TurnedOn();
}

void ParticleGraphic::LateFrame() {
    const bool isFlying = m_particles && !m_particles->Particles().empty();
    // The exchange comes first so that it runs in every frame. The frame after the last particle
    // still marks the mesh, or that particle would stay visible.
    if (std::exchange(m_wasFlying, isFlying) || isFlying)
        MarkMesh();
}

void ParticleGraphic::TurnedOff() {
    if (m_particles)
        m_particles->ShowInWorld(true);
    Graphic::TurnedOff();
}

}  // namespace Engine
