/*
 * Renders the scene from straight above into a one-channel texture of heights and gives it to the
 * surface shaders. Paint places the map around the seen region, asks which parts of it have
 * changed and redraws only those, then rebuilds the smaller mipmap levels that serve as blur. Give
 * and Bind pass on the texture and the placement computed by the last Paint, so Paint comes first.
 */
#include "engine/drawing/painting/HeightMap.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/painting/SceneShaders.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/SeenRegion.h"
#include "engine/drawing/painting/SurfacePainter.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_clip_space.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Tallest = 8.0f;  // higher things do not darken the ground
constexpr float SmallestDarkening = 0.3f;
constexpr float Margin = 2.0f;
constexpr int Blurs = 5;

}  // namespace

HeightMap::HeightMap(int size) : m_size(size), m_shader(SurfaceText, HeightText) {
    glBindTexture(GL_TEXTURE_2D, m_heights);
    // Level 0 is painted and the four others are filled by glGenerateMipmap, each at half the
    // size: 256 gives 128, 64, 32 and 16.
    glTexStorage2D(GL_TEXTURE_2D, Blurs, GL_R8, size, size);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_heights, 0);
}

void HeightMap::Paint(const SeenRegion& region, LayerMask layers, const Drawing& drawing, Scenery& scenery,
                      SurfacePainter& surfaces) {
    Vector2 low{region.corners.front().x, region.corners.front().z}, high = low;
    for (const Vector3& corner : region.corners) {
        low = glm::min(low, Vector2(corner.x, corner.z));
        high = glm::max(high, Vector2(corner.x, corner.z));
    }
    // Pixels stay aligned with the world and the map moves in large steps, like the shadow map.
    const float widest =
        (std::max(high.x - low.x, high.y - low.y) + 2.0f * Margin) * MapMoves / (MapMoves - 1.0f);
    // Rounding the width up to a quarter power of two keeps the pixel size constant while the
    // region changes slightly: a widest of 50 becomes 2^5.75, about 53.8. The factor above leaves
    // one move to spare, since flooring `low` below can shift the map by almost that much.
    const float pixel =
        std::exp2(std::ceil(std::log2(widest) * 4.0f) / 4.0f) / static_cast<float>(m_size - 1);
    const float move = pixel * static_cast<float>(m_size) / MapMoves;
    low = glm::floor((low - Margin) / move) * move;
    high = low + pixel * static_cast<float>(m_size);
    m_area = {low, Vector2(1.0f) / (high - low)};
    m_range = {region.low, Tallest, pixel};

    // Turns world (x, y, z) into (x, z, -y), so that looking down becomes looking forward. With
    // region.low at 10, the box reaches from height 18 at the near plane to 9 at the far one.
    const Matrix4 fromAbove{{1, 0, 0, 0}, {0, 0, -1, 0}, {0, 1, 0, 0}, {0, 0, 0, 1}};
    const Matrix4 matrix =
        glm::orthoLH_NO(low.x, high.x, low.y, high.y, -region.low - Tallest, -region.low + 1.0f) * fromAbove;
    scenery.CollectShades(View(matrix, layers), drawing.Renderers(), SmallestDarkening);
    const std::vector<PixelArea> changed = m_parts.Update(scenery, matrix, {0, 0, m_size, m_size});
    if (changed.empty())
        return;
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glViewport(0, 0, m_size, m_size);
    glClearColor(0.0f, 0.0f, 0.0f, 0.0f);
    glEnable(GL_BLEND);
    glBlendEquation(GL_MAX);  // keeps the highest
    // GL_MAX makes the drawing order irrelevant, so no depth test is needed.
    glDisable(GL_DEPTH_TEST);
    m_shader.Use();
    m_shader.Set("view", matrix);
    m_shader.Set("heightRange", Vector2(m_range));
    for (const PixelArea& part : changed) {
        SurfacePainter::UsePart(part);
        glClear(GL_COLOR_BUFFER_BIT);
        surfaces.PaintAll([&](const auto&) -> const Shader& { return m_shader; }, scenery, m_parts, part);
    }
    glDisable(GL_SCISSOR_TEST);
    glBlendEquation(GL_FUNC_ADD);
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, m_heights);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void HeightMap::Give(const Shader& shader, int unit) const {
    shader.Set("heightMap", unit);
    shader.Set("heightArea", m_area);
    shader.Set("heightRange", m_range);
}

void HeightMap::Bind(int unit) const {
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, m_heights);
}

}  // namespace Engine
