/*
 * Turns the colliders standing in an area into a SurfaceMesh and answers path queries from it.
 * Build sorts their hulls by layer: flat tops of ground layers become triangles, the rest become
 * boxes to walk around. A change of area or size drops the mesh, so Build has to run again before
 * FindWay, which uses m_mesh without a check. Obstacles are cut out later, and their holes are
 * kept by instance id until Fill or the next Build.
 */
#include "engine/paths/WalkableSurface.h"

#include "engine/motion/Motion.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/Paths.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {
namespace {

// Whatever a rigid body or an agent carries may leave its place, and the mesh would keep treating
// that place as blocked.
bool StandsFast(const Collider& collider) {
    return !collider.IsTrigger() && !collider.GetSceneObject().GetAbove<RigidBody>() &&
           !collider.GetSceneObject().GetAbove<Agent>();
}

// Adds the triangles that are flat enough to stand on.
void AddTops(const std::vector<Vector3>& hull, std::vector<Vector3>& ground) {
    for (std::size_t corner = 0; corner + 2 < hull.size(); corner += 3) {
        const Vector3 out = glm::cross(hull[corner + 1] - hull[corner], hull[corner + 2] - hull[corner]);
        // Compares the cosine of the slope with 0.7, which allows about 45 degrees. Undersides
        // have a negative y, and triangles without an area fail as 0 > 0, so both are left out.
        // This relies on the outward winding from Hull.
        if (out.y > 0.7f * glm::length(out))
            ground.insert(ground.end(), &hull[corner], &hull[corner] + 3);
    }
}

// Measures the hull in a frame that is turned only about the y axis, so a tilted collider gets an
// upright box that encloses it.
SurfaceMesh::Box BoxAround(const std::vector<Vector3>& hull, const Vector3& forward) {
    const float yaw = std::atan2(forward.x, forward.z);
    const Quaternion turn = FromEuler({0.0f, yaw * DegreesPerRadian, 0.0f});
    Vector3 low{std::numeric_limits<float>::max()}, high = -low;
    for (const Vector3& corner : hull) {
        const Vector3 local = glm::conjugate(turn) * corner;
        low = glm::min(low, local);
        high = glm::max(high, local);
    }
    // The middle was measured in the turned frame and has to be turned back into the world. Local
    // x from 2 to 6 gives a middle of 4 and an extent of 2.
    return {turn * ((low + high) / 2.0f), (high - low) / 2.0f, yaw};
}

}  // namespace

void WalkableSurface::TurnedOn() {
    // Comes first, so that a surface whose limits are refused is not registered.
    SurfaceMesh::CheckLimits(m_area, AgentSize());
    Current().GetMotion().GetPaths().m_surfaces.push_back(this);
}

void WalkableSurface::TurnedOff() {
    std::erase(Current().GetMotion().GetPaths().m_surfaces, this);
    m_mesh.reset();
}

void WalkableSurface::SetArea(const Bounds& area) {
    Rebuild(area, AgentSize());
}

void WalkableSurface::SetSize(float radius, float height, float step) {
    Rebuild(m_area, {radius, height, step});
}

void WalkableSurface::Rebuild(const Bounds& area, const SurfaceMesh::Size& agent) {
    Paths& paths = Current().GetMotion().GetPaths();
    // Runs before the fields are assigned, so an error leaves the old area, size and mesh in
    // place.
    if (std::ranges::count(paths.m_surfaces, this))  // otherwise checked when it is turned on
        SurfaceMesh::CheckLimits(area, agent);
    m_area = area;
    m_radius = agent.radius;
    m_height = agent.height;
    m_step = agent.step;
    m_mesh.reset();
    paths.m_changes.push_back(m_area);
}

void WalkableSurface::Build() {
    std::vector<Vector3> ground;
    std::vector<SurfaceMesh::Box> walls;
    for (const Collider* collider : Current().GetPhysics().Colliders()) {
        if (!StandsFast(*collider) || !collider->WorldBounds().Touches(m_area))
            continue;
        const std::vector<Vector3> hull = collider->Hull();
        if (m_ground.Has(collider->GetSceneObject().Layer())) {
            AddTops(hull, ground);
        } else {
            // Following the collider's yaw keeps the box tight: a wall of 4 by 1 turned by 45
            // degrees would otherwise block a square of about 3.5 by 3.5.
            walls.push_back(BoxAround(hull, collider->GetTransform().Forward()));
        }
    }
    // These holes belong to the previous mesh and mean nothing to the new one.
    m_holes.clear();
    if (ground.empty())
        Current().Warn("There is no ground in the area of this walkable surface", this);
    m_mesh = std::make_unique<SurfaceMesh>(m_area, AgentSize(), ground, walls);
}

void WalkableSurface::Cut(const Obstacle& obstacle, const SurfaceMesh::Box& box) {
    // The right side is evaluated first, so a Cut that throws leaves no entry behind. Fill an
    // obstacle before cutting it again, as its entry is overwritten.
    if (m_mesh)
        Guard(&obstacle, [&] { m_holes[obstacle.InstanceId()] = m_mesh->Cut(box); });
}

void WalkableSurface::Fill(const Obstacle& obstacle) {
    const auto hole = m_holes.find(obstacle.InstanceId());
    // An obstacle has no hole if it was cut while there was no mesh.
    if (!m_mesh || hole == m_holes.end())
        return;
    m_mesh->Fill(hole->second);
    m_holes.erase(hole);
}

bool WalkableSurface::IsFarFrom(const Vector3& place) const {
    constexpr float Kilometre = 1000.0f;
    // The length of the extents is the radius of a sphere around the area. The default extents of
    // 50, 5 and 50 give about 71, so places beyond about 1071 metres count as far.
    return glm::distance(place, m_area.centre) > glm::length(m_area.extents) + Kilometre;
}

// The mesh only has approximate heights, so the exact ones come from raycasts.
std::vector<Vector3> WalkableSurface::FindWay(const Vector3& from, const Vector3& to) {
    std::vector<Vector3> corners = m_mesh->FindWay(from, to);
    for (Vector3& corner : corners) {
        // Searches equally far above and below the corner: a step of 0.25 starts the ray 0.35
        // above it and ends it 0.35 below. Without a hit the corner keeps the height from the
        // mesh.
        const Ray down{corner + Vector3{0.0f, m_step + 0.1f, 0.0f}, {0.0f, -1.0f, 0.0f}};
        if (const auto hit = Current().GetPhysics().Cast(down, m_ground, 2.0f * m_step + 0.2f, false))
            corner.y = hit->point.y;
    }
    return corners;
}

}  // namespace Engine
