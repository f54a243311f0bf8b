/*
 * Draws a canvas as batches of triangles that share one vertex and one index buffer. Paint uploads
 * both and sets the common state, then PaintBatch draws each batch in order with its own texture,
 * material, clip and mask. Masks nest through the stencil buffer, with m_masks as the current
 * depth, so the order of the batches matters. The shader puts out colours already multiplied by
 * their alpha, which the blending in Paint relies on.
 */
#include "engine/drawing/painting/CanvasPainter.h"

#include "engine/drawing/painting/TextureStore.h"
#include "engine/text/DistanceField.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <limits>

namespace Engine {
namespace {

// Passes on the untransformed position as well, because clip and gradient rectangles are compared
// in canvas coordinates.
constexpr char VertexText[] = R"(
layout(location = 0) in vec3 place;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
uniform mat4 view;
out vec2 ownPlace;
out vec2 pictureUv;
out vec4 ownColour;
void main() {
    ownPlace = place.xy;
    pictureUv = uv;
    ownColour = colour;
    gl_Position = view * vec4(place, 1.0);
}
)";

// Text takes its alpha as a distance to the outline, with the edge near 0.5. A gradient runs
// upwards from colour to secondColour: with a rectangle at y 100 and height 50, y 125 mixes them
// equally. Masks drop pixels below half alpha, so those never reach the stencil; this comes before
// the batch's alpha is applied, so fading does not change a mask's shape.
constexpr char FragmentText[] = R"(
in vec2 ownPlace;
in vec2 pictureUv;
in vec4 ownColour;
out vec4 seen;
uniform sampler2D picture;
uniform int shading;
uniform vec4 clip;  // lower left and upper right corner
uniform float alpha;
uniform bool isMask;
uniform vec4 colour;
uniform vec4 secondColour;
uniform vec4 rectangle;
uniform float outline;

vec4 Multiplied(vec4 plain) { return vec4(plain.rgb * plain.a, plain.a); }

void main() {
    if (any(lessThan(ownPlace, clip.xy)) || any(greaterThan(ownPlace, clip.zw)))
        discard;
    vec4 texel = texture(picture, pictureUv, -0.5);
    vec4 tint = ownColour;
    if (shading == TEXT) {
        // Uses the size of a pixel in texels; derivatives of the distance are unreliable for thin strokes.
        vec2 texels = fwidth(pictureUv) * vec2(textureSize(picture, 0));
        float soft = max(max(texels.x, texels.y) * 0.5 / TEXT_REACH, 0.001) * 0.7;
        float edge = 0.5 - 0.3 * soft;  // slightly bolder, since small text would look thin
        float body = smoothstep(edge - soft, edge + soft, texel.a);
        float around = smoothstep(edge - outline - soft, edge - outline + soft, texel.a);
        seen = Multiplied(tint * colour) * body + Multiplied(secondColour) * tint.a * (around - body);
    } else if (shading == GRADIENT) {
        float share = clamp((ownPlace.y - rectangle.y) / max(rectangle.w, 0.001), 0.0, 1.0);
        seen = texel * Multiplied(tint * mix(colour, secondColour, share));
    } else if (shading == GREYSCALE) {
        seen = texel * Multiplied(tint * colour);
        seen.rgb = vec3(dot(seen.rgb, vec3(0.3, 0.59, 0.11)));
    } else {
        seen = texel * Multiplied(tint * colour);
    }
    if (isMask && seen.a < 0.5)
        discard;
    seen *= alpha;
}
)";

// Gives the shader the numbers of the C++ enumeration, so the two cannot drift apart. The ".0"
// makes the reach a float, as GLSL ES does not convert integers by itself.
std::string Settings() {
    return fmt::format(
        "#define TEXT {}\n#define GRADIENT {}\n#define GREYSCALE {}\n#define TEXT_REACH {}.0\n",
        static_cast<int>(Shading::Text), static_cast<int>(Shading::Gradient),
        static_cast<int>(Shading::Greyscale), DistanceFieldReach);
}

Vector4 All(const Colour& colour) {
    return {colour.r, colour.g, colour.b, colour.a};
}

// The width at which the whole texture would be displayed, in canvas units. Measured where it is stretched
// least: the most stretched part is usually the plain centre of a frame.
float WidthOf(const Texture& texture, const CanvasPicture& canvas, const CanvasBatch& batch) {
    float least = std::numeric_limits<float>::max();
    for (std::uint32_t first = batch.firstIndex; first + 2 < batch.firstIndex + batch.indexCount;
         first += 3) {
        const CanvasVertex& a = canvas.vertices[canvas.indices[first]];
        const CanvasVertex& b = canvas.vertices[canvas.indices[first + 1]];
        const CanvasVertex& c = canvas.vertices[canvas.indices[first + 2]];
        const Vector2 right = b.uv - a.uv, up = c.uv - a.uv;
        // Both this and the area below are twice a triangle's size, so the factor cancels out in
        // their ratio.
        const float piece = std::abs(right.x * up.y - right.y * up.x);
        const float area = glm::length(glm::cross(b.position - a.position, c.position - a.position));
        // Triangles without any extent in the texture or on the canvas say nothing about
        // stretching, and the first would divide by zero.
        if (piece > 1e-9f && area > 0.0f)
            least = std::min(least, area / piece);
    }
    if (least == std::numeric_limits<float>::max())
        return 0.0f;
    // The ratio is the area of the whole displayed texture. For a 200 x 100 texture shown at 400 x
    // 200, it is 80000; times 2 gives 160000, whose root is the width of 400.
    return std::sqrt(least * static_cast<float>(texture.Width()) / static_cast<float>(texture.Height()));
}

}  // namespace

