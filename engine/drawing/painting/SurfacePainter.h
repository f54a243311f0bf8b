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

// Draws surfaces with the shader that is set, many of a style at once.
class SurfacePainter {
public:
    explicit SurfacePainter(TextureStore& textures) : m_textures(textures) {}

    void Paint(const Shader& shader, const Scenery::Style& style, const SurfaceInstance* instances,
               std::size_t count);
    // What is not transparent in a part of the picture.
    void PaintAll(const std::function<const Shader&(const Scenery::Style&)>& shaderFor,
                  const Scenery& scenery, PictureParts& picture, const PixelArea& part);
    // From now on nothing is drawn or cleared outside it, until the scissor test is switched off.
    static void UsePart(const PixelArea& part);

private:
    TextureStore& m_textures;
    GlBuffer m_instances;
};

}  // namespace Engine
