#pragma once

#include "engine/drawing/CanvasPicture.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Shader.h"

namespace Engine {

class TextureStore;

// Paints canvases, with their masks, over what is in the framebuffer.
class CanvasPainter {
public:
    explicit CanvasPainter(TextureStore& textures);

    // By the way from the canvas's own space to the framebuffer, where one of its units covers so many
    // pixels.
    void Paint(const CanvasPicture& canvas, const Matrix4& view, float pixelsPerUnit);

private:
    void PaintBatch(const CanvasPicture& canvas, const CanvasBatch& batch, float pixelsPerUnit);
    void SetMaterial(const Material* material) const;

    TextureStore& m_textures;
    Shader m_shader;
    GlVertexArray m_attributes;
    GlBuffer m_vertices, m_indices;
    int m_masks = 0;  // that have begun
};

}  // namespace Engine
