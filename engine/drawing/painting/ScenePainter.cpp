#include "engine/drawing/painting/ScenePainter.h"

#include "engine/drawing/Camera.h"
#include "engine/drawing/CanvasPicture.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/Sky.h"
#include "engine/drawing/painting/CanvasPainter.h"
#include "engine/drawing/painting/SceneShaders.h"
#include "engine/drawing/painting/TextureStore.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"

#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <random>

namespace Engine {
namespace {

constexpr float TallestShade = 8.0f;  // what hangs higher does not darken the ground
constexpr float SunReach = 80.0f;     // towards the sun, for what throws its shadow into the picture
constexpr float ShadowBlur = 0.11f;   // metres
constexpr std::size_t MostLamps = 8;

Vector3 Linear(const Colour& colour) {
    return glm::pow(Vector3(colour.r, colour.g, colour.b), Vector3(2.2f));
}

Daylight DaylightOf(const Drawing& drawing) {
    return drawing.Skies().empty() ? Daylight() : drawing.Skies().front()->GetLight();
}

// A map's corners at 0 and 1.
Matrix4 ToShares(const Matrix4& matrix) {
    return glm::scale(glm::translate(Matrix4(1.0f), Vector3(0.5f)), Vector3(0.5f)) * matrix;
}

}  // namespace

ScenePainter::Map::Map(int size, bool ofDepths) : size(size) {
    glBindTexture(GL_TEXTURE_2D, texture);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    if (ofDepths) {
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, size, size);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
        const GLenum none = GL_NONE;
        glDrawBuffers(1, &none);
    } else {
        glTexStorage2D(GL_TEXTURE_2D, 6, GL_R8, size, size);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
}

ScenePainter::ScenePainter(TextureStore& textures, CanvasPainter& canvases, bool simple)
    : m_textures(textures),
      m_canvases(canvases),
      m_scenery(m_surfaces),
      m_simple(simple),
      m_unlit(SurfaceText, UnlitText),
      m_shadow(SurfaceText, NothingText),
      m_height(SurfaceText, HeightText),
      m_sky(WholePictureText, SkyText),
      m_line(LineText, OwnColourText),
      m_sunMap(simple ? 1024 : 2048, true),
      m_heightMap(256, false) {
    PaintGrain();
}

// Soft spots of every size, which repeat without a seam.
void ScenePainter::PaintGrain() {
    constexpr int Size = 128;
    std::vector<float> spots(Size * Size, 0.0f);
    std::minstd_rand chance(7);
    for (int cells = 4; cells <= 32; cells *= 2) {
        std::vector<float> corners(cells * cells);
        for (float& corner : corners)
            corner = static_cast<float>(chance() % 1000) / 999.0f;
        for (int pixel = 0; pixel < Size * Size; ++pixel) {
            const float x = static_cast<float>(pixel % Size * cells) / Size,
                        y = static_cast<float>(pixel / Size * cells) / Size;
            const auto at = [&](int column, int row) {
                return corners[row % cells * cells + column % cells];
            };
            const int column = static_cast<int>(x), row = static_cast<int>(y);
            const float across = glm::smoothstep(0.0f, 1.0f, x - std::floor(x));
            const float up = glm::smoothstep(0.0f, 1.0f, y - std::floor(y));
            spots[pixel] += glm::mix(glm::mix(at(column, row), at(column + 1, row), across),
                                     glm::mix(at(column, row + 1), at(column + 1, row + 1), across), up) /
                            4.0f;
        }
    }
    std::vector<std::uint8_t> pixels;
    for (const float spot : spots)
        pixels.push_back(static_cast<std::uint8_t>(spot * 255.0f));
    glBindTexture(GL_TEXTURE_2D, m_grain);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Size, Size, 0, GL_RED, GL_UNSIGNED_BYTE, pixels.data());
    glGenerateMipmap(GL_TEXTURE_2D);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
}

void ScenePainter::Paint(const Camera& camera, Drawing& drawing,
                         std::span<const CanvasPicture* const> canvases) {
    GLint framebuffer = 0, area[4];
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &framebuffer);
    glGetIntegerv(GL_VIEWPORT, area);

    glEnable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
    glFrontFace(GL_CW);
    const Region region = FindRegion(camera, drawing);
    m_hasShadows = false;
    for (const Light* light : drawing.Lights()) {
        if (light->Kind() != LightKind::Sun)
            continue;
        if (light->CastsShadows())
            PaintSunMap(region, light->Place().Forward(), drawing, camera.Layers());
        break;
    }
    PaintHeightMap(region, drawing, camera.Layers());

    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(area[0], area[1], area[2], area[3]);
    m_scenery.Collect(View(camera), drawing.Renderers(), false);
    SetLights(camera, drawing);
    PaintGroups(nullptr);
    if (camera.GetBackdrop() == Backdrop::Sky)
        PaintSky(camera, DaylightOf(drawing));
    PaintTransparents(canvases);
    PaintLines(drawing.Lines());
}