CanvasPainter::CanvasPainter(TextureStore& textures)
    : m_textures(textures), m_shader(VertexText, FragmentText, Settings()) {
    // The vertex array remembers the index buffer and the attribute layout, so both are set while
    // it is bound. It is released at the end so that later calls do not alter it.
    glBindVertexArray(m_attributes);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
    const auto attribute = [](GLuint place, GLint parts, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(place);
        // Only the colour bytes are normalised, so 255 arrives in the shader as 1.0.
        glVertexAttribPointer(place, parts, type, type == GL_UNSIGNED_BYTE, sizeof(CanvasVertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, offsetof(CanvasVertex, position));
    attribute(1, 2, GL_FLOAT, offsetof(CanvasVertex, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(CanvasVertex, colour));
    glBindVertexArray(0);
}

void CanvasPainter::Paint(const CanvasPicture& canvas, const Matrix4& view, float pixelsPerUnit) {
    if (canvas.indices.empty())
        return;
    glBindVertexArray(m_attributes);
    // Unlike the index buffer, this binding is not part of the vertex array and has to be
    // repeated.
    glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(canvas.vertices.size() * sizeof(CanvasVertex)),
                 canvas.vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER,
                 static_cast<GLsizeiptr>(canvas.indices.size() * sizeof(std::uint32_t)),
                 canvas.indices.data(), GL_STREAM_DRAW);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    m_shader.Use();
    m_shader.Set("view", view);
    m_shader.Set("picture", 0);
    // Expects a stencil of zeros where the canvas is drawn, since the outermost mask passes only
    // there. Each Begin needs its End to bring them back to zero.
    m_masks = 0;
    for (const CanvasBatch& batch : canvas.batches)
        PaintBatch(canvas, batch, pixelsPerUnit);
    glDisable(GL_STENCIL_TEST);
}

void CanvasPainter::PaintBatch(const CanvasPicture& canvas, const CanvasBatch& batch, float pixelsPerUnit) {
    const bool isMask = batch.mask != CanvasMask::None;
    if (isMask || m_masks > 0) {
        glEnable(GL_STENCIL_TEST);
        // Draws only where all enclosing masks overlap. A mask begun at depth 0 raises its pixels
        // to 1, and its contents then pass where the stencil is 1; a nested mask raises part of
        // them to 2. End lowers them again, so it has to cover the same pixels as its Begin.
        glStencilFunc(GL_EQUAL, m_masks, 0xff);
        glStencilOp(GL_KEEP, GL_KEEP,
                    batch.mask == CanvasMask::Begin ? GL_INCR
                    : batch.mask == CanvasMask::End ? GL_DECR
                                                    : GL_KEEP);
    } else {
        glDisable(GL_STENCIL_TEST);
    }
    // An invisible mask still writes to the stencil; only its colours are held back.
    const GLboolean isSeen = batch.visible && batch.mask != CanvasMask::End;
    glColorMask(isSeen, isSeen, isSeen, isSeen);

    // The batch's own texture comes before the material's.
    const Texture* texture = batch.texture.Get();
    if (!texture && batch.material)
        texture = batch.material->GetTexture().Get();
    // Drawings are requested at the width in pixels at which they appear; 0 is passed for anything
    // else.
    m_textures.Bind(
        0, texture,
        texture && texture->IsDrawing() ? WidthOf(*texture, canvas, batch) * pixelsPerUnit : 0.0f);
    SetMaterial(batch.material.Get());
    constexpr float Everywhere = 1e30f;
    m_shader.Set("clip", batch.clip
                             ? Vector4(batch.clip->x, batch.clip->y, batch.clip->Right(), batch.clip->Top())
                             : Vector4(-Everywhere, -Everywhere, Everywhere, Everywhere));
    m_shader.Set("alpha", batch.alpha);
    m_shader.Set("isMask", isMask);
    // With an index buffer bound, the last argument is an offset in bytes, not a pointer.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(batch.firstIndex * sizeof(std::uint32_t)));
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    // Changes only after drawing: Begin is tested against the depth around it, End against the
    // depth of its contents.
    m_masks += batch.mask == CanvasMask::Begin ? 1 : batch.mask == CanvasMask::End ? -1 : 0;
}

void CanvasPainter::SetMaterial(const Material* material) const {
    m_shader.Set("shading", static_cast<int>(material ? material->GetShading() : Shading::Picture));
    m_shader.Set("colour", All(material ? material->GetColour() : Colour()));
    // The remaining uniforms keep the previous batch's values, which plain picture shading does
    // not read.
    if (!material)
        return;
    m_shader.Set("secondColour", All(material->GetColour("_SecondaryColor")));
    m_shader.Set("rectangle", material->GetVector("_Rectangle"));
    m_shader.Set("outline", material->GetNumber("_Outline"));
}

}  // namespace Engine
