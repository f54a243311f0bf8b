#include "engine/drawing/painting/SunMap.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/painting/SceneShaders.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/SeenRegion.h"
#include "engine/drawing/painting/SurfacePainter.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include <cmath>

namespace Engine {
namespace {

constexpr float Reach = 80.0f;  // towards the sun, for things outside the picture that cast a shadow into it
constexpr float DepthStep = 8.0f;
constexpr float SmallestShadow = 0.12f;
constexpr float Blur = 2.6f;       // of shadow edges, in pixels of the map
constexpr float MostBlur = 0.12f;  // in metres

}  // namespace

SunMap::SunMap(int size) : m_size(size), m_shader(SurfaceText, NothingText) {
    glBindTexture(GL_TEXTURE_2D, m_depths);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, size, size);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, m_depths, 0);
    const GLenum none = GL_NONE;
    glDrawBuffers(1, &none);
}

void SunMap::Paint(const SeenRegion& region, const Vector3& direction, LayerMask layers,
                   const Drawing& drawing, Scenery& scenery, SurfacePainter& surfaces) {
    const glm::mat3 turn = glm::mat3_cast(glm::conjugate(LookAlong(direction)));
    Vector3 low = turn * region.corners.front(), high = low;
    for (const Vector3& corner : region.corners) {
        low = glm::min(low, turn * corner);
        high = glm::max(high, turn * corner);
    }
    // The map's pixels must keep their position in the world while the camera moves, or shadow edges would
    // flicker. So its size changes in steps, and it moves by many whole pixels at once: only then is all of
    // it drawn anew.
    Vector2 pixel;
    for (int axis = 0; axis < 2; ++axis) {
        const float seen = (high[axis] - low[axis] + 0.5f) * MapMoves / (MapMoves - 1.0f);
        const float size = std::exp2(std::ceil(std::log2(seen) * 8.0f) / 8.0f);
        pixel[axis] = size / static_cast<float>(m_size - 1);
        const float move = pixel[axis] * static_cast<float>(m_size) / MapMoves;
        low[axis] = std::floor(low[axis] / move) * move;
        high[axis] = low[axis] + pixel[axis] * static_cast<float>(m_size);
    }
    low.z = std::floor(low.z / DepthStep) * DepthStep;
    high.z = std::ceil(high.z / DepthStep) * DepthStep;
    const Matrix4 matrix =
        glm::orthoLH_NO(low.x, high.x, low.y, high.y, low.z - Reach, high.z + 1.0f) * Matrix4(turn);
    m_toMap = glm::scale(glm::translate(Matrix4(1.0f), Vector3(0.5f)), Vector3(0.5f)) * matrix;
    m_softness = glm::min(pixel * Blur, MostBlur) / (Vector2(high) - Vector2(low));

    scenery.CollectShades(View(matrix, layers), drawing.Renderers(), SmallestShadow);
    const std::vector<PixelArea> changed = m_parts.Update(scenery, matrix, {0, 0, m_size, m_size});
    if (changed.empty())
        return;
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glViewport(0, 0, m_size, m_size);
    // Renders back faces, so that lit faces do not shadow themselves. They are moved slightly towards the
    // sun, or light would leak in at the base of things on the ground.
    glCullFace(GL_FRONT);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(-0.8f, -1.0f);
    m_shader.Use();
    m_shader.Set("view", matrix);
    for (const PixelArea& part : changed) {
        SurfacePainter::UsePart(part);
        glClear(GL_DEPTH_BUFFER_BIT);
        surfaces.PaintAll([&](const auto&) -> const Shader& { return m_shader; }, scenery, m_parts, part);
    }
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_POLYGON_OFFSET_FILL);
    glCullFace(GL_BACK);
}

void SunMap::Give(const Shader& shader, int unit) const {
    shader.Set("sunMap", unit);
    shader.Set("toSunMap", m_toMap);
    shader.Set("normalsToSunMap", glm::transpose(glm::inverse(m_toMap)));
    shader.Set("softness", m_softness);
}

void SunMap::Bind(int unit) const {
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, m_depths);
}

}  // namespace Engine
