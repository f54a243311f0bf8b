/*
 * Turns ground triangles and walls into a navigation mesh with Recast and Detour, and finds ways
 * on it. The constructor voxelises the area tile by tile and stores the layers in a tile cache,
 * from which the mesh is built. Cut and Fill hand obstacle pieces to that cache, whose update
 * rebuilds the tiles they touch and makes the island numbers old. FindWay renumbers old islands,
 * moves both ends onto the same island, lets Detour search, and then drops needless corners.
 */
#include "engine/paths/SurfaceMesh.h"

#include "engine/base/Error.h"

#include <DetourCommon.h>
#include <DetourNavMesh.h>
#include <DetourNavMeshBuilder.h>
#include <DetourNavMeshQuery.h>
#include <DetourTileCache.h>
#include <DetourTileCacheBuilder.h>
#include <Recast.h>
#include <fmt/format.h>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <limits>

namespace Engine {
namespace {

// The size of a voxel. Powers of two keep flat ground exactly at its height.
constexpr float Cell = 0.25f, CellHeight = 0.125f;
constexpr int CellsOfATile = 48;
// 48 x 0.25 = 12 m. Obstacles are also split into pieces no longer than this.
constexpr float Tile = CellsOfATile * Cell;
constexpr int MostLayers = 4;
constexpr float MostTiles = 1024.0f;      // with all their layers; Detour cannot number more
constexpr float LargestHeight = 1024.0f;  // a voxel's place in its column has 13 bits
// 31 / 0.25 = 124 voxels, doubled 248, which still fits below 256.
constexpr float LargestRadius = 31.0f;    // Recast counts its voxels twice in a byte
constexpr int MostObstacles = 1024;
constexpr int MostPolygons = 512;  // per path
// An obstacle affects at most eight tiles, and the tile cache drops requests beyond 64.
constexpr int MostRequests = 8;
// Also marks polygons that have no island number yet.
constexpr int AnyIsland = -1;

// Tiles are kept uncompressed in memory.
struct NoCompression : dtTileCacheCompressor {
    int maxCompressedSize(int size) override { return size; }
    dtStatus compress(const unsigned char* from, int size, unsigned char* to, int, int* sizeOut) override {
        std::memcpy(to, from, static_cast<std::size_t>(size));
        *sizeOut = size;
        return DT_SUCCESS;
    }
    dtStatus decompress(const unsigned char* from, int size, unsigned char* to, int, int* sizeOut) override {
        return compress(from, size, to, size, sizeOut);
    }
};

// Detour's default filter refuses polygons without a flag, so each one gets the first.
struct AllWalkable : dtTileCacheMeshProcess {
    void process(dtNavMeshCreateParams* tile, unsigned char*, unsigned short* flags) override {
        std::fill_n(flags, tile->polyCount, static_cast<unsigned short>(1));
    }
};

void Check(bool done) {
    if (!done)
        throw InvalidOperation("A walkable surface could not be built");
}
void Check(dtStatus status) {
    Check(dtStatusSucceed(status));
}

// A float, since an author's number may be too large to be counted.
float TilesOf(const Vector3& size) {
    return std::ceil(size.x / Tile) * std::ceil(size.z / Tile);
}

template <class T, void (*Free)(T*)>
struct Freed {
    void operator()(T* data) const { Free(data); }
};
template <class T, void (*Free)(T*)>
using Owned = std::unique_ptr<T, Freed<T, Free>>;

int CellsIn(float length, float cell) {
    // Rounds up, but forgives errors of a thousandth: 1.8 m in steps of 0.125 m is 14.4 and gives
    // 15, while 16.0005 stays 16.
    return static_cast<int>(std::ceil(length / cell - 0.001f));
}

Vector3 Right(const SurfaceMesh::Box& box) {
    return {std::cos(box.yaw), 0.0f, -std::sin(box.yaw)};
}
Vector3 Forward(const SurfaceMesh::Box& box) {
    return {std::sin(box.yaw), 0.0f, std::cos(box.yaw)};
}

}  // namespace

// Members are destroyed from the bottom up: the query before the mesh it reads, and the tile cache
// before the allocator, compressor and process it points to.
struct SurfaceMesh::Detour {
    dtTileCacheAlloc memory;
    NoCompression compression;
    AllWalkable process;
    Owned<dtTileCache, dtFreeTileCache> tiles{dtAllocTileCache()};
    Owned<dtNavMesh, dtFreeNavMesh> mesh{dtAllocNavMesh()};
    Owned<dtNavMeshQuery, dtFreeNavMeshQuery> query{dtAllocNavMeshQuery()};
    dtQueryFilter filter;
};

// The constructor does not check these limits itself. The largest square has sides of 384 m, which
// is 32 x 32 = 1024 tiles.
void SurfaceMesh::CheckLimits(const Bounds& area, const Size& agent) {
    const Vector3 size = 2.0f * area.extents;
    if (std::min({size.x, size.y, size.z}) < 0.0f || TilesOf(size) > MostTiles || size.y > LargestHeight)
        throw OutOfRange(
            fmt::format("An area of {} x {} x {} m cannot be walked on", size.x, size.y, size.z));
    if (agent.radius < 0.0f || agent.radius > LargestRadius)
        throw OutOfRange(fmt::format("An agent cannot have a radius of {} m", agent.radius));
}

SurfaceMesh::SurfaceMesh(const Bounds& area, const Size& size, const std::vector<Vector3>& ground,
                         const std::vector<Box>& walls)
    : m_size(size), m_low(area.Low()), m_high(area.High()), m_detour(std::make_unique<Detour>()) {
    // Aligns the voxels with multiples of CellHeight, so that ground at such heights is not
    // shifted: 0.3 becomes 0.25.
    m_low.y = std::floor(m_low.y / CellHeight) * CellHeight;
    m_tilesAlongX = CellsIn(m_high.x - m_low.x, Tile);
    m_tilesAlongZ = CellsIn(m_high.z - m_low.z, Tile);
    const int tiles = m_tilesAlongX * m_tilesAlongZ * MostLayers;

    dtTileCacheParams cache{};
    std::copy_n(&m_low.x, 3, cache.orig);
    cache.cs = Cell;
    cache.ch = CellHeight;
    cache.width = cache.height = CellsOfATile;
    cache.walkableHeight = size.height;
    cache.walkableRadius = size.radius;
    cache.walkableClimb = size.step;
    cache.maxSimplificationError = 1.0f;
    cache.maxTiles = tiles;
    cache.maxObstacles = MostObstacles;
    // The cache keeps these pointers, so their targets must stay at a fixed address for as long as
    // it lives. That is why they share one Detour on the heap.
    Check(m_detour->tiles->init(&cache, &m_detour->memory, &m_detour->compression, &m_detour->process));

    dtNavMeshParams mesh{};
    std::copy_n(&m_low.x, 3, mesh.orig);
    mesh.tileWidth = mesh.tileHeight = Tile;
    mesh.maxTiles = tiles;
    // A 32-bit polygon reference needs at least 10 bits of salt besides the tile and polygon
    // numbers. 1024 tiles of 4 layers take 12 bits and these polygons 10, which leaves exactly 10.
    mesh.maxPolys = 1 << 10;
    Check(m_detour->mesh->init(&mesh));
    Check(m_detour->query->init(m_detour->mesh.get(), 2048));

    for (int z = 0; z < m_tilesAlongZ; ++z) {
        for (int x = 0; x < m_tilesAlongX; ++x)
            AddTile(x, z, ground, walls);
    }
}

SurfaceMesh::~SurfaceMesh() = default;

// Voxelises one tile, stores its layers and builds its mesh. The order matters: walls are marked
// before the erosion, which then keeps the agent's radius away from ledges and walls alike, and
// the mesh is built once all layers are in the cache.
void SurfaceMesh::AddTile(int x, int z, const std::vector<Vector3>& ground, const std::vector<Box>& walls) {
    rcContext context(false);
    const int radius = static_cast<int>(std::lround(m_size.radius / Cell));
    // Height is rounded up and step down, to be on the strict side: 1.8 m is 15 voxels, 0.4 m is
    // 3.
    const int height = CellsIn(m_size.height, CellHeight);
    const int step = static_cast<int>(m_size.step / CellHeight + 0.001f);
    // The ground around the tile has to be known, or the erosion would also eat away the tile's
    // edges. A radius of 0.5 m gives 2 + 3 = 5 voxels on each side, so 58 x 58 in all.
    const int border = radius + 3;
    const int cells = CellsOfATile + 2 * border;
    const float margin = static_cast<float>(border) * Cell;
    const Vector3 low{m_low.x + static_cast<float>(x) * Tile - margin, m_low.y,
                      m_low.z + static_cast<float>(z) * Tile - margin};
    const Vector3 high{low.x + Tile + 2.0f * margin, m_high.y, low.z + Tile + 2.0f * margin};

    Owned<rcHeightfield, rcFreeHeightField> solid(rcAllocHeightfield());
    Check(rcCreateHeightfield(&context, *solid, cells, cells, &low.x, &high.x, Cell, CellHeight));
    // Three corners in a row make a triangle, which is walkable whatever its slope. Steep ground
    // is only divided later, where neighbouring voxels differ by more than step.
    for (std::size_t corner = 0; corner + 2 < ground.size(); corner += 3) {
        rcRasterizeTriangle(&context, &ground[corner].x, &ground[corner + 1].x, &ground[corner + 2].x,
                            RC_WALKABLE_AREA, *solid, step);
    }
    rcFilterWalkableLowHeightSpans(&context, height, *solid);

    Owned<rcCompactHeightfield, rcFreeCompactHeightfield> open(rcAllocCompactHeightfield());
    Check(rcBuildCompactHeightfield(&context, height, step, *solid, *open));
    // For an agent 2 m high with a step of 0.4 m, a wall from 0 to 1 m blocks floors between -2
    // and 0.6 m.
    for (const Box& wall : walls) {
        const Vector3 along = Forward(wall) * wall.extents.z, across = Right(wall) * wall.extents.x;
        const Vector3 corners[]{wall.centre - along - across, wall.centre + along - across,
                                wall.centre + along + across, wall.centre - along + across};
        // Blocks agents that can neither pass below nor climb over it.
        rcMarkConvexPolyArea(&context, &corners[0].x, 4, wall.centre.y - wall.extents.y - m_size.height,
                             wall.centre.y + wall.extents.y - m_size.step, RC_NULL_AREA, *open);
    }
    Check(rcErodeWalkableArea(&context, radius, *open));
    Owned<rcHeightfieldLayerSet, rcFreeHeightfieldLayerSet> layers(rcAllocHeightfieldLayerSet());
    // Leaves the border out again and separates floors that lie above each other, because a layer
    // has one height per cell.
    Check(rcBuildHeightfieldLayers(&context, *open, border, height, *layers));

    // Layers beyond the fourth are dropped, since cache and mesh only have room for MostLayers per
    // tile.
    for (int index = 0; index < std::min(layers->nlayers, MostLayers); ++index) {
        const rcHeightfieldLayer& layer = layers->layers[index];
        dtTileCacheLayerHeader header{};
        header.magic = DT_TILECACHE_MAGIC;
        header.version = DT_TILECACHE_VERSION;
        header.tx = x;
        header.ty = z;
        header.tlayer = index;
        std::copy_n(layer.bmin, 3, header.bmin);
        std::copy_n(layer.bmax, 3, header.bmax);
        header.width = static_cast<unsigned char>(layer.width);
        header.height = static_cast<unsigned char>(layer.height);
        header.minx = static_cast<unsigned char>(layer.minx);
        header.maxx = static_cast<unsigned char>(layer.maxx);
        header.miny = static_cast<unsigned char>(layer.miny);
        header.maxy = static_cast<unsigned char>(layer.maxy);
        header.hmin = static_cast<unsigned short>(layer.hmin);
        header.hmax = static_cast<unsigned short>(layer.hmax);
        unsigned char* data = nullptr;
        int size = 0;
        Check(dtBuildTileCacheLayer(&m_detour->compression, &header, layer.heights, layer.areas, layer.cons,
                                    &data, &size));
        // The flag hands the data over to the cache, which frees it together with the tile.
        Check(m_detour->tiles->addTile(data, size, DT_COMPRESSEDTILE_FREE_DATA, nullptr));
    }
    Check(m_detour->tiles->buildNavMeshTilesAt(x, z, m_detour->mesh.get()));
}

// ---- Obstacles

// Long boxes are split, because each obstacle may only affect a limited number of tiles. The hole is enlarged
// by the agent's radius and height.
SurfaceMesh::Hole SurfaceMesh::Cut(const Box& box) {
    // Half of the agent's height here and the lowered centre below extend the hole only downwards:
    // a box from 0 to 2 m and an agent of 2 m give -2 to 2 m.
    const Vector3 extents = box.extents + Vector3{m_size.radius, m_size.height / 2.0f, m_size.radius};
    if (TilesOf(2.0f * extents) > MostObstacles)
        throw OutOfRange(
            fmt::format("An obstacle of {} x {} m is too large", 2.0f * box.extents.x, 2.0f * box.extents.z));
    const int alongX = CellsIn(2.0f * extents.x, Tile);
    const int alongZ = CellsIn(2.0f * extents.z, Tile);
    const Vector3 piece{extents.x / static_cast<float>(alongX), extents.y,
                        extents.z / static_cast<float>(alongZ)};

    Hole hole;
    for (int x = 0; x < alongX; ++x) {
        for (int z = 0; z < alongZ; ++z) {
            // Steps through the centres along the box's own axes: three pieces with a half length
            // of 5 m lie at -10, 0 and 10 m.
            Vector3 centre = box.centre + Right(box) * (piece.x * static_cast<float>(2 * x + 1) - extents.x) +
                             Forward(box) * (piece.z * static_cast<float>(2 * z + 1) - extents.z);
            centre.y -= m_size.height / 2.0f;
            if (++m_requests > MostRequests)
                Update();
            dtObstacleRef obstacle = 0;
            Check(m_detour->tiles->addBoxObstacle(&centre.x, &piece.x, box.yaw, &obstacle));
            // Fill needs these references to remove the pieces, so the caller has to keep them.
            hole.push_back(obstacle);
        }
    }
    return hole;
}

void SurfaceMesh::Fill(const Hole& hole) {
    for (const dtObstacleRef obstacle : hole) {
        if (++m_requests > MostRequests)
            Update();
        m_detour->tiles->removeObstacle(obstacle);
    }
}

void SurfaceMesh::Update() {
    if (m_requests == 0)
        return;
    m_requests = 0;
    m_islandsAreOld = true;
    // Detour rebuilds at most one tile per call, so it is called until it reports that nothing is
    // left.
    for (bool isDone = false; !isDone;)
        Check(m_detour->tiles->update(0.0f, m_detour->mesh.get(), &isDone));
}

// ---- Paths

int& SurfaceMesh::IslandOf(dtPolyRef polygon) {
    return m_islands[m_detour->mesh->decodePolyIdTile(polygon)][m_detour->mesh->decodePolyIdPoly(polygon)];
}

// Finds the connected areas and their sizes.
void SurfaceMesh::FindIslands() {
    m_islandsAreOld = false;
    const dtNavMesh& mesh = *m_detour->mesh;
    const auto tiles = static_cast<std::size_t>(mesh.getMaxTiles());
    m_islands.resize(tiles);
    for (std::size_t index = 0; index < tiles; ++index) {
        const dtMeshTile* tile = mesh.getTile(static_cast<int>(index));
        m_islands[index].assign(tile->header ? static_cast<std::size_t>(tile->header->polyCount) : 0,
                                AnyIsland);
    }
    m_areas.clear();
    for (std::size_t index = 0; index < tiles; ++index) {
        const dtPolyRef tile = mesh.getPolyRefBase(mesh.getTile(static_cast<int>(index)));
        // The low bits of a reference are the polygon's number, so an or is enough to add it. A
        // new island's number is the index that its area gets in m_areas.
        for (std::size_t polygon = 0; polygon < m_islands[index].size(); ++polygon) {
            if (m_islands[index][polygon] == AnyIsland)
                m_areas.push_back(
                    Flood(tile | static_cast<dtPolyRef>(polygon), static_cast<int>(m_areas.size())));
        }
    }
    // Small areas between obstacles are no place for an agent: one that ends up there leaves across the
    // obstacle.
    m_smallest = m_areas.empty() ? 0.0f : *std::max_element(m_areas.begin(), m_areas.end());
    // With a radius of 0.5 m, 16 m² are enough. The largest island qualifies in any case, so a
    // mesh with polygons has somewhere to go.
    m_smallest = std::min(m_smallest, 64.0f * m_size.radius * m_size.radius);
}

// Assigns an island number to everything connected, and returns the area.
float SurfaceMesh::Flood(dtPolyRef first, int island) {
    const dtNavMesh& mesh = *m_detour->mesh;
    float area = 0.0f;
    std::vector<dtPolyRef> reached{first};
    IslandOf(first) = island;
    // The list is also the queue and grows during the loop, hence the index. Polygons are numbered
    // as they are queued, so none is queued twice.
    for (std::size_t next = 0; next < reached.size(); ++next) {
        const dtMeshTile* tile = nullptr;
        const dtPoly* polygon = nullptr;
        mesh.getTileAndPolyByRefUnsafe(reached[next], &tile, &polygon);
        const auto corner = [&](int index) { return &tile->verts[polygon->verts[index] * 3]; };
        // Splits the polygon into a fan of triangles around corner 0. dtTriArea2D gives twice the
        // signed area, seen from above.
        for (int index = 2; index < polygon->vertCount; ++index)
            area += std::abs(dtTriArea2D(corner(0), corner(index - 1), corner(index))) / 2.0f;
        for (unsigned link = polygon->firstLink; link != DT_NULL_LINK; link = tile->links[link].next) {
            const dtPolyRef neighbour = tile->links[link].ref;
            if (!neighbour || IslandOf(neighbour) != AnyIsland)
                continue;
            IslandOf(neighbour) = island;
            reached.push_back(neighbour);
        }
    }
    return area;
}

// The nearest point to a position, on the given island or on any that is large enough.
SurfaceMesh::Point SurfaceMesh::Nearest(const Vector3& position, int island) {
    struct Search : dtPolyQuery {
        void process(const dtMeshTile*, dtPoly**, dtPolyRef* polygons, int count) override {
            for (int index = 0; index < count; ++index) {
                const int island = surface.IslandOf(polygons[index]);
                const bool fits = wanted == AnyIsland ? surface.m_areas[static_cast<std::size_t>(island)] >=
                                                            surface.m_smallest
                                                      : island == wanted;
                if (!fits)
                    continue;
                Vector3 point;
                surface.m_detour->query->closestPointOnPoly(polygons[index], &position.x, &point.x, nullptr);
                const float away = glm::distance(point, position);
                if (away >= distance)
                    continue;
                distance = away;
                nearest = {polygons[index], point};
            }
        }
        SurfaceMesh& surface;
        Vector3 position;
        int wanted;
        float distance = std::numeric_limits<float>::max();
        Point nearest;

        Search(SurfaceMesh& surface, const Vector3& position, int wanted)
            : surface(surface), position(position), wanted(wanted) {}
    };
    Search search(*this, position, island);
    // At least as far as any point of the area, so that the widest search covers it all. For 50 m
    // the reaches are 1, 4, 16 and 64 m.
    const float farthest = glm::distance(m_low, m_high) + glm::distance(m_low, position);
    for (float reach = 1.0f; reach < 4.0f * farthest; reach *= 4.0f) {
        const Vector3 extents{reach, reach + m_size.height, reach};
        m_detour->query->queryPolygons(&position.x, &extents.x, &m_detour->filter, &search);
        // A find in a corner of the search box can be farther away than reach, while something
        // nearer lies just outside the box. Only a find within reach ends the search.
        if (search.distance <= reach)
            break;
    }
    return search.nearest;
}

bool SurfaceMesh::IsFree(const Point& from, const Vector3& to) const {
    float hit = 0.0f;
    Vector3 normal;
    m_detour->query->raycast(from.polygon, &from.position.x, &to.x, &m_detour->filter, &hit, &normal.x,
                             nullptr, nullptr, 0);
    // hit is the share of the line before a wall, or huge when there is none, which makes the left
    // side negative. On 10 m, 0.9995 leaves 5 mm and counts as free, while 0.9 leaves 1 m and does
    // not.
    return (1.0f - hit) * glm::distance(from.position, to) < 0.01f;
}

std::vector<Vector3> SurfaceMesh::FindWay(const Vector3& from, const Vector3& to) {
    Update();
    if (m_islandsAreOld)
        FindIslands();
    const Point start = Nearest(from, AnyIsland);
    if (!start.polygon)
        return {};
    // Searching only the start's island makes the end reachable: a target inside an obstacle or on
    // another island becomes the nearest point on this one.
    const Point end = Nearest(to, IslandOf(start.polygon));
    if (IsFree(start, end.position))
        return {end.position};

    dtPolyRef polygons[MostPolygons];
    int count = 0;
    const dtNavMeshQuery& query = *m_detour->query;
    // With too many polygons or search nodes the path comes back incomplete, and the corners then
    // end in its last polygon.
    query.findPath(start.polygon, end.polygon, &start.position.x, &end.position.x, &m_detour->filter,
                   polygons, &count, MostPolygons);
    std::vector<Vector3> corners(MostPolygons);
    std::vector<dtPolyRef> entered(MostPolygons);
    int found = 0;
    query.findStraightPath(&start.position.x, &end.position.x, polygons, count, &corners[0].x, nullptr,
                           entered.data(), &found, MostPolygons);
    corners.resize(static_cast<std::size_t>(found));
    // Detour only straightens the path inside its polygons, so it can still contain unnecessary corners.
    std::vector<Vector3> way;
    Point at = start;
    // Corner 0 is the start itself and is left out. With corners S, A, B and E, where S sees B but
    // not E, the way is B, E.
    for (std::size_t next = 1; next < corners.size();) {
        std::size_t farthest = next;
        while (farthest + 1 < corners.size() && IsFree(at, corners[farthest + 1]))
            ++farthest;
        way.push_back(corners[farthest]);
        at = {entered[farthest], corners[farthest]};
        next = farthest + 1;
    }
    return way;
}

}  // namespace Engine
