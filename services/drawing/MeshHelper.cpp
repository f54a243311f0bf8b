/*
 * Builds the vertices, normals, texture coordinates and triangles of simple solids and writes them
 * to a mesh. Cuboid, cone, torus and sphere are collected upright in a local `Surface`, which is
 * placed through `Transform` and then replaces the mesh's contents. Cylinder, frustum and the cone
 * with an angle are cone calls with other arguments. The overloads that return a mesh create an
 * asset and run the filling ones on it.
 */
#include "services/drawing/MeshHelper.h"

#include "engine/base/Error.h"
#include "engine/drawing/Mesh.h"
#include "engine/objects/Objects.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Corvane {
namespace {

constexpr float FullTurn = 6.2831855f;

// Collects a solid before it goes to a mesh. The three vertex lists grow together, so that one
// index finds a vertex's position, normal and texture coordinate.
struct Surface {
    MeshHelper::Vectors positions, normals;
    std::vector<Vector2> uvs;
    std::vector<std::uint32_t> triangles;

    std::uint32_t Count() const { return static_cast<std::uint32_t>(positions.size()); }
    void Add(const Vector3& position, const Vector3& normal, const Vector2& uv) {
        positions.push_back(position);
        normals.push_back(normal);
        uvs.push_back(uv);
    }
    // The order of the corners decides which side is the front: with positive sizes, (second -
    // first) x (third - first) points out of the solid.
    void AddTriangle(std::uint32_t first, std::uint32_t second, std::uint32_t third) {
        triangles.insert(triangles.end(), {first, second, third});
    }

    // Callable only on an rvalue, because it moves the lists out and the surface cannot be used
    // again. The bounds come last, once the new positions are set.
    void WriteTo(Mesh& mesh, const std::string& name) && {
        mesh.Clear();
        mesh.SetObjectName(name);
        mesh.SetPositions(std::move(positions));
        mesh.SetNormals(std::move(normals));
        mesh.SetUvs(std::move(uvs));
        mesh.SetTriangles(std::move(triangles));
        mesh.RecomputeBounds();
    }
    // Positions are turned and moved, but normals are directions and only turned: moved by (5, 0,
    // 0), an upward normal would become (5, 1, 0).
    void WriteTo(Mesh& mesh, const std::string& name, const Vector3& origin, const Normal& axis) && {
        positions = MeshHelper::Transform(positions, origin, axis);
        normals = MeshHelper::Transform(normals, axis);
        std::move(*this).WriteTo(mesh, name);
    }
};

// A point on a circle around the up axis. The last step is exactly the first point.
Vector3 Around(int step, int steps) {
    // `steps` must not be 0. Without the remainder, the sine of the rounded full turn would not be
    // exactly 0 and the ends of a ring would not quite meet. Step 1 of 4 is about (0, 0, 1).
    const float angle = static_cast<float>(step % steps) / static_cast<float>(steps) * FullTurn;
    return {std::cos(angle), 0.0f, std::sin(angle)};
}

Vector3 Unit(const Vector3& vector) {
    return Normal::FromNonNormalisedVector(vector);
}

}  // namespace

MeshHelper::Vectors MeshHelper::Transform(const Vectors& vectors, const Vector3& origin) {
    return Transform(vectors, origin, defaultGenerationAxis());
}

MeshHelper::Vectors MeshHelper::Transform(const Vectors& vectors, const Normal& generationAxis) {
    return Transform(vectors, Vector3(0.0f), generationAxis);
}

MeshHelper::Vectors MeshHelper::Transform(const Vectors& vectors, const Vector3& origin,
                                          const Normal& generationAxis) {
    // With an axis of (1, 0, 0) and an origin of (0, 5, 0), the point (0, 2, 0) is turned to (2,
    // 0, 0) and then moved to (2, 5, 0).
    const Quaternion turn = generationAxis == defaultGenerationAxis()
                                ? NoTurn
                                : Quaternion(defaultGenerationAxis().ToVector3(), generationAxis.ToVector3());
    Vectors moved(vectors.size());
    std::ranges::transform(vectors, moved.begin(),
                           [&](const Vector3& vector) { return origin + turn * vector; });
    return moved;
}

