#include "engine/drawing/painting/Surface.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Engine {
namespace {

// A triangle is turned so that it is clockwise as seen from outside.
void AddTriangle(Surface& surface, std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    const auto place = [&](std::uint32_t corner) {
        const SurfaceVertex& vertex = surface.vertices[corner];
        return vertex.anchor * 0.8f + vertex.normal * 0.2f;
    };
    const Vector3 outside =
        surface.vertices[a].normal + surface.vertices[b].normal + surface.vertices[c].normal;
    const Vector3 facing = glm::cross(place(b) - place(a), place(c) - place(a));
    if (glm::dot(facing, facing) < 1e-12f)
        return;  // no area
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

// A line that is turned about y: how far out, how high, and which way it faces there.
struct ProfilePoint {
    float out, up;
    float normalOut, normalUp;
};

Surface Turn(const std::vector<ProfilePoint>& profile, int sides) {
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

// From one direction to the other, in so many steps after the first.
void AddBend(std::vector<ProfilePoint>& profile, float out, float up, float fromAngle, float toAngle,
             int steps) {
    for (int step = 0; step <= steps; ++step) {
        const float share = steps ? static_cast<float>(step) / static_cast<float>(steps) : 0.0f;
        const float angle = fromAngle + (toAngle - fromAngle) * share;
        profile.push_back({out, up, std::cos(angle), std::sin(angle)});
    }
}

constexpr int Sides[ShapeDetails] = {12, 20, 44};
constexpr int Bends[ShapeDetails] = {1, 1, 3};

}  // namespace

Surface BoxSurface(int detail) {
    // On each face the places of the grid's lines: up to the edge the low corner's, then the high corner's.
    struct Line {
        float anchor, slope;
    };
    std::vector<Line> lines;
    const int bends = detail;  // the plain box has no edges to see
    for (int step = bends; step >= 0; --step)
        lines.push_back(
            {-1.0f,
             bends ? -std::tan(Pi / 4.0f * static_cast<float>(step) / static_cast<float>(bends)) : 0.0f});
    for (int step = 0; step <= bends; ++step)
        lines.push_back(
            {1.0f,
             bends ? std::tan(Pi / 4.0f * static_cast<float>(step) / static_cast<float>(bends)) : 0.0f});

    Surface surface;
    const int count = static_cast<int>(lines.size());
    for (int face = 0; face < 6; ++face) {
        const int axis = face / 2, right = axis == 0 ? 2 : 0, up = axis == 1 ? 2 : 1;
        const float side = face % 2 ? 1.0f : -1.0f;
        const float toTheRight = (axis == 0) == (face % 2 == 1) || axis == 1 ? 1.0f : -1.0f;  // from outside
        const auto first = static_cast<std::uint32_t>(surface.vertices.size());
        for (const Line& row : lines) {
            for (const Line& column : lines) {
                SurfaceVertex vertex;
                vertex.anchor[axis] = side;
                vertex.anchor[right] = column.anchor;
                vertex.anchor[up] = row.anchor;
                vertex.normal[axis] = side;
                vertex.normal[right] = column.slope;
                vertex.normal[up] = row.slope;
                vertex.normal = glm::normalize(vertex.normal);
                vertex.uv = {column.anchor * toTheRight * 0.5f + 0.5f, row.anchor * 0.5f + 0.5f};
                surface.vertices.push_back(vertex);
            }
        }
        AddGrid(surface, first, count, count);
    }
    return surface;
}

Surface CylinderSurface(int detail) {
    std::vector<ProfilePoint> profile{{0.0f, -1.0f, 0.0f, -1.0f}};
    AddBend(profile, 1.0f, -1.0f, -Pi / 2.0f, 0.0f, Bends[detail]);
    AddBend(profile, 1.0f, 1.0f, 0.0f, Pi / 2.0f, Bends[detail]);
    profile.push_back({0.0f, 1.0f, 0.0f, 1.0f});
    return Turn(profile, Sides[detail]);
}

Surface SphereSurface(int detail) {
    std::vector<ProfilePoint> profile;
    const int rows = Sides[detail] / 2;
    for (int row = 0; row <= rows; ++row) {
        const float angle = Pi * (static_cast<float>(row) / static_cast<float>(rows) - 0.5f);
        profile.push_back({std::cos(angle), std::sin(angle), std::cos(angle), std::sin(angle)});
    }
    return Turn(profile, Sides[detail]);
}

Surface ConeSurface(int detail) {
    const float slope = std::atan2(1.0f, 2.0f);  // of a side that rises by 2 on a way of 1
    std::vector<ProfilePoint> profile{{0.0f, -1.0f, 0.0f, -1.0f}};
    AddBend(profile, 1.0f, -1.0f, -Pi / 2.0f, slope, Bends[detail]);
    AddBend(profile, 0.0f, 1.0f, slope, Pi / 2.0f, Bends[detail]);
    return Turn(profile, Sides[detail]);
}

Surface QuadSurface() {
    Surface surface;
    for (const Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)})
        surface.vertices.push_back({{corner, 0.0f}, {0.0f, 0.0f, -1.0f}, corner * 0.5f + 0.5f});
    AddGrid(surface, 0, 2, 2);
    return surface;
}

}  // namespace Engine
