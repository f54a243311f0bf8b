/*
 * Paints a camera's picture in two stages: first the sun and height maps that the lighting reads,
 * then the picture itself, limited to the parts that differ from the last one. Paint collects the
 * scenery, gathers changes from things, shadows and canvases, and lets PictureParts turn them into
 * rectangles. PaintPart then draws one rectangle: opaque surfaces, sky, transparent things and
 * canvases, and lines. The steps share m_scenery and the OpenGL state, so their order matters.
 */
#include "engine/drawing/painting/ScenePainter.h"

#include "engine/base/Change.h"
#include "engine/drawing/CanvasPicture.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/Sky.h"
#include "engine/drawing/painting/CanvasPainter.h"
#include "engine/drawing/painting/SceneShaders.h"
#include "engine/drawing/painting/SeenRegion.h"
#include "engine/objects/Transform.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cstddef>

namespace Engine {

// Members are constructed in the order of their declaration, so m_surfaceStore has to be declared
// before m_scenery, which receives it here.
ScenePainter::ScenePainter(TextureStore& textures, CanvasPainter& canvases, bool simple)
    : m_canvases(canvases),
      m_surfaces(textures),
      m_scenery(m_surfaceStore),
      m_sunMap(simple ? 1024 : 2048),
      m_heightMap(256),
      m_lighting(simple),
      m_sky(WholePictureText, SkyText),
      m_line(LineText, OwnColourText) {}

void ScenePainter::Paint(const Camera& camera, Drawing& drawing,
                         std::span<const CanvasPicture* const> canvases, bool holdsLastPicture) {
    // Remembered before the two maps are painted and restored afterwards, so that the picture goes
    // to the target that the caller had bound.
    GLint framebuffer = 0, area[4];
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &framebuffer);
    glGetIntegerv(GL_VIEWPORT, area);
    glEnable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
    glFrontFace(GL_CW);

    const SeenRegion region(camera, drawing);
    const Light* sun = drawing.Sun();
    const bool hasShadows = sun && sun->CastsShadows();
    if (hasShadows)
        m_sunMap.Paint(region, sun->GetTransform().Forward(), camera.Layers(), drawing, m_scenery,
                       m_surfaces);
    m_heightMap.Paint(region, camera.Layers(), drawing, m_scenery, m_surfaces);

    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(area[0], area[1], area[2], area[3]);
    m_lighting.Begin(camera, drawing, hasShadows ? &m_sunMap : nullptr, m_heightMap);
    const View view(camera);
    // Comes after both maps because they are given the same m_scenery. From here on it holds what
    // this camera sees, which Update, PaintAll and PaintTransparents rely on.
    m_scenery.Collect(view, drawing.Renderers());
    std::vector<Ball> others = ChangedCanvases(canvases, view.layers);
    // Evaluated outside the condition below, where a short circuit could skip it and leave the
    // remembered backdrop out of date.
    const bool hasNewBackdrop =
        Change(m_shownBackdrop,
               std::tuple(camera.GetBackdrop(), camera.BackdropColour(), drawing.GetDaylight().above));
    // These changes have no bounds that could be compared, so they force a whole redraw: Forget
    // empties the stored area, which then differs from the viewport.
    if (!holdsLastPicture || hasNewBackdrop || m_lighting.HasChanged() || !drawing.Lines().All().empty())
        m_parts.Forget();

    // A thing also changes the picture where its shadow falls, and around its base, where it blocks the sky.
    const Vector3 light = sun ? sun->GetTransform().Forward() : Vector3(0.0f, -1.0f, 0.0f);
    const auto shadowOf = [&](const Ball& thing) {
        // The way along the light down to the height region.low. From 3 metres above it with light
        // (0.6, -0.8, 0) the way is 3 / 0.8 = 3.75, which moves the centre by (2.25, -3, 0). The
        // lower limit of 0.1 keeps the division finite when the light is almost level.
        const float way = (thing.centre.y - region.low) / std::max(-light.y, 0.1f);
        return Ball{thing.centre + light * way, thing.radius * 1.5f + 0.2f};
    };
    const auto isSeen = [&](const Ball& ball) { return view.Sees(ball.centre, ball.radius); };
    if (hasShadows) {  // even that of a thing beside the picture
        for (const Ball& thing : m_sunMap.Changed()) {
            // The shadow of a thing in view is left out, as Update already adds it through
            // shadowOf.
            if (!isSeen(thing) && isSeen(shadowOf(thing)))
                others.push_back(shadowOf(thing));
        }
    }
    for (const PixelArea& part :
         m_parts.Update(m_scenery, view.matrix, {area[0], area[1], area[0] + area[2], area[1] + area[3]},
                        shadowOf, others))
        PaintPart(part, camera, drawing, canvases);
    glDisable(GL_SCISSOR_TEST);
    // Lines drawn now are in the picture but not in the lists that PictureParts compares, so the
    // next picture has to start afresh to remove them.
    if (!holdsLastPicture || !drawing.Lines().All().empty())
        m_parts.Forget();
}

void ScenePainter::PaintPart(const PixelArea& part, const Camera& camera, Drawing& drawing,
                             std::span<const CanvasPicture* const> canvases) {
    SurfacePainter::UsePart(part);
    const Colour& colour = camera.BackdropColour();
    // Multiplied by alpha, to match the blending with GL_ONE in PaintTransparents.
    glClearColor(colour.r * colour.a, colour.g * colour.a, colour.b * colour.a, colour.a);
    // glClear obeys the depth mask, and PaintTransparents has switched it off for the previous
    // part. Without this line the old depths would remain.
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT |
            (camera.GetBackdrop() == Backdrop::Nothing ? 0 : GL_COLOR_BUFFER_BIT));
    m_surfaces.PaintAll(
        [&](const Scenery::Style& style) -> const Shader& { return m_lighting.ShaderFor(style); }, m_scenery,
        m_parts, part);
    if (camera.GetBackdrop() == Backdrop::Sky)
        PaintSky(camera, drawing);
    PaintTransparents(canvases);
    PaintLines(drawing.Lines());
}