void MeshHelper::GenerateCuboid(Mesh& mesh, const Vector3& size, const Vector3& origin,
                                const Normal& generationAxis, const std::string& name) {
    constexpr Vector3 Corners[] = {{-1, -1, 1}, {1, -1, 1}, {1, -1, -1}, {-1, -1, -1},
                                   {-1, 1, 1},  {1, 1, 1},  {1, 1, -1},  {-1, 1, -1}};
    constexpr Vector2 Uvs[] = {{1, 1}, {0, 1}, {0, 0}, {1, 0}};
    constexpr struct {
        int corners[4];
        Vector3 normal;
    } Faces[] = {{{0, 1, 2, 3}, {0, -1, 0}}, {{7, 4, 0, 3}, {-1, 0, 0}}, {{4, 5, 1, 0}, {0, 0, 1}},
                 {{6, 7, 3, 2}, {0, 0, -1}}, {{5, 6, 2, 1}, {1, 0, 0}},  {{7, 6, 5, 4}, {0, 1, 0}}};
    Surface surface;
    // The 8 corners become 24 vertices, 4 for each face, since a corner needs a different normal
    // on each of its three faces.
    for (const auto& [corners, normal] : Faces) {
        const std::uint32_t first = surface.Count();
        // The corners lie 1 from the middle, hence half the size: (2, 4, 6) puts corner (1, -1, 1)
        // at (1, -2, 3).
        for (int corner = 0; corner < 4; ++corner)
            surface.Add(Corners[corners[corner]] * size * 0.5f, normal, Uvs[corner]);
        surface.AddTriangle(first + 3, first + 1, first);
        surface.AddTriangle(first + 3, first + 2, first + 1);
    }
    std::move(surface).WriteTo(mesh, name, origin, generationAxis);
}

void MeshHelper::GenerateCone(Mesh& mesh, float near, float nearRadius, float far, float farRadius,
                              int numSides, const Vector3& origin, const Normal& generationAxis,
                              const std::string& name) {
    // Checked first, since `Around` divides by the number of sides. The mesh still has its old
    // contents when this throws.
    if (numSides < 1)
        throw OutOfRange("A cone needs at least one side");
    const auto sides = static_cast<std::uint32_t>(numSides);
    const Vector3 down = Normal::down, up = Normal::up;
    const auto ringUv = [&](int step) {
        const Vector3 way = Around(step, numSides);
        return Vector2(way.x * 0.5f + 0.5f, way.z * 0.5f + 0.5f);
    };

    // The vertices come as near cap, far cap and wall, and the triangles below count on this
    // order. With 4 sides, 0 is the near centre, 1 to 4 its rim, 5 the far centre, 6 to 9 its rim,
    // and 10 to 19 the wall.
    Surface surface;
    surface.Add({0.0f, near, 0.0f}, down, {0.5f, 0.5f});
    for (int step = 1; step <= numSides; ++step)
        surface.Add(Around(step, numSides) * nearRadius + up * near, down, ringUv(step));
    const std::uint32_t farCentre = surface.Count();
    surface.Add({0.0f, far, 0.0f}, up, {0.5f, 0.5f});
    // The texture on the far cap is rotated by one step.
    for (int step = 1; step <= numSides; ++step)
        surface.Add(Around(step, numSides) * farRadius + up * far, up, ringUv(step + 1));
    // The wall repeats the rims because its normals point away from the axis, not along it. Its
    // last pair lies exactly on the first but has the texture coordinate 1 instead of 0; otherwise
    // the last side would run back through the whole texture.
    const std::uint32_t wall = surface.Count();
    for (int step = 0; step <= numSides; ++step) {
        const Vector3 way = Around(step, numSides);
        const float along = static_cast<float>(step) / static_cast<float>(numSides);
        surface.Add(way * farRadius + up * far, way, {along, 1.0f});
        surface.Add(way * nearRadius + up * near, way, {along, 0.0f});
    }

    for (std::uint32_t side = 1; side < sides; ++side)
        surface.AddTriangle(0, side, side + 1);
    surface.AddTriangle(0, sides, 1);
    for (std::uint32_t side = sides; side < 2 * sides; ++side)
        surface.AddTriangle(side + 2, side + 1, farCentre);
    surface.AddTriangle(sides + 2, 2 * sides + 1, farCentre);
    // A pair is the far vertex of a step, followed by the near one. With 4 sides, the first quad
    // uses 10 to 13 and the last one 16 to 19, the end of the list.
    for (std::uint32_t pair = wall; pair < wall + 2 * sides; pair += 2) {
        surface.AddTriangle(pair + 2, pair + 1, pair);
        surface.AddTriangle(pair + 2, pair + 3, pair + 1);
    }
    std::move(surface).WriteTo(mesh, name, origin, generationAxis);
}

