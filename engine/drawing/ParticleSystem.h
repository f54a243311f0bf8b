#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sprite.h"

#include <optional>
#include <random>
#include <vector>

namespace Engine {

// A range for random values.
struct Range {
    float from = 0.0f, to = 0.0f;
    RECORD(from, to)
};

// In the local space of the system's object.
struct Particle {
    Vector3 position, velocity;
    float size, firstSize;
    float turn, spin;  // degrees, and degrees per second
    Vector3 axis;      // of rotation; flat particles rotate in the plane of the screen
    float age, life;   // seconds
    Colour colour, firstColour;
};

// Small shapes or sprites that fly up and disappear: coins, sparks, dust. It runs in scaled time, also
// headless, because game code may wait for its end. It has its own random source, so that effects do not
// influence the game.
class ParticleSystem : public Renderer {
public:
    ParticleSystem();

    void Play();  // restarts it; existing particles continue
    void Stop();  // emits no new particles
    bool IsPlaying() const { return m_emitting || !m_particles.empty(); }
    float Duration() const { return m_duration; }

    const std::vector<Particle>& Particles() const { return m_particles; }
    const Ref<Sprite>& GetSprite() const { return m_sprite; }
    const Vector3& Proportions() const { return m_proportions; }
    const Colour& StartColour() const { return m_startColour; }
    void SetStartColour(const Colour& colour) { m_startColour = colour; }  // of particles to come
    void ShowInWorld(bool shows) { m_isInWorld = shows; }                  // false: a canvas draws it

    Ref<Material> GetMaterial(int index = 0) const override;
    Bounds LocalBounds() const override;

protected:
    void TurnedOn() override;
    void TurnedOff() override;
    void Frame() override;
    void Show(Scenery& scenery) const override;

private:
    FIELDS(Renderer, m_duration, m_looping, m_playOnEnable, m_burst, m_rate, m_life, m_speed, m_spread,
           m_size, m_endSize, m_spin, m_gravity, m_drag, m_area, m_startColour, m_endColour, m_shape,
           m_proportions, m_sprite)
    CALLS(Play, Stop)

    void Emit();
    float Any(const Range& range);

    float m_duration = 1.0f;  // seconds of emission
    bool m_looping = false;
    bool m_playOnEnable = true;
    std::int32_t m_burst = 12;  // emitted at the start
    float m_rate = 0.0f;        // per second
    Range m_life{0.6f, 1.0f};
    Range m_speed{2.0f, 4.0f};  // along the object's y axis
    float m_spread = 30.0f;     // maximum deviation in degrees
    Range m_size{0.1f, 0.2f};
    float m_endSize = 0.0f;  // relative to the initial size
    Range m_spin{-360.0f, 360.0f};
    Vector3 m_gravity{0.0f, -9.81f, 0.0f};  // in world space
    float m_drag = 0.0f;                    // fraction of its speed lost per second
    Vector3 m_area{0.0f};                   // the size of the box in which particles start
    Colour m_startColour;
    std::optional<Colour> m_endColour;  // empty: the colour stays the same
    Shape m_shape = Shape::Box;
    Vector3 m_proportions{1.0f};  // of the shape
    Ref<Sprite> m_sprite;         // null: particles are shapes

    std::vector<Particle> m_particles;
    std::minstd_rand m_chance;
    bool m_emitting = false;
    bool m_isInWorld = true;
    float m_time = 0.0f, m_due = 0.0f;
};

}  // namespace Engine
