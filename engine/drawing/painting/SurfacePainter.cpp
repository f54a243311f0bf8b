#include "engine/drawing/painting/SurfacePainter.h"

#include "engine/drawing/painting/PictureParts.h"
#include "engine/drawing/painting/TextureStore.h"

namespace Engine {
namespace {

constexpr float TexturePixels = 256.0f;  // resolution of vector drawings on surfaces

}  // namespace

void SurfacePainter::Paint(const Shader& shader, const Scenery::Style& style,
                           const SurfaceInstance* instances, std::size_t count) {
    shader.Use();
    shader.Set("ownNormals", style.ownNormals);
    m_textures.Bind(0, style.texture, TexturePixels);
    (style.bothSides ? glDisable : glEnable)(GL_CULL_FACE);
    glBindVertexArray(style.surface->attributes);
    glBindBuffer(GL_ARRAY_BUFFER, m_instances);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(SurfaceInstance)), instances,
                 GL_STREAM_DRAW);
    const auto attribute = [](GLuint place, GLint parts, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, parts, type, type == GL_UNSIGNED_BYTE, sizeof(SurfaceInstance),
                              reinterpret_cast<const void*>(offset));
        glVertexAttribDivisor(place, 1);
    };
    for (GLuint row = 0; row < 3; ++row)
        attribute(3 + row, 4, GL_FLOAT, offsetof(SurfaceInstance, rows) + row * sizeof(Vector4));
    attribute(6, 4, GL_FLOAT, offsetof(SurfaceInstance, halfSizeAndEdge));
    attribute(7, 4, GL_FLOAT, offsetof(SurfaceInstance, uv));
    attribute(8, 4, GL_UNSIGNED_BYTE, offsetof(SurfaceInstance, colour));
    attribute(9, 4, GL_UNSIGNED_BYTE, offsetof(SurfaceInstance, paint));
    glDrawElementsInstanced(GL_TRIANGLES, style.surface->indexCount, GL_UNSIGNED_INT, nullptr,
                            static_cast<GLsizei>(count));
}

void SurfacePainter::PaintAll(const std::function<const Shader&(const Scenery::Style&)>& shaderFor,
                              const Scenery& scenery, PictureParts& picture, const PixelArea& part) {
    for (const Scenery::Group& group : scenery.Groups()) {
        const std::vector<SurfaceInstance>& inside = picture.Inside(part, group.instances);
        if (!inside.empty())
            Paint(shaderFor(group.style), group.style, inside.data(), inside.size());
    }
}

void SurfacePainter::UsePart(const PixelArea& part) {
    glEnable(GL_SCISSOR_TEST);
    glScissor(part.left, part.low, part.right - part.left, part.top - part.low);
}

}  // namespace Engine
