/*
 * Holds the vertices and triangles of a mesh and derives normals and bounds from them. Setting
 * positions also renews the bounds, but not the normals: RecomputeNormals has to follow once both
 * positions and triangles are in place.
 */
#include "engine/drawing/Mesh.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace Engine {

void Mesh::Clear() {
    m_positions.clear();
    m_normals.clear();
    m_uvs.clear();
    m_parts.clear();
    m_bounds = {};
    ++m_version;
}

void Mesh::SetPositions(std::vector<Vector3> positions) {
    m_positions = std::move(positions);
    RecomputeBounds();
}

void Mesh::SetNormals(std::vector<Vector3> normals) {
    m_normals = std::move(normals);
    ++m_version;
}

void Mesh::SetUvs(std::vector<Vector2> uvs) {
    m_uvs = std::move(uvs);
    ++m_version;
}

void Mesh::SetTriangles(std::vector<std::uint32_t> indices, int part) {
    // Parts in between are created empty: setting part 2 of a new mesh gives it three parts. The
    // part must not be negative.
    if (m_parts.size() <= static_cast<std::size_t>(part))
        m_parts.resize(part + 1);
    m_parts[part].indices = std::move(indices);
    ++m_version;
}

void Mesh::RecomputeNormals() {
    m_normals.assign(m_positions.size(), Vector3(0.0f));
    for (const Part& part : m_parts) {
        // An incomplete triangle at the end is ignored: of 7 indices, 6 are used. Each index must
        // be below the number of positions.
        for (std::size_t first = 0; first + 2 < part.indices.size(); first += 3) {
            const std::uint32_t a = part.indices[first], b = part.indices[first + 1],
                                c = part.indices[first + 2];
            // Its length is proportional to the triangle's area, so that large triangles have more influence.
            const Vector3 normal =
                glm::cross(m_positions[b] - m_positions[a], m_positions[c] - m_positions[a]);
            for (const std::uint32_t corner : {a, b, c})
                m_normals[corner] += normal;
        }
    }
    // A vertex without triangles, or with triangles of no area, would be divided by zero; it
    // points up instead.
    for (Vector3& normal : m_normals) {
        const float length = glm::length(normal);
        normal = length > 0.0f ? normal / length : Vector3(0.0f, 1.0f, 0.0f);
    }
    ++m_version;
}

void Mesh::RecomputeBounds() {
    m_bounds = {};
    ++m_version;
    if (m_positions.empty())
        return;
    Vector3 low = m_positions.front(), high = low;
    for (const Vector3& position : m_positions) {
        low = glm::min(low, position);
        high = glm::max(high, position);
    }
    // The centre and half the size: from 1 to 5 along an axis gives 3 and 2.
    m_bounds = {(low + high) / 2.0f, (high - low) / 2.0f};
}

}  // namespace Engine
