#pragma once

#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/Shader.h"

#include <cstddef>
#include <functional>

namespace Engine {

class PictureParts;
class TextureStore;
struct PixelArea;

// Draws instanced surfaces with the current shader.
class SurfacePainter {
public:
    explicit SurfacePainter(TextureStore& textures) : m_textures(textures) {}

    void Paint(const Shader& shader, const Scenery::Style& style, const SurfaceInstance* instances,
               std::size_t count);
    // Draws the opaque instances in one part of the picture.
    void PaintAll(const std::function<const Shader&(const Scenery::Style&)>& shaderFor,
                  const Scenery& scenery, PictureParts& picture, const PixelArea& part);
    // Restricts drawing and clearing to this area until the scissor test is disabled.
    static void UsePart(const PixelArea& part);

private:
    TextureStore& m_textures;
    GlBuffer m_instances;
};

}  // namespace Engine
