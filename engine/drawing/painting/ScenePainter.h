#pragma once

#include "engine/drawing/DebugLines.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/HeightMap.h"
#include "engine/drawing/painting/Lighting.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/Shader.h"
#include "engine/drawing/painting/SunMap.h"
#include "engine/drawing/painting/SurfacePainter.h"
#include "engine/drawing/painting/SurfaceStore.h"

#include <span>

namespace Engine {

class Camera;
class CanvasPainter;
class Drawing;
class TextureStore;
struct CanvasPicture;

// Paints the world as a camera sees it, into the framebuffer and viewport that are set.
class ScenePainter {
public:
    ScenePainter(TextureStore& textures, CanvasPainter& canvases, bool simple);

    void Paint(const Camera& camera, Drawing& drawing, std::span<const CanvasPicture* const> canvases);
    void Sweep() { m_surfaceStore.Sweep(); }

private:
    void PaintThings();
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
    Shader m_sky, m_line;
    GlVertexArray m_nothing, m_lineAttributes;
    GlBuffer m_linePoints;
};

}  // namespace Engine
