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

// The area in which agents up to a given size can walk: the colliders of the ground layers minus all other
// colliders, except triggers and moving ones. It is ready before the first hook of its scene runs. Use an
// Obstacle for whatever appears later.
class WalkableSurface : public Component {
public:
    float Radius() const { return m_radius; }
    // While it is running, both throw an OutOfRange for what no yard has, and change nothing.
    void SetArea(const Bounds& area);  // in world space
    void SetSize(float radius, float height, float step);

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Paths;
    friend class Agent;
    FIELDS(Component, m_radius, m_height, m_step, m_ground, m_area)

    float m_radius = 0.5f;  // of the largest agent that uses it
    float m_height = 2.0f;  // required headroom
    float m_step = 0.25f;   // highest step an agent can climb
    LayerMask m_ground = AllLayers;
    Bounds m_area{Vector3{0.0f}, {50.0f, 5.0f, 50.0f}};

    void Rebuild(const Bounds& area, const SurfaceMesh::Size& agent);  // before its next use
    SurfaceMesh::Size AgentSize() const { return {m_radius, m_height, m_step}; }
    void Build();
    void Cut(const Obstacle& obstacle, const SurfaceMesh::Box& box);
    void Fill(const Obstacle& obstacle);
    bool IsFarFrom(const Vector3& place) const;  // so far that the place must be a mistake
    std::vector<Vector3> FindWay(const Vector3& from, const Vector3& to);

    std::unique_ptr<SurfaceMesh> m_mesh;                 // null: must be built before use
    std::map<std::uint32_t, SurfaceMesh::Hole> m_holes;  // by obstacle id
};

}  // namespace Engine
