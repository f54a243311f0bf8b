#include "engine/drawing/painting/Surface.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Engine {
namespace {

// Orders the corners clockwise as seen from outside.
void AddTriangle(Surface& surface, std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    const auto place = [&](std::uint32_t corner) {
        const SurfaceVertex& vertex = surface.vertices[corner];
        return vertex.anchor * 0.8f + vertex.normal * 0.2f;
    };
    const Vector3 outside =
        surface.vertices[a].normal + surface.vertices[b].normal + surface.vertices[c].normal;
    const Vector3 facing = glm::cross(place(b) - place(a), place(c) - place(a));
    if (glm::dot(facing, facing) < 1e-12f)
        return;  // degenerate
    if (glm::dot(facing, outside) < 0.0f)
        std::swap(b, c);
    surface.indices.insert(surface.indices.end(), {a, b, c});
}

void AddGrid(Surface& surface, std::uint32_t first, int columns, int rows) {
    for (int row = 0; row + 1 < rows; ++row) {
        for (int column = 0; column + 1 < columns; ++column) {
            const std::uint32_t corner = first + row * columns + column;
            AddTriangle(surface, corner, corner + 1, corner + columns + 1);
            AddTriangle(surface, corner, corner + columns + 1, corner + columns);
        }
    }
}

// A point of the outline that is rotated about y: radius, height, and direction of the normal.
struct ProfilePoint {
    float out, up;
    float normalOut, normalUp;
};

Surface Lathe(const std::vector<ProfilePoint>& profile, int sides) {
    Surface surface;
    const int columns = sides + 1;
    for (std::size_t row = 0; row < profile.size(); ++row) {
        const ProfilePoint& point = profile[row];
        for (int side = 0; side < columns; ++side) {
            const float angle = 2.0f * Pi * static_cast<float>(side) / static_cast<float>(sides);
            const Vector3 out{std::cos(angle), 0.0f, std::sin(angle)};
            const Vector3 up{0.0f, 1.0f, 0.0f};
            surface.vertices.push_back({out * point.out + up * point.up,
                                        out * point.normalOut + up * point.normalUp,
                                        {static_cast<float>(side) / static_cast<float>(sides),
                                         static_cast<float>(row) / static_cast<float>(profile.size() - 1)}});
        }
    }
    AddGrid(surface, 0, columns, static_cast<int>(profile.size()));
    return surface;
}

// Adds an arc between two directions, in this many steps after the first point.
void AddBend(std::vector<ProfilePoint>& profile, float out, float up, float fromAngle, float toAngle,
             int steps) {
    for (int step = 0; step <= steps; ++step) {
        const float share = steps ? static_cast<float>(step) / static_cast<float>(steps) : 0.0f;
        const float angle = fromAngle + (toAngle - fromAngle) * share;
        profile.push_back({out, up, std::cos(angle), std::sin(angle)});
    }
}

constexpr int Sides[ShapeDetails] = {8, 12, 20, 44};
constexpr int Bends[ShapeDetails] = {1, 1, 1, 3};

// The texture coordinates of a corner, as seen from outside.
Vector2 UvOnFace(int axis, const Vector3& anchor) {
    const int right = axis == 0 ? 2 : 0, up = axis == 1 ? 2 : 1;
    const bool isMirrored = (axis == 0 && anchor.x < 0.0f) || (axis == 2 && anchor.z > 0.0f);
    return Vector2(isMirrored ? -anchor[right] : anchor[right], anchor[up]) * 0.5f + 0.5f;
}

// With sharp edges, or with a single bevel along each.
Surface SimpleBox(bool hasEdges) {
    Surface surface;
    for (int corner = 0; corner < 8; ++corner) {
        const Vector3 anchor{corner & 1 ? 1 : -1, corner & 2 ? 1 : -1, corner & 4 ? 1 : -1};
        for (int axis = 0; axis < 3; ++axis) {
            Vector3 normal(0.0f);
            normal[axis] = anchor[axis];
            surface.vertices.push_back({anchor, normal, UvOnFace(axis, anchor)});
        }
    }
    const auto vertex = [](int corner, int axis) { return static_cast<std::uint32_t>(corner * 3 + axis); };
    const auto addQuad = [&](std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d) {
        AddTriangle(surface, a, b, c);
        AddTriangle(surface, a, c, d);
    };
    for (int axis = 0; axis < 3; ++axis) {
        const int right = 1 << (axis + 1) % 3, up = 1 << (axis + 2) % 3;
        for (const int side : {0, 1 << axis}) {
            addQuad(vertex(side, axis), vertex(side | right, axis), vertex(side | right | up, axis),
                    vertex(side | up, axis));
        }
        if (!hasEdges)
            continue;
        for (const int edge : {0, right, up, right | up}) {  // the edges parallel to the axis
            const int end = edge | 1 << axis;
            addQuad(vertex(edge, (axis + 1) % 3), vertex(end, (axis + 1) % 3), vertex(end, (axis + 2) % 3),
                    vertex(edge, (axis + 2) % 3));
        }
    }
    for (int corner = 0; hasEdges && corner < 8; ++corner)
        AddTriangle(surface, vertex(corner, 0), vertex(corner, 1), vertex(corner, 2));
    return surface;
}

// Each face is a grid whose outer lines bend towards the neighbouring faces.
Surface RoundBox(int bends) {
    std::vector<Vector2> lines;  // anchor, and how far the normal has turned away from the face
    for (int line = -bends; line <= bends; ++line) {
        const float slope = std::tan(Pi / 4.0f * static_cast<float>(line) / static_cast<float>(bends));
        if (line <= 0)
            lines.emplace_back(-1.0f, slope);
        if (line >= 0)
            lines.emplace_back(1.0f, slope);
    }
    Surface surface;
    const int count = static_cast<int>(lines.size());
    for (int face = 0; face < 6; ++face) {
        const int axis = face / 2, right = (axis + 1) % 3, up = (axis + 2) % 3;
        const auto first = static_cast<std::uint32_t>(surface.vertices.size());
        for (const Vector2& row : lines) {
            for (const Vector2& column : lines) {
                Vector3 anchor, normal;
                anchor[axis] = normal[axis] = face % 2 ? 1.0f : -1.0f;
                anchor[right] = column.x;
                anchor[up] = row.x;
                normal[right] = column.y;
                normal[up] = row.y;
                surface.vertices.push_back({anchor, glm::normalize(normal), UvOnFace(axis, anchor)});
            }
        }
        AddGrid(surface, first, count, count);
    }
    return surface;
}

}  // namespace

