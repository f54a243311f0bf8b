#pragma once

#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/Shader.h"

#include <cstddef>

namespace Engine {

class TextureStore;

// Draws surfaces with the shader that is set, many of a style at once.
class SurfacePainter {
public:
    explicit SurfacePainter(TextureStore& textures) : m_textures(textures) {}

    void Paint(const Shader& shader, const Scenery::Style& style, const SurfaceInstance* instances,
               std::size_t count);
    void PaintAll(const Shader& shader, const Scenery& scenery);  // that is not transparent

private:
    TextureStore& m_textures;
    GlBuffer m_instances;
};

}  // namespace Engine
