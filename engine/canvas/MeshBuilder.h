/*
 * Collects vertices and the indices that join them into triangles, three per triangle. Graphics
 * append to it, and effects may then read it back, move its vertices or merge it into another
 * mesh. Indices count from the start of the whole mesh, so whatever is appended must first note
 * VertexCount.
 */
#pragma once

#include "engine/drawing/CanvasPicture.h"
#include "engine/drawing/Sprite.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

// The triangles of one graphic, in its local space.
class MeshBuilder {
public:
    void Clear() {
        m_vertices.clear();
        m_indices.clear();
    }
    int VertexCount() const { return static_cast<int>(m_vertices.size()); }
    // The reference holds only until vertices are added or cleared.
    CanvasVertex& Vertex(int index) { return m_vertices[static_cast<std::size_t>(index)]; }
    const std::vector<CanvasVertex>& Vertices() const { return m_vertices; }
    const std::vector<std::uint32_t>& Indices() const { return m_indices; }

    void AddVertex(const Vector3& position, Colour8 colour, const Vector2& uv) {
        m_vertices.push_back({position, uv, colour});
    }
    void AddTriangle(int a, int b, int c) {
        for (const int index : {a, b, c})
            m_indices.push_back(static_cast<std::uint32_t>(index));
    }
    void AddRect(const Rect& rect, const UvRect& uv, Colour8 colour) {
        // Four new vertices run from the lower left corner clockwise. With 8 vertices present, the
        // triangles are 8, 9, 10 and 8, 10, 11.
        const int first = VertexCount();
        AddVertex({rect.x, rect.y, 0.0f}, colour, {uv.left, uv.bottom});
        AddVertex({rect.x, rect.Top(), 0.0f}, colour, {uv.left, uv.top});
        AddVertex({rect.Right(), rect.Top(), 0.0f}, colour, {uv.right, uv.top});
        AddVertex({rect.Right(), rect.y, 0.0f}, colour, {uv.right, uv.bottom});
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }
    // Adds all triangles of another mesh with an offset, and optionally in a single colour.
    void Add(const MeshBuilder& other, const Vector2& offset = Vector2(0.0f),
             const std::optional<Colour>& colour = std::nullopt);

private:
    std::vector<CanvasVertex> m_vertices;
    std::vector<std::uint32_t> m_indices;
};

}  // namespace Engine
