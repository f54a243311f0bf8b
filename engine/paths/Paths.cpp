/*
 * Keeps surfaces, obstacles and agents in step. Advance settles the obstacles first, which
 * collects m_changes, then takes a snapshot of the agents, and finally lets each one search again
 * if a change concerns it, and walk. Cut and Fill switch an obstacle's hole on and off in the
 * surfaces and record the place. A surface without a mesh is built by BuildSurfaces or when a path
 * first needs it, and then receives the holes that are already cut.
 */
#include "engine/paths/Paths.h"

#include "engine/objects/Transform.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Engine {
namespace {

// Only the heading is taken over, so a tilted obstacle counts as upright. Yaw 0 looks along z, as
// Forward in SurfaceMesh.cpp expects.
SurfaceMesh::Box BoxOf(const Obstacle& obstacle) {
    const Transform& place = obstacle.GetTransform();
    const Vector3 forward = place.Forward();
    return {place.ToWorld(obstacle.Centre()), obstacle.Size() * place.WorldScale() / 2.0f,
            std::atan2(forward.x, forward.z)};
}

bool StandsStill(const SurfaceMesh::Box& a, const SurfaceMesh::Box& b) {
    return glm::distance(a.centre, b.centre) < 0.01f && glm::distance(a.extents, b.extents) < 0.01f &&
           std::abs(a.yaw - b.yaw) < 0.01f;
}

}  // namespace

Paths::Paths(Runtime& runtime) : m_runtime(runtime) {}
Paths::~Paths() = default;

void Paths::Advance(float seconds) {
    LookAtObstacles();
    // Taken before anyone walks, so that avoidance does not depend on the order of the agents.
    SeeAgents();
    m_agents.Each([&](Agent& agent) {
        for (const Bounds& change : m_changes) {
            if (agent.IsConcernedBy(change)) {
                agent.FindWay();
                break;
            }
        }
        agent.Walk(*this, seconds);
    });
    m_changes.clear();
}

void Paths::SeeAgents() {
    m_discs.clear();
    m_largestRadius = 0.0f;
    m_agents.Each([&](const Agent& agent) {
        m_discs.push_back({agent.m_position, agent.m_radius});
        m_largestRadius = std::max(m_largestRadius, agent.m_radius);
    });
    std::sort(m_discs.begin(), m_discs.end(),
              [](const Disc& a, const Disc& b) { return a.centre.x < b.centre.x; });
}

// Only moves sideways, so that agents who meet pass each other and nobody gets stuck.
Vector3 Paths::Sidestep(const Agent& agent, const Vector3& position, const Vector3& ahead) const {
    constexpr float Foresight = 1.0f;  // metres
    const float length = std::hypot(ahead.x, ahead.z);
    if (length < 0.001f)
        return Vector3{0.0f};
    const Vector3 forward{ahead.x / length, 0.0f, ahead.z / length};
    const Vector3 right{forward.z, 0.0f, -forward.x};
    const float farthest = agent.m_radius + m_largestRadius + Foresight;
    float aside = 0.0f;
    auto other = std::lower_bound(m_discs.begin(), m_discs.end(), position.x - farthest,
                                  [](const Disc& disc, float x) { return disc.centre.x < x; });
    for (; other != m_discs.end() && other->centre.x < position.x + farthest; ++other) {
        const float near = agent.m_radius + other->radius;
        const Vector3 away = position - other->centre;
        const float toTheRight = glm::dot(away, right);
        const float past = glm::dot(away, forward);
        // past is negative while the other is ahead. With radii of 0.5 m each, it matters from 2 m
        // ahead to 1 m behind, if the lanes are less than 1 m apart.
        const bool isInTheWay = std::abs(toTheRight) < near && past < near && past > -near - Foresight;
        // Adds what is missing to a gap of near: being 0.2 m to the right adds 0.8 m. Dead ahead
        // counts as right, so two agents who meet head-on both step to their own right and part. A
        // disc centred on m_position is taken for the agent itself.
        if (isInTheWay && other->centre != agent.m_position)
            aside += toTheRight < -0.01f ? -near - toTheRight : near - toTheRight;
    }
    return right * aside;
}

