#pragma once

#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/PictureParts.h"
#include "engine/drawing/painting/Shader.h"

namespace Engine {

class Drawing;
class Scenery;
class SurfacePainter;
struct SeenRegion;

// The shadow map: the distance that sunlight travels. Anything farther away is in shadow.
class SunMap {
public:
    explicit SunMap(int size);

    void Paint(const SeenRegion& region, const Vector3& direction, LayerMask layers, const Drawing& drawing,
               Scenery& scenery, SurfacePainter& surfaces);
    // What has changed since the last picture and casts a shadow, also if the camera does not see it.
    const std::vector<Ball>& Changed() const { return m_parts.Changed(); }
    void Give(const Shader& shader, int unit) const;
    void Bind(int unit) const;

private:
    int m_size;
    PictureParts m_parts;
    Shader m_shader;
    GlTexture m_depths;
    GlFramebuffer m_framebuffer;
    Matrix4 m_toMap{1.0f};
    Vector2 m_softness{0.0f};
};

}  // namespace Engine
