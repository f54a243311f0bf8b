#pragma once

#include "engine/base/Maths.h"
#include "engine/paths/SurfaceMesh.h"
#include "engine/running/Members.h"

#include <vector>

namespace Engine {

class Agent;
class Obstacle;
class Runtime;
class WalkableSurface;

// The walkable surfaces of the loaded scenes, their obstacles and agents.
class Paths {
public:
    explicit Paths(Runtime& runtime);
    ~Paths();

    void Advance(float seconds);
    void BuildSurfaces();  // builds new surfaces; part of loading a scene

private:
    friend class Agent;
    friend class Obstacle;
    friend class WalkableSurface;

    // The last known state of an obstacle.
    struct Standing {
        Obstacle* obstacle;
        std::uint32_t version = 0;  // of its transform
        SurfaceMesh::Box box;
        std::uint32_t movedIn = 0;  // frame of its last movement
        bool isCut = false;
    };

    void Add(Obstacle& obstacle);
    void Remove(Obstacle& obstacle);
    void Cut(Standing& standing);
    void Fill(Standing& standing);
    void LookAtObstacles();

    void SeeAgents();
    // The sideways movement by which an agent avoids others that are in its way or too close.
    Vector3 Sidestep(const Agent& agent, const Vector3& position, const Vector3& ahead) const;

    // The best surface for agents of this radius, up to date; null when there is none.
    WalkableSurface* SurfaceFor(float radius);
    void Build(WalkableSurface& surface);

    Runtime& m_runtime;
    std::vector<WalkableSurface*> m_surfaces;
    std::vector<Standing> m_obstacles;
    Members<Agent> m_agents;
    struct Disc {
        Vector3 centre;
        float radius;
    };
    std::vector<Disc> m_discs;  // agents at the start of this frame, sorted by x
    float m_largestRadius = 0.0f;
    std::vector<Bounds> m_changes;  // since the agents last checked
};

}  // namespace Engine