void MeshHelper::GenerateCone(Mesh& mesh, float near, float far, Angle fov, int numSides,
                              const Vector3& origin, const Normal& generationAxis, const std::string& name) {
    GenerateCone(mesh, near, near * fov.Sin(), far, far * fov.Sin(), numSides, origin, generationAxis, name);
}

void MeshHelper::GenerateCylinder(Mesh& mesh, float height, float radius, int nbSides, const Vector3& origin,
                                  const Normal& generationAxis, const std::string& name) {
    GenerateCone(mesh, 0.0f, radius, height, radius, nbSides, origin, generationAxis, name);
}

void MeshHelper::GenerateFrustum(Mesh& mesh, float near, float far, Angle fov, const Vector3& origin,
                                 const Normal& generationAxis, const std::string& name) {
    GenerateCone(mesh, near, far, fov, 4, origin, generationAxis, name);
}

void MeshHelper::GenerateTorus(Mesh& mesh, const Vector3& origin, const Normal& generationAxis,
                               const std::string& name) {
    constexpr int Segments = 24, Sides = 18;
    constexpr float TubeRadius = 0.3f;
    Surface surface;
    // Both loops include their end, which repeats the start with the texture coordinate 1. This
    // makes 25 rings of 19 vertices.
    for (int segment = 0; segment <= Segments; ++segment) {
        const Vector3 centre = Around(segment, Segments);
        for (int side = 0; side <= Sides; ++side) {
            const Vector3 tube = Around(side, Sides) * TubeRadius;
            // `tube.z` leads away from the middle of the ring and `tube.x` leads up. The offset
            // starts at the centre of the tube, so its direction is also the normal.
            const Vector3 offset = centre * tube.z + Normal::up * tube.x;
            surface.Add(centre + offset, Unit(offset),
                        {static_cast<float>(segment) / Segments, static_cast<float>(side) / Sides});
        }
    }
    for (int segment = 0; segment <= Segments; ++segment) {
        for (int side = 0; side < Sides; ++side) {
            // Rings are 19 vertices apart: side 5 of segment 2 is 43, and its neighbour in the
            // next ring is 62. After ring 24 comes ring 0, as a ring 25 would start at 475, just
            // past the last vertex.
            const auto current = static_cast<std::uint32_t>(side + segment * (Sides + 1));
            const auto next =
                static_cast<std::uint32_t>(side + (segment < Segments ? segment + 1 : 0) * (Sides + 1));
            surface.AddTriangle(current, next, next + 1);
            surface.AddTriangle(current, next + 1, current + 1);
        }
    }
    std::move(surface).WriteTo(mesh, name, origin, generationAxis);
}