// The part of the space between the lowest and the highest thing that the camera sees, as far as shadows
// reach.
ScenePainter::Region ScenePainter::FindRegion(const Camera& camera, const Drawing& drawing) const {
    const View view(camera);
    Region region{{}, 0.0f, 0.0f};
    bool isFirst = true;
    for (const Renderer* renderer : drawing.Renderers()) {
        const Bounds bounds = renderer->WorldBounds();
        if (!view.Sees(bounds.centre, glm::length(bounds.extents)))
            continue;
        region.low = isFirst ? bounds.Low().y : std::min(region.low, bounds.Low().y);
        region.high = isFirst ? bounds.High().y : std::max(region.high, bounds.High().y);
        isFirst = false;
    }

    Vector3 corners[8];
    const float far = std::min(camera.Far(), drawing.ShadowDistance());
    for (int corner = 0; corner < 8; ++corner)
        corners[corner] = camera.ViewportToWorld(
            {corner & 1, corner >> 1 & 1, corner & 4 ? far : std::min(camera.Near(), far)});
    for (int from = 0; from < 8; ++from) {
        for (const int bit : {1, 2, 4}) {
            if (from & bit)
                continue;
            Vector3 a = corners[from], b = corners[from | bit];
            if (a.y > b.y)
                std::swap(a, b);
            if (b.y < region.low || a.y > region.high)
                continue;
            const float rise = std::max(b.y - a.y, 1e-6f);
            region.corners.push_back(glm::mix(a, b, std::clamp((region.low - a.y) / rise, 0.0f, 1.0f)));
            region.corners.push_back(glm::mix(a, b, std::clamp((region.high - a.y) / rise, 0.0f, 1.0f)));
        }
    }
    if (region.corners.empty())
        region.corners.push_back(camera.Place().Position());
    return region;
}

void ScenePainter::PaintSunMap(const Region& region, const Vector3& direction, const Drawing& drawing,
                               LayerMask layers) {
    const glm::mat3 turn = glm::mat3_cast(glm::conjugate(LookAlong(direction)));
    Vector3 low = turn * region.corners.front(), high = low;
    for (const Vector3& corner : region.corners) {
        low = glm::min(low, turn * corner);
        high = glm::max(high, turn * corner);
    }
    // The map's pixels stay where they are in the world while the camera moves, or the shadows' edges would
    // swim. So it grows in steps, and begins at a whole pixel.
    Vector2 pixel;
    for (int axis = 0; axis < 2; ++axis) {
        const float size = std::exp2(std::ceil(std::log2(high[axis] - low[axis] + 0.5f) * 8.0f) / 8.0f);
        pixel[axis] = size / static_cast<float>(m_sunMap.size - 1);
        low[axis] = std::floor(low[axis] / pixel[axis]) * pixel[axis];
        high[axis] = low[axis] + pixel[axis] * static_cast<float>(m_sunMap.size);
    }
    const Matrix4 matrix =
        glm::orthoLH_NO(low.x, high.x, low.y, high.y, low.z - SunReach, high.z + 1.0f) * Matrix4(turn);
    m_sunMap.toMap = ToShares(matrix);
    m_softness = glm::max(Vector2(ShadowBlur), pixel * 1.5f) / (Vector2(high) - Vector2(low));
    m_hasShadows = true;

    glBindFramebuffer(GL_FRAMEBUFFER, m_sunMap.framebuffer);
    glViewport(0, 0, m_sunMap.size, m_sunMap.size);
    glClear(GL_DEPTH_BUFFER_BIT);
    // The far sides throw the shadow, so that no lit side lies in its own. They are drawn a little nearer to
    // the sun, or light would leak in below what stands on the ground.
    glCullFace(GL_FRONT);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(-0.8f, -1.0f);
    m_scenery.Collect(View(matrix, layers), drawing.Renderers(), true);
    m_shadow.Use();
    m_shadow.Set("view", matrix);
    PaintGroups(&m_shadow);
    glDisable(GL_POLYGON_OFFSET_FILL);
    glCullFace(GL_BACK);
}

