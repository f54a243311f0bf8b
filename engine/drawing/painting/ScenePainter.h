#pragma once

#include "engine/drawing/DebugLines.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/Shader.h"
#include "engine/drawing/painting/SurfaceStore.h"

#include <memory>
#include <span>

namespace Engine {

class Camera;
class CanvasPainter;
class Drawing;
class TextureStore;
struct CanvasPicture;
struct Daylight;

// Paints the world as a camera sees it, into the framebuffer and viewport that are set.
class ScenePainter {
public:
    ScenePainter(TextureStore& textures, CanvasPainter& canvases, bool simple);

    void Paint(const Camera& camera, Drawing& drawing, std::span<const CanvasPicture* const> canvases);
    void Sweep() { m_surfaces.Sweep(); }

private:
    // Something that is painted first, from elsewhere, and read while the world is painted.
    struct Map {
        Map(int size, bool ofDepths);
        int size;
        GlTexture texture;
        GlFramebuffer framebuffer;
        Matrix4 toMap{1.0f};
    };
    struct Region {  // of the world that is seen
        std::vector<Vector3> corners;
        float low, high;
    };

    void PaintGrain();
    Region FindRegion(const Camera& camera, const Drawing& drawing) const;
    void PaintSunMap(const Region& region, const Vector3& direction, const Drawing& drawing,
                     LayerMask layers);
    void PaintHeightMap(const Region& region, const Drawing& drawing, LayerMask layers);
    void PaintSky(const Camera& camera, const Daylight& day);
    void SetLights(const Camera& camera, const Drawing& drawing);
    void PaintGroups(const Shader* shader);
    void PaintTransparents(std::span<const CanvasPicture* const> canvases);
    const Shader& LitShader(bool crushed, bool lamps);
    const Shader& ShaderOf(Shading shading) const;
    void PaintLines(const DebugLines& lines);
    void PaintInstances(const Shader& shader, const Scenery::Style& style, const SurfaceInstance* instances,
                        std::size_t count);

    TextureStore& m_textures;
    CanvasPainter& m_canvases;
    SurfaceStore m_surfaces;
    Scenery m_scenery;
    bool m_simple;
    std::unique_ptr<Shader> m_litShaders[2][2];
    const Shader* m_lit = nullptr;
    const Shader* m_crushed = nullptr;
    Shader m_unlit, m_shadow, m_height, m_sky, m_line;
    Map m_sunMap, m_heightMap;
    GlTexture m_grain;
    Vector4 m_heightArea{0.0f};
    Vector3 m_heightRange{0.0f};
    Vector2 m_softness{0.0f};
    bool m_hasShadows = false;
    GlBuffer m_instances;
    GlVertexArray m_nothing, m_lineAttributes;
    GlBuffer m_linePoints;
};

}  // namespace Engine