void MeshHelper::GenerateSphere(Mesh& mesh, float radius, const Vector3& origin, const std::string& name) {
    constexpr int Longitudes = 24, Latitudes = 16;
    Surface surface;
    const auto add = [&](const Vector3& way, const Vector2& uv) {
        surface.Add(way * radius, Unit(way * radius), uv);
    };
    add(Normal::up, {0.0f, 1.0f});
    // Each pole is a single vertex, so the 16 rings leave them out: the shares run from 1/17 to
    // 16/17 of the half turn from north to south.
    for (int latitude = 1; latitude <= Latitudes; ++latitude) {
        const float share = static_cast<float>(latitude) / (Latitudes + 1);
        const float angle = Pi * share;
        for (int longitude = 0; longitude <= Longitudes; ++longitude) {
            add(Around(longitude, Longitudes) * std::sin(angle) + Normal::up * std::cos(angle),
                {static_cast<float>(longitude) / Longitudes, 1.0f - share});
        }
    }
    const std::uint32_t southPole = surface.Count();
    add(Normal::down, {0.0f, 0.0f});

    constexpr std::uint32_t Ring = Longitudes + 1;
    for (std::uint32_t longitude = 0; longitude < Longitudes; ++longitude)
        surface.AddTriangle(longitude + 2, longitude + 1, 0);
    for (std::uint32_t latitude = 0; latitude + 1 < Latitudes; ++latitude) {
        for (std::uint32_t longitude = 0; longitude < Longitudes; ++longitude) {
            // The 1 skips the north pole. For latitude 1 and longitude 3, `current` is 29 and
            // `next`, one ring further south, is 54.
            const std::uint32_t current = longitude + latitude * Ring + 1, next = current + Ring;
            surface.AddTriangle(current, current + 1, next + 1);
            surface.AddTriangle(current, next + 1, next);
        }
    }
    // Counts back from the south pole, which is 401: the last ring is 376 to 400, and the final
    // triangle uses 376 and 377.
    for (std::uint32_t longitude = 0; longitude < Longitudes; ++longitude)
        surface.AddTriangle(southPole, southPole - 2 - longitude, southPole - 1 - longitude);
    surface.positions = Transform(surface.positions, origin);
    std::move(surface).WriteTo(mesh, name);
}

// ---- New meshes

namespace {

// Returns the asset only once it is filled. When `fill` throws, the exception goes on to the
// caller, who gets no mesh.
template <class Fill>
Ref<Mesh> MakeMesh(Fill fill) {
    const auto mesh = CreateAsset<Mesh>();
    fill(*mesh);
    return mesh;
}

}  // namespace

// The `Mesh&` in front selects the filling overload, so this does not call itself. Capturing by
// reference works here and below because the lambda runs before the method returns.
Ref<Mesh> MeshHelper::GenerateCuboid(const Vector3& size, const Vector3& origin, const Normal& generationAxis,
                                     const std::string& name) {
    return MakeMesh([&](Mesh& mesh) { GenerateCuboid(mesh, size, origin, generationAxis, name); });
}

Ref<Mesh> MeshHelper::GenerateCone(float near, float nearRadius, float far, float farRadius, int numSides,
                                   const Vector3& origin, const Normal& generationAxis,
                                   const std::string& name) {
    return MakeMesh([&](Mesh& mesh) {
        GenerateCone(mesh, near, nearRadius, far, farRadius, numSides, origin, generationAxis, name);
    });
}

Ref<Mesh> MeshHelper::GenerateCone(float near, float far, Angle fov, int numSides, const Vector3& origin,
                                   const Normal& generationAxis, const std::string& name) {
    return MakeMesh(
        [&](Mesh& mesh) { GenerateCone(mesh, near, far, fov, numSides, origin, generationAxis, name); });
}

Ref<Mesh> MeshHelper::GenerateCylinder(float height, float radius, int nbSides, const Vector3& origin,
                                       const Normal& generationAxis, const std::string& name) {
    return MakeMesh(
        [&](Mesh& mesh) { GenerateCylinder(mesh, height, radius, nbSides, origin, generationAxis, name); });
}

Ref<Mesh> MeshHelper::GenerateFrustum(float near, float far, Angle fov, const Vector3& origin,
                                      const Normal& generationAxis, const std::string& name) {
    return MakeMesh([&](Mesh& mesh) { GenerateFrustum(mesh, near, far, fov, origin, generationAxis, name); });
}

Ref<Mesh> MeshHelper::GenerateTorus(const Vector3& origin, const Normal& generationAxis,
                                    const std::string& name) {
    return MakeMesh([&](Mesh& mesh) { GenerateTorus(mesh, origin, generationAxis, name); });
}

Ref<Mesh> MeshHelper::GenerateSphere(float radius, const Vector3& origin, const std::string& name) {
    return MakeMesh([&](Mesh& mesh) { GenerateSphere(mesh, radius, origin, name); });
}

}  // namespace Corvane
