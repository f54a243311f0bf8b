#pragma once

#include "engine/base/Maths.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

// The navigation mesh for agents of one size, built with Recast and Detour. It consists of tiles that are
// rebuilt separately when obstacles change.
class SurfaceMesh {
public:
    struct Size {
        float radius, height, step;
    };
    struct Box {
        Vector3 centre, extents;
        float yaw = 0.0f;  // radians
    };
    using Hole = std::vector<std::uint32_t>;

    // Throws an error when Recast and Detour would crash or take minutes.
    static void CheckLimits(const Bounds& area, const Size& agent);
    // `ground` is a list of triangles, three corners each, whose cross products point upwards.
    SurfaceMesh(const Bounds& area, const Size& size, const std::vector<Vector3>& ground,
                const std::vector<Box>& walls);
    ~SurfaceMesh();

    Hole Cut(const Box& box);
    void Fill(const Hole& hole);
    void Update();  // rebuilds the tiles affected by obstacle changes

    // The corners of the shortest path, without its start. It ends at the reachable point nearest to the
    // target. Empty when there is no place to stand.
    std::vector<Vector3> FindWay(const Vector3& from, const Vector3& to);

private:
    struct Detour;
    struct Point {
        std::uint32_t polygon = 0;  // 0: none
        Vector3 position{0.0f};
    };

    void AddTile(int x, int z, const std::vector<Vector3>& ground, const std::vector<Box>& walls);
    void FindIslands();
    float Flood(std::uint32_t polygon, int island);
    int& IslandOf(std::uint32_t polygon);
    Point Nearest(const Vector3& position, int island);
    bool IsFree(const Point& from, const Vector3& to) const;

    Size m_size;
    Vector3 m_low{0.0f};
    Vector3 m_high{0.0f};
    int m_tilesAlongX = 0, m_tilesAlongZ = 0;
    std::vector<std::vector<int>> m_islands;  // by tile and polygon
    std::vector<float> m_areas;               // by island
    float m_smallest = 0.0f;                  // smallest area of an island that agents can use
    bool m_islandsAreOld = true;
    int m_requests = 0;  // sent to the tile cache since its last update
    std::unique_ptr<Detour> m_detour;
};

}  // namespace Engine
