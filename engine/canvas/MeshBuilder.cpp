#include "engine/canvas/MeshBuilder.h"

namespace Engine {

// The other mesh must not be this one, since adding vertices may move those being read.
void MeshBuilder::Add(const MeshBuilder& other, const Vector2& offset, const std::optional<Colour>& colour) {
    const auto first = static_cast<std::uint32_t>(m_vertices.size());
    for (CanvasVertex vertex : other.m_vertices) {
        vertex.position += Vector3(offset, 0.0f);
        if (colour) {
            const std::uint8_t alpha = vertex.colour.a;
            vertex.colour = *colour;
            // Alphas multiply as fractions of 255: 128 and 128 give 64, so translucent parts stay
            // translucent in the new colour.
            vertex.colour.a = static_cast<std::uint8_t>(vertex.colour.a * alpha / 255);
        }
        m_vertices.push_back(vertex);
    }
    for (const std::uint32_t index : other.m_indices)
        m_indices.push_back(first + index);
}

}  // namespace Engine