Surface BoxSurface(int detail) {
    return detail < 2 ? SimpleBox(detail == 1) : RoundBox(detail - 1);
}

Surface CylinderSurface(int detail) {
    std::vector<ProfilePoint> profile{{0.0f, -1.0f, 0.0f, -1.0f}};
    AddBend(profile, 1.0f, -1.0f, -Pi / 2.0f, 0.0f, Bends[detail]);
    AddBend(profile, 1.0f, 1.0f, 0.0f, Pi / 2.0f, Bends[detail]);
    profile.push_back({0.0f, 1.0f, 0.0f, 1.0f});
    return Lathe(profile, Sides[detail]);
}

Surface SphereSurface(int detail) {
    std::vector<ProfilePoint> profile;
    const int rows = Sides[detail] / 2;
    for (int row = 0; row <= rows; ++row) {
        const float angle = Pi * (static_cast<float>(row) / static_cast<float>(rows) - 0.5f);
        profile.push_back({std::cos(angle), std::sin(angle), std::cos(angle), std::sin(angle)});
    }
    return Lathe(profile, Sides[detail]);
}

Surface ConeSurface(int detail) {
    const float slope = std::atan2(1.0f, 2.0f);  // of a side with a slope of 2:1
    std::vector<ProfilePoint> profile{{0.0f, -1.0f, 0.0f, -1.0f}};
    AddBend(profile, 1.0f, -1.0f, -Pi / 2.0f, slope, Bends[detail]);
    AddBend(profile, 0.0f, 1.0f, slope, Pi / 2.0f, Bends[detail]);
    return Lathe(profile, Sides[detail]);
}

Surface QuadSurface() {
    Surface surface;
    for (const Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)})
        surface.vertices.push_back({{corner, 0.0f}, {0.0f, 0.0f, -1.0f}, corner * 0.5f + 0.5f});
    AddGrid(surface, 0, 2, 2);
    return surface;
}

}  // namespace Engine
