#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sprite.h"

#include <optional>
#include <random>
#include <vector>

namespace Engine {

// Two values, and anything between them.
struct Range {
    float from = 0.0f, to = 0.0f;
    RECORD(from, to)
};

// One of them as it is now, in the space of its system's object.
struct Particle {
    Vector3 position, velocity;
    float size, firstSize;
    float turn, spin;  // degrees, and degrees a second
    Vector3 axis;      // of its turn; a flat one turns in its picture
    float age, life;   // seconds
    Colour colour, firstColour;
};

// Small shapes or sprites that fly up and end by themselves: coins, sparks, dust. It runs in scaled time, and
// headless too, so that nobody who waits for its end waits in vain. Its chance is its own: effects change
// nothing of the game's.
class ParticleSystem : public Renderer {
public:
    ParticleSystem();

    void Play();  // from the beginning; what still flies goes on
    void Stop();  // no new ones
    bool IsPlaying() const { return m_emitting || !m_particles.empty(); }
    float Duration() const { return m_duration; }

    const Colour& StartColour() const { return m_startColour; }
    void SetStartColour(const Colour& colour) { m_startColour = colour; }

    const std::vector<Particle>& Particles() const { return m_particles; }
    const Ref<Sprite>& GetSprite() const { return m_sprite; }
    // A canvas that draws the particles itself keeps them out of the world.
    void SetOnCanvas(bool onCanvas) { m_onCanvas = onCanvas; }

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

    float m_duration = 1.0f;  // for which new ones come
    bool m_looping = false;
    bool m_playOnEnable = true;
    std::int32_t m_burst = 12;  // at the beginning
    float m_rate = 0.0f;        // a second
    Range m_life{0.6f, 1.0f};
    Range m_speed{2.0f, 4.0f};  // along the object's own y
    float m_spread = 30.0f;     // degrees off that way
    Range m_size{0.1f, 0.2f};
    float m_endSize = 0.0f;  // a share of the first
    Range m_spin{-360.0f, 360.0f};
    Vector3 m_gravity{0.0f, -9.81f, 0.0f};  // in the world
    float m_drag = 0.0f;                    // the share of its speed that it loses in a second
    Vector3 m_area{0.0f};                   // in which they begin
    Colour m_startColour;
    std::optional<Colour> m_endColour;  // empty: as it began
    Shape m_shape = Shape::Box;
    Vector3 m_proportions{1.0f};  // of the shape
    Ref<Sprite> m_sprite;         // null: the shape

    std::vector<Particle> m_particles;
    std::minstd_rand m_chance;
    bool m_emitting = false;
    bool m_onCanvas = false;
    float m_time = 0.0f, m_due = 0.0f;
};

}  // namespace Engine
