/*
 * Moves particles in the local space of their object and hands them to the scenery as shapes or
 * sprites. Play only makes the burst due; Frame then moves and ages the existing particles,
 * removes the expired ones and emits what is due. New particles are therefore not moved before the
 * next frame. When the duration is over, emission ends or starts again, and Frame keeps working
 * until the last particle is gone.
 */
#include "engine/drawing/ParticleSystem.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/SortingGroup.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

ParticleSystem::ParticleSystem() : m_chance(InstanceId()) {}

void ParticleSystem::Play() {
    m_emitting = true;
    m_time = 0.0f;
    // The burst is counted together with the rate, so it appears in the next Frame, not here. A
    // fraction still due from before is dropped.
    m_due = static_cast<float>(m_burst);
}

void ParticleSystem::Stop() {
    m_emitting = false;
}

void ParticleSystem::TurnedOn() {
    Renderer::TurnedOn();
    if (m_playOnEnable)
        Play();
}

void ParticleSystem::TurnedOff() {
    Renderer::TurnedOff();
    // Unlike after Stop, nothing lives on: IsPlaying is false at once.
    m_particles.clear();
    m_emitting = false;
}

void ParticleSystem::Frame() {
    if (!IsPlaying())
        return;
    const float seconds = Current().GetClock().DeltaTime();
    // Gravity is given in world space, but velocities are local, so it is converted once for the
    // whole frame.
    const Vector3 fall = GetTransform().DirectionToLocal(m_gravity) * seconds;
    // An exponential makes the slowing independent of the frame rate: with a drag of 1, two frames
    // of 0.5 s leave the same 37 % of the speed as one frame of 1 s.
    const float slower = std::exp(-m_drag * seconds);
    for (Particle& particle : m_particles) {
        particle.velocity = particle.velocity * slower + fall;
        particle.position += particle.velocity * seconds;
        particle.turn += particle.spin * seconds;
        particle.age += seconds;
        // The last step can go past the end of the life, so the share stops at 1. Halfway, a
        // particle of size 0.2 with an end size of 0.5 measures 0.2 * 0.75 = 0.15.
        const float share = std::min(particle.age / particle.life, 1.0f);
        particle.size = particle.firstSize * glm::mix(1.0f, m_endSize, share);
        particle.colour = Lerp(particle.firstColour, m_endColour.value_or(particle.firstColour), share);
    }
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
    if (!m_emitting)
        return;

    // Only the part of the frame within the duration counts: at a rate of 10 with 0.1 s left, a
    // frame of 0.25 s adds 1 particle, not 2.5. The remainder below 1 is kept for the next frame,
    // so that low rates emit too.
    m_due += m_rate * std::min(seconds, m_duration - m_time);
    for (; m_due >= 1.0f; m_due -= 1.0f)
        Emit();
    m_time += seconds;
    if (m_time < m_duration)
        return;
    if (m_looping) {
        Play();
    } else {
        Stop();
    }
}

float ParticleSystem::Any(const Range& range) {
    // The distribution requires its lower bound first, so a range may be given in either order.
    return std::uniform_real_distribution<float>(std::min(range.from, range.to),
                                                 std::max(range.from, range.to))(m_chance);
}

void ParticleSystem::Emit() {
    // A direction in a cone around the y axis: "off" tilts it away from the axis, "about" turns it
    // around the axis. A tilt of 30 degrees gives 0.87 upwards and 0.5 sideways.
    const float off = Any({0.0f, m_spread}) / DegreesPerRadian, about = Any({0.0f, 2.0f * Pi});
    const Vector3 way{std::sin(off) * std::cos(about), std::cos(off), std::sin(off) * std::sin(about)};
    // The z part is at least 0.1, because an axis of length zero could not be normalized.
    const Vector3 side{Any({-1.0f, 1.0f}), Any({-1.0f, 1.0f}), Any({0.1f, 1.0f})};
    Particle particle{};
    particle.position = Vector3(Any({-0.5f, 0.5f}), Any({-0.5f, 0.5f}), Any({-0.5f, 0.5f})) * m_area;
    particle.velocity = way * Any(m_speed);
    particle.size = particle.firstSize = Any(m_size);
    particle.turn = Any({0.0f, 360.0f});
    particle.spin = Any(m_spin);
    particle.axis = glm::normalize(side);
    // Frame divides by the life, so it must not be zero.
    particle.life = std::max(Any(m_life), 0.01f);
    particle.colour = particle.firstColour = m_startColour;
    m_particles.push_back(particle);
}

void ParticleSystem::Show(Scenery& scenery) const {
    if (!m_isInWorld)
        return;
    const Matrix4& world = GetTransform().WorldMatrix();
    const Ref<Material> material = GetMaterial();
    // Sprites take their rotation from the view and only their position from the object. This
    // matrix lacks the object's scale, which is why the size is multiplied by it below.
    const Matrix4 toViewer(glm::mat3_cast(LookAlong(scenery.GetView().forward)));
    const int order = SortingGroup::OrderAbove(GetSceneObject());
    for (const Particle& particle : m_particles) {
        const float turn = particle.turn / DegreesPerRadian;
        const Look look{material.Get(), particle.colour, {}};
        if (!m_sprite) {
            const Matrix4 place = glm::rotate(glm::translate(world, particle.position), turn, particle.axis);
            scenery.AddShape(m_shape, place, m_proportions * particle.size, particle.size * 0.15f, look);
            continue;
        }
        Matrix4 place = toViewer;
        place[3] = world * Vector4(particle.position, 1.0f);
        place = glm::rotate(place, turn, Vector3(0.0f, 0.0f, 1.0f));
        scenery.AddSprite(*m_sprite, place, Vector2(particle.size * GetTransform().WorldScale().y), order,
                          look);
    }
}

Ref<Material> ParticleSystem::GetMaterial(int) const {
    return m_sprite ? Ref<Material>() : Current().GetDrawing().PlainMaterial();
}

Bounds ParticleSystem::LocalBounds() const {
    if (m_particles.empty())
        return {};
    Vector3 low = m_particles.front().position, high = low;
    for (const Particle& particle : m_particles) {
        low = glm::min(low, particle.position - particle.size);
        high = glm::max(high, particle.position + particle.size);
    }
    return {(low + high) / 2.0f, (high - low) / 2.0f};
}

}  // namespace Engine