// ---- Obstacles

void Paths::Add(Obstacle& obstacle) {
    m_obstacles.push_back({&obstacle});
}

void Paths::Remove(Obstacle& obstacle) {
    const auto found = std::find_if(m_obstacles.begin(), m_obstacles.end(),
                                    [&](const Standing& standing) { return standing.obstacle == &obstacle; });
    Fill(*found);
    m_obstacles.erase(found);
}

void Paths::Cut(Standing& standing) {
    standing.isCut = true;
    for (WalkableSurface* surface : m_surfaces)
        surface->Cut(*standing.obstacle, standing.box);
    // A cube that holds the box at any yaw: extents of 2, 1 and 2 m give 3 m each way.
    m_changes.push_back({standing.box.centre, Vector3{glm::length(standing.box.extents)}});
}

void Paths::Fill(Standing& standing) {
    if (!std::exchange(standing.isCut, false))
        return;
    for (WalkableSurface* surface : m_surfaces)
        surface->Fill(*standing.obstacle);
    m_changes.push_back({standing.box.centre, Vector3{glm::length(standing.box.extents)}});
}

// Updating the mesh is expensive, so obstacles that move every frame are left out until they stand still.
void Paths::LookAtObstacles() {
    const std::uint32_t frame = m_runtime.GetClock().FrameNumber();
    for (Standing& standing : m_obstacles) {
        const Transform& place = standing.obstacle->GetTransform();
        if (standing.version != place.Version()) {
            const SurfaceMesh::Box box = BoxOf(*standing.obstacle);
            standing.version = place.Version();
            // The old box is kept for tiny changes, so that they add up: at 4 mm a frame, the
            // third one exceeds 1 cm.
            if (!StandsStill(box, standing.box)) {
                // Must come before the new box is stored, since Fill reports the old place as
                // changed.
                Fill(standing);
                standing.box = box;
                // An obstacle that moves in frames 10, 11 and 12 after a rest is cut anew in 10,
                // left out in 11 and 12, and cut in 13 by the check below. A movedIn of 0 marks
                // one that has not been seen yet.
                const bool movesOn = standing.movedIn != 0 && standing.movedIn + 1 >= frame;
                standing.movedIn = frame;
                if (movesOn)
                    continue;
                Cut(standing);
            }
        }
        // SurfaceFor can run this again within a frame, and comparing movedIn then still leaves
        // out an obstacle that has just moved.
        if (!standing.isCut && standing.movedIn != frame)
            Cut(standing);
    }
}

// ---- Surfaces

WalkableSurface* Paths::SurfaceFor(float radius) {
    if (m_surfaces.empty())
        return nullptr;
    // Prefers the smallest surface that is wide enough, otherwise the widest.
    const auto waste = [&](const WalkableSurface* surface) {
        // For a radius of 0.5 m, surfaces of 0.3, 0.6 and 1 m waste 1000.2, 0.1 and 0.5, so 0.6
        // wins. The 1000 ranks those that are too narrow last.
        const float spare = surface->Radius() - radius;
        return spare > -0.01f ? spare : 1000.0f - spare;
    };
    WalkableSurface* best =
        *std::min_element(m_surfaces.begin(), m_surfaces.end(),
                          [&](const auto* a, const auto* b) { return waste(a) < waste(b); });
    LookAtObstacles();
    if (!best->m_mesh)
        Build(*best);
    return best;
}

void Paths::BuildSurfaces() {
    for (WalkableSurface* surface : m_surfaces) {
        if (!surface->m_mesh)
            Build(*surface);
    }
}

void Paths::Build(WalkableSurface& surface) {
    surface.Build();
    // A fresh mesh has none of the holes cut earlier. Obstacles on the move follow once they rest.
    for (const Standing& standing : m_obstacles) {
        if (standing.isCut)
            surface.Cut(*standing.obstacle, standing.box);
    }
}

}  // namespace Engine
