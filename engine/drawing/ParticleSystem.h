#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sprite.h"

#include <vector>

namespace Engine {

// One of two values, or anything between them.
struct Range {
    float from = 0.0f, to = 0.0f;
    RECORD(from, to)
};

struct Particle {
    Vector3 position;  // in the world, or in the canvas's units for one that a canvas shows
    Vector3 velocity;
    float size;
    float turn, spin;  // degrees about the view, or about its own axis
    float age, life;   // seconds
    Colour colour;
};

// Many small shapes or sprites that fly up and end by themselves: coins, sparks, dust. It runs in scaled
// time, headless too, so that whoever waits for its end never waits in vain.
class ParticleSystem : public Renderer {
public:
    void Play();  // from the beginning; what still flies goes on
    void Stop();  // no new ones
    bool IsPlaying() const { return m_playing || !m_particles.empty(); }
    float Duration() const { return m_duration; }

    const Colour& StartColour() const { return m_startColour; }
    void SetStartColour(const Colour& colour) { m_startColour = colour; }

    const std::vector<Particle>& Particles() const { return m_particles; }
    const Ref<Sprite>& GetSprite() const { return m_sprite; }
    // A canvas that shows the particles itself keeps them out of the world.
    void ShowOnCanvas(bool onCanvas) { m_onCanvas = onCanvas; }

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
           m_sprite)

    void Emit();

    float m_duration = 1.0f;  // for how long new ones come
    bool m_looping = false;
    bool m_playOnEnable = true;
    std::int32_t m_burst = 12;  // at the beginning
    float m_rate = 0.0f;        // a second
    Range m_life{0.6f, 1.0f};
    Range m_speed{2.0f, 4.0f};  // along the object's own y
    float m_spread = 30.0f;     // degrees off that way
    Range m_size{0.1f, 0.2f};
    float m_endSize = 0.0f;  // a share of the first
    Range m_spin{-180.0f, 180.0f};
    Vector3 m_gravity{0.0f, -9.81f, 0.0f};
    float m_drag = 0.0f;   // a second
    Vector3 m_area{0.0f};  // where they begin
    Colour m_startColour, m_endColour;
    Shape m_shape = Shape::Box;
    Ref<Sprite> m_sprite;  // none: the shape

    std::vector<Particle> m_particles;
    bool m_playing = false;
    bool m_onCanvas = false;
    float m_time = 0.0f, m_due = 0.0f;
};

}  // namespace Engine
