#pragma once

#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/PictureParts.h"
#include "engine/drawing/painting/Shader.h"

namespace Engine {

class Drawing;
class Scenery;
class SurfacePainter;
struct SeenRegion;

// The height of everything as seen from above, at several levels of blur. Places surrounded by taller things
// receive less light from the sky.
class HeightMap {
public:
    explicit HeightMap(int size);

    void Paint(const SeenRegion& region, LayerMask layers, const Drawing& drawing, Scenery& scenery,
               SurfacePainter& surfaces);
    void Give(const Shader& shader, int unit) const;
    void Bind(int unit) const;

private:
    int m_size;
    PictureParts m_parts;
    Shader m_shader;
    GlTexture m_heights;
    GlFramebuffer m_framebuffer;
    Vector4 m_area{0.0f};   // lower left corner, and the inverse of the size
    Vector3 m_range{0.0f};  // lowest point, height range, and metres per pixel
};

}  // namespace Engine