// The bounds of changed canvases in the world, before and after the change.
std::vector<Ball> ScenePainter::ChangedCanvases(std::span<const CanvasPicture* const> canvases,
                                                LayerMask layers) {
    std::vector<ShownCanvas> now;
    for (const CanvasPicture* canvas : canvases) {
        if (!canvas->inWorld || !layers.Has(canvas->layer))
            continue;
        std::uint32_t state = canvas->version;
        // The multiplication makes the order of the batches count, so two batches that swap
        // textures normally give a different state.
        for (const CanvasBatch& batch : canvas->batches)
            state = state * 31 + StateOf(batch.texture.Get()) + StateOf(batch.material.Get());
        float radius = 0.0f;
        for (const CanvasVertex& vertex : canvas->vertices)
            radius = std::max(radius, glm::length(vertex.position));
        // The radius is measured from the canvas's origin, not its middle. With the farthest
        // vertex 5 units away and axes of length 0.1 and 0.2 it is 5 * 0.2 = 1.
        const float scale = std::max(glm::length(canvas->place[0]), glm::length(canvas->place[1]));
        now.push_back({state, canvas->place, {canvas->place[3], radius * scale}});
    }
    std::vector<Ball> changed;
    const auto compare = [&](const std::vector<ShownCanvas>& all, const std::vector<ShownCanvas>& others) {
        for (const ShownCanvas& one : all) {
            if (std::ranges::find(others, one) == others.end())
                changed.push_back(one.ball);
        }
    };
    // Comparing both ways reports a moved canvas twice, at its old place, which must be cleared,
    // and at its new one. A canvas that appeared or vanished is reported once.
    compare(m_shownCanvases, now);
    compare(now, m_shownCanvases);
    m_shownCanvases = std::move(now);
    return changed;
}

void ScenePainter::PaintSky(const Camera& camera, const Drawing& drawing) {
    const Daylight day = drawing.GetDaylight();
    // For a perspective view this is the tangent of half the vertical viewing angle: 90 degrees
    // give 1. Zero gives an orthographic view the same sky direction at every pixel.
    const float slope = camera.IsOrthographic() ? 0.0f : 1.0f / camera.Projection()[1][1];
    m_sky.Use();
    m_sky.Set("toWorld", Matrix4(glm::mat3_cast(camera.GetTransform().Rotation())));
    m_sky.Set("slope", Vector2(slope * camera.Aspect(), slope));
    m_sky.Set("above", Vector3(day.above.r, day.above.g, day.above.b));
    m_sky.Set("horizon", Vector3(day.horizon.r, day.horizon.g, day.horizon.b));
    // The triangle lies at depth 1, the same as the cleared buffer, so GL_LESS would reject it.
    // Surfaces painted before keep their pixels, as they are nearer.
    glDepthFunc(GL_LEQUAL);  // draws at the far plane
    // The triangle's corners run counter-clockwise, which is a back face under the GL_CW set in
    // Paint, so culling would remove it.
    glDisable(GL_CULL_FACE);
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
    // The same rule by which Scenery::Collect sorts its transparents: lower order first, then the
    // farther one first. The merge below works only while both agree.
    const auto isBefore = [](const auto& a, const auto& b) {
        return a.order != b.order ? a.order < b.order : a.distance > b.distance;
    };
    std::stable_sort(standing.begin(), standing.end(), isBefore);

    // Transparent things are still hidden by opaque ones but must not hide each other. The mask
    // stays off until PaintPart or Paint sets it again.
    glDepthMask(GL_FALSE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_POLYGON_OFFSET_FILL);  // keeps signs and markings in front of the surfaces that they lie on
    glPolygonOffset(-1.0f, -2.0f);
    auto next = standing.begin();
    const auto paintCanvas = [&] {
        const CanvasPicture& canvas = *next->canvas;
        // Pixels per unit of the canvas: at 200 pixels per metre and an axis of length 0.01, one
        // unit covers 2 pixels.
        const float pixels =
            view.PixelsPerMetre(Vector3(canvas.place[3])) * glm::length(Vector3(canvas.place[0]));
        m_canvases.Paint(canvas, view.matrix * canvas.place, pixels);
        ++next;
    };
    for (const Scenery::Transparent& thing : m_scenery.Transparents()) {
        // Merges the two sorted lists. A canvas at distance 5 goes between things at 8 and 3 of
        // the same order; on a tie the thing is painted first.
        while (next != standing.end() && isBefore(*next, thing))
            paintCanvas();
        m_surfaces.Paint(m_lighting.ShaderFor(thing.style), thing.style, &thing.instance, 1);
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
    // Lines that things can hide come first, with the depth test, then the others on top without
    // it. The test may stay off afterwards; Paint switches it on again, and with lines present the
    // picture is a single part.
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
        // Normalised, so that a byte of 255 reaches the shader as 1.0.
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Point),
                              reinterpret_cast<const void*>(offsetof(Point, colour)));
        (isHidden ? glEnable : glDisable)(GL_DEPTH_TEST);
        glDrawArrays(GL_LINES, 0, static_cast<GLsizei>(points.size()));
    }
}

}  // namespace Engine