void ScenePainter::PaintHeightMap(const Region& region, const Drawing& drawing, LayerMask layers) {
    Vector2 low{region.corners.front().x, region.corners.front().z}, high = low;
    for (const Vector3& corner : region.corners) {
        low = glm::min(low, Vector2(corner.x, corner.z));
        high = glm::max(high, Vector2(corner.x, corner.z));
    }
    const auto pixels = static_cast<float>(m_heightMap.size);
    const float size =
        std::exp2(std::ceil(std::log2(std::max(high.x - low.x, high.y - low.y) + 4.0f) * 4.0f) / 4.0f);
    const float pixel = size / (pixels - 1.0f);
    low = glm::floor((low - 2.0f) / pixel) * pixel;
    high = low + pixel * pixels;
    m_heightArea = {low, Vector2(1.0f) / (high - low)};
    m_heightRange = {region.low, TallestShade, pixel};

    // From straight above, so that z is up in the map.
    const Matrix4 fromAbove{{1, 0, 0, 0}, {0, 0, -1, 0}, {0, 1, 0, 0}, {0, 0, 0, 1}};
    const Matrix4 matrix =
        glm::orthoLH_NO(low.x, high.x, low.y, high.y, -region.low - TallestShade, -region.low + 1.0f) *
        fromAbove;
    glBindFramebuffer(GL_FRAMEBUFFER, m_heightMap.framebuffer);
    glViewport(0, 0, m_heightMap.size, m_heightMap.size);
    glClearColor(0.0f, 0.0f, 0.0f, 0.0f);
    glClear(GL_COLOR_BUFFER_BIT);
    // Without a depth buffer the highest one counts by itself.
    glEnable(GL_BLEND);
    glBlendEquation(GL_MAX);
    glDisable(GL_DEPTH_TEST);
    m_scenery.Collect(View(matrix, layers), drawing.Renderers(), true);
    m_height.Use();
    m_height.Set("view", matrix);
    m_height.Set("heightRange", Vector2(m_heightRange));
    PaintGroups(&m_height);
    glBlendEquation(GL_FUNC_ADD);
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
    glBindTexture(GL_TEXTURE_2D, m_heightMap.texture);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void ScenePainter::SetLights(const Camera& camera, const Drawing& drawing) {
    const Daylight day = DaylightOf(drawing);
    Vector3 toSun{0.0f, 1.0f, 0.0f}, sunColour{0.0f};
    std::vector<Vector4> lamps, lampColours;
    for (const Light* light : drawing.Lights()) {
        const Vector3 colour = Linear(light->GetColour()) * light->Strength();
        if (light->Kind() == LightKind::Lamp && lamps.size() < MostLamps) {
            lamps.emplace_back(light->Place().Position(), light->Range());
            lampColours.emplace_back(colour, 1.0f);
        } else if (light->Kind() == LightKind::Sun && sunColour == Vector3(0.0f)) {
            toSun = -light->Place().Forward();
            sunColour = colour;
        }
    }

    m_lit = &LitShader(false, !lamps.empty());
    m_crushed = &LitShader(true, !lamps.empty());
    for (const Shader* shader : {m_lit, m_crushed}) {
        shader->Use();
        shader->Set("view", m_scenery.GetView().matrix);
        shader->Set("eye", camera.Place().Position());
        shader->Set("backwards", camera.IsOrthographic() ? -camera.Place().Forward() : Vector3(0.0f));
        // Most of the sky's light comes from its wide, pale lower part.
        shader->Set("skyColour",
                    glm::mix(Linear(day.above), Linear(day.horizon), 0.6f) * 0.62f * day.strength);
        shader->Set("groundColour", Linear(day.ground) * 0.75f * day.strength);
        shader->Set("hazeColour", Linear(day.horizon));
        shader->Set("haze", Vector2(day.hazeBegins, day.hazeEnds));
        shader->Set("toSun", toSun);
        shader->Set("sunColour", sunColour);
        shader->Set("lampCount", static_cast<int>(lamps.size()));
        if (!lamps.empty()) {
            shader->Set("lamps", lamps.data(), static_cast<int>(lamps.size()));
            shader->Set("lampColours", lampColours.data(), static_cast<int>(lamps.size()));
        }
        shader->Set("hasShadows", m_hasShadows);
        shader->Set("toSunMap", m_sunMap.toMap);
        shader->Set("softness", m_softness);
        shader->Set("heightArea", m_heightArea);
        shader->Set("heightRange", m_heightRange);
        shader->Set("sunMap", 1);
        shader->Set("heightMap", 2);
        shader->Set("grain", 3);
    }
    m_unlit.Use();
    m_unlit.Set("view", m_scenery.GetView().matrix);
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, m_sunMap.texture);
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, m_heightMap.texture);
    glActiveTexture(GL_TEXTURE3);
    glBindTexture(GL_TEXTURE_2D, m_grain);
}

const Shader& ScenePainter::ShaderOf(Shading shading) const {
    return shading == Shading::Lit ? *m_lit : shading == Shading::Crushed ? *m_crushed : m_unlit;
}

