#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/paths/SurfaceMesh.h"

#include <map>
#include <memory>
#include <vector>

namespace Engine {

class Obstacle;
class Paths;

// Where agents of one size can go: the colliders of the ground layers inside an area, less whatever other
// colliders stand there, triggers and everything that moves left out. It is ready before the first hook of
// the scene that it came with. What comes and goes later is an Obstacle.
class WalkableSurface : public Component {
public:
    float Radius() const { return m_radius; }
    void SetArea(const Bounds& area);  // in the world
    void SetSize(float radius, float height, float step);
    void SetGround(LayerMask layers);
    // Looks at the scene anew, after something else than an obstacle has changed.
    void Rebuild();

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Paths;
    friend class Agent;
    FIELDS(Component, m_radius, m_height, m_step, m_ground, m_area)

    float m_radius = 0.5f;  // of the largest agent that uses it
    float m_height = 2.0f;  // that it needs above it
    float m_step = 0.25f;   // that it climbs
    LayerMask m_ground = AllLayers;
    Bounds m_area{Vector3{0.0f}, {50.0f, 5.0f, 50.0f}};

    void Build();
    void Cut(const Obstacle& obstacle, const SurfaceMesh::Box& box);
    void Fill(const Obstacle& obstacle);
    std::vector<Vector3> FindWay(const Vector3& from, const Vector3& to);

    std::unique_ptr<SurfaceMesh> m_mesh;                 // null: must be built before it is used
    std::map<std::uint32_t, SurfaceMesh::Hole> m_holes;  // by obstacle
};

}  // namespace Engine
