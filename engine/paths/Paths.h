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

// The surfaces of the loaded scenes, what stands on them and who walks there.
class Paths {
public:
    explicit Paths(Runtime& runtime);
    ~Paths();

    void Advance(float seconds);
    void BuildSurfaces();  // that are not yet built: belongs to the load of a scene

private:
    friend class Agent;
    friend class Obstacle;
    friend class WalkableSurface;

    // An obstacle as the surfaces know it.
    struct Standing {
        Obstacle* obstacle;
        std::uint32_t version = 0;  // of its place
        SurfaceMesh::Box box;
        std::uint32_t movedIn = 0;  // the frame
        bool isCut = false;
    };

    void Add(Obstacle& obstacle);
    void Remove(Obstacle& obstacle);
    void Cut(Standing& standing);
    void Fill(Standing& standing);
    void LookAtObstacles();

    void SeeAgents();
    // How an agent steps aside for others who are in its way, or have come too near.
    Vector3 Sidestep(const Agent& agent, const Vector3& position, const Vector3& ahead) const;

    // The one for agents of this size, as the scene stands now; null when there is none.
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
    std::vector<Disc> m_discs;  // the agents at the beginning of this frame, by x
    float m_largestRadius = 0.0f;
    std::vector<Bounds> m_changes;  // since the agents last looked
};

}  // namespace Engine