// Whoever has no lamps does not pay for them.
const Shader& ScenePainter::LitShader(bool crushed, bool lamps) {
    std::unique_ptr<Shader>& shader = m_litShaders[crushed][lamps];
    if (!shader) {
        const std::string settings =
            fmt::format("#define TAPS {}\n{}{}", m_simple ? 2 : 4, crushed ? "#define CRUSHED\n" : "",
                        lamps ? "#define LAMPS\n" : "");
        shader = std::make_unique<Shader>(SurfaceText, LightText, settings);
    }
    return *shader;
}

// With one shader for all, or with each one's own.
void ScenePainter::PaintGroups(const Shader* shader) {
    for (const Scenery::Group& group : m_scenery.Groups()) {
        if (!group.instances.empty())
            PaintInstances(shader ? *shader : ShaderOf(group.style.shading), group.style,
                           group.instances.data(), group.instances.size());
    }
}

void ScenePainter::PaintInstances(const Shader& shader, const Scenery::Style& style,
                                  const SurfaceInstance* instances, std::size_t count) {
    shader.Use();
    shader.Set("ownNormals", style.ownNormals);
    m_textures.Bind(0, style.texture, 256.0f);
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

void ScenePainter::PaintSky(const Camera& camera, const Daylight& day) {
    glDepthFunc(GL_LEQUAL);
    m_sky.Use();
    m_sky.Set("toWorld", Matrix4(glm::mat3_cast(camera.Place().Rotation())));
    const float slope = camera.IsOrthographic() ? 0.0f : 1.0f / camera.Projection()[1][1];
    m_sky.Set("slope", Vector2(slope * camera.Aspect(), slope));
    m_sky.Set("above", Vector3(day.above.r, day.above.g, day.above.b));
    m_sky.Set("horizon", Vector3(day.horizon.r, day.horizon.g, day.horizon.b));
    glBindVertexArray(m_nothing);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    glDepthFunc(GL_LESS);
}

void ScenePainter::PaintTransparents(std::span<const CanvasPicture* const> canvases) {
    const View& view = m_scenery.GetView();
    struct Standing {
        int order;
        float distance;
        const CanvasPicture* canvas;
    };
    std::vector<Standing> standing;
    for (const CanvasPicture* canvas : canvases) {
        if (canvas->inWorld && view.layers.Has(canvas->layer))
            standing.push_back({canvas->order, view.Distance(Vector3(canvas->place[3])), canvas});
    }
    const auto isBefore = [](const auto& a, const auto& b) {
        return a.order != b.order ? a.order < b.order : a.distance > b.distance;
    };
    std::stable_sort(standing.begin(), standing.end(), isBefore);

    glDepthMask(GL_FALSE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_POLYGON_OFFSET_FILL);  // signs and marks lie on what they belong to
    glPolygonOffset(-1.0f, -2.0f);
    auto next = standing.begin();
    const auto paintCanvas = [&] {
        const CanvasPicture& canvas = *next->canvas;
        const float pixels =
            view.PixelsPerMetre(Vector3(canvas.place[3])) * glm::length(Vector3(canvas.place[0]));
        m_canvases.Paint(canvas, view.matrix * canvas.place, pixels);
        ++next;
    };
    for (const Scenery::Transparent& thing : m_scenery.Transparents()) {
        while (next != standing.end() && isBefore(*next, thing))
            paintCanvas();
        PaintInstances(ShaderOf(thing.style.shading), thing.style, &thing.instance, 1);
    }
    while (next != standing.end())
        paintCanvas();
    glDisable(GL_POLYGON_OFFSET_FILL);
    glDisable(GL_BLEND);
}

void ScenePainter::PaintLines(const DebugLines& lines) {
    struct Point {
        Vector3 place;
        Colour8 colour;
    };
    glBindVertexArray(m_lineAttributes);
    glBindBuffer(GL_ARRAY_BUFFER, m_linePoints);
    m_line.Use();
    m_line.Set("view", m_scenery.GetView().matrix);
    for (const bool isHidden : {true, false}) {
        std::vector<Point> points;
        for (const DebugLines::Line& line : lines.All()) {
            if (line.hidden == isHidden)
                points.insert(points.end(), {{line.from, line.colour}, {line.to, line.colour}});
        }
        if (points.empty())
            continue;
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(points.size() * sizeof(Point)), points.data(),
                     GL_STREAM_DRAW);
        glEnableVertexAttribArray(0);
        glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Point), nullptr);
        glEnableVertexAttribArray(1);
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Point),
                              reinterpret_cast<const void*>(offsetof(Point, colour)));
        (isHidden ? glEnable : glDisable)(GL_DEPTH_TEST);
        glDrawArrays(GL_LINES, 0, static_cast<GLsizei>(points.size()));
    }
}

}  // namespace Engine
