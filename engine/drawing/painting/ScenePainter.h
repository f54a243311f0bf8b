#pragma once

#include "engine/drawing/Camera.h"
#include "engine/drawing/DebugLines.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/HeightMap.h"
#include "engine/drawing/painting/Lighting.h"
#include "engine/drawing/painting/PictureParts.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/Shader.h"
#include "engine/drawing/painting/SunMap.h"
#include "engine/drawing/painting/SurfacePainter.h"
#include "engine/drawing/painting/SurfaceStore.h"

#include <cstdint>
#include <span>
#include <tuple>
#include <vector>

namespace Engine {

class CanvasPainter;
class Drawing;
class TextureStore;
struct CanvasPicture;

// Draws the world as seen by a camera, to the current framebuffer and viewport.
class ScenePainter {
public:
    ScenePainter(TextureStore& textures, CanvasPainter& canvases, bool simple);

    // If the framebuffer still contains this camera's last picture, only what has changed is redrawn.
    void Paint(const Camera& camera, Drawing& drawing, std::span<const CanvasPicture* const> canvases,
               bool holdsLastPicture = false);
    void Forget() { m_parts.Forget(); }  // call when something else has been drawn to the framebuffer
    void Sweep() { m_surfaceStore.Sweep(); }

private:
    std::vector<Ball> ChangedCanvases(std::span<const CanvasPicture* const> canvases, LayerMask layers);
    void PaintPart(const PixelArea& part, const Camera& camera, Drawing& drawing,
                   std::span<const CanvasPicture* const> canvases);
    void PaintSky(const Camera& camera, const Drawing& drawing);
    void PaintTransparents(std::span<const CanvasPicture* const> canvases);
    void PaintLines(const DebugLines& lines);

    CanvasPainter& m_canvases;
    SurfaceStore m_surfaceStore;
    SurfacePainter m_surfaces;
    Scenery m_scenery;
    SunMap m_sunMap;
    HeightMap m_heightMap;
    Lighting m_lighting;
    PictureParts m_parts;
    struct ShownCanvas {
        std::uint32_t state;  // of its triangles, textures and materials
        Matrix4 place;
        Ball ball;
        bool operator==(const ShownCanvas& other) const {
            return state == other.state && place == other.place;
        }
    };
    std::vector<ShownCanvas> m_shownCanvases;
    std::tuple<Backdrop, Colour, Colour> m_shownBackdrop;
    Shader m_sky, m_line;
    GlVertexArray m_nothing, m_lineAttributes;
    GlBuffer m_linePoints;
};

}  // namespace Engine
