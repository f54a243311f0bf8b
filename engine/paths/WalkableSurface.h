#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <memory>

namespace Engine {

class Paths;

// Where agents of one size can go: the colliders of the ground layers inside an area, less whatever other
// colliders stand there, triggers and everything that moves left out. It is ready before the first hook of
// the scene that it came with. What comes and goes later is an Obstacle.
class WalkableSurface : public Component {
public:
    ~WalkableSurface() override;

    float Radius() const { return m_radius; }
    // Looks at the scene anew, after something else than an obstacle has changed.
    void Rebuild();

protected:
    WalkableSurface();
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Classes;
    friend class Paths;
    float m_radius = 0.5f;  // of the largest agent that uses it
    float m_height = 2.0f;  // that it needs above it
    float m_step = 0.25f;   // that it climbs
    LayerMask m_ground = AllLayers;
    Bounds m_area{{0.0f, 0.0f, 0.0f}, {50.0f, 5.0f, 50.0f}};  // in the world
    FIELDS(Component, m_radius, m_height, m_step, m_ground, m_area)

    struct Mesh;
    std::unique_ptr<Mesh> m_mesh;
};

}  // namespace Engine
