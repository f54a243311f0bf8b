#pragma once

#include "engine/drawing/CanvasPicture.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Shader.h"

namespace Engine {

class TextureStore;

// Draws canvases and their masks on top of the current framebuffer.
class CanvasPainter {
public:
    explicit CanvasPainter(TextureStore& textures);

    // `view` maps the canvas's local space to the framebuffer; `pixelsPerUnit` is the size of a canvas unit
    // there.
    void Paint(const CanvasPicture& canvas, const Matrix4& view, float pixelsPerUnit);

private:
    void PaintBatch(const CanvasPicture& canvas, const CanvasBatch& batch, float pixelsPerUnit);
    void SetMaterial(const Material* material) const;

    TextureStore& m_textures;
    Shader m_shader;
    GlVertexArray m_attributes;
    GlBuffer m_vertices, m_indices;
    int m_masks = 0;  // number of open masks
};

}  // namespace Engine
