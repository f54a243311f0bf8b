#pragma once

#include "engine/drawing/painting/CanvasPainter.h"
#include "engine/drawing/painting/Context.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/ScenePainter.h"
#include "engine/drawing/painting/TextureStore.h"

#include <vector>

namespace Engine {

class Runtime;

// Puts a frame together: the textures that cameras draw into, the world, and the canvases above it.
class Painter {
public:
    Painter(Runtime& runtime, Window* window);
    ~Painter();

    void ShowFrame();     // on the window
    Picture MakeFrame();  // as pixels
    void PaintTexture(const Camera& camera, const std::vector<const CanvasPicture*>& canvases);
    Picture Read(const RenderTexture& texture);

private:
    // Where the world is painted, with smooth edges, before it goes into a texture.
    struct Board {
        Board(int width, int height, int samples);
        int width, height;
        bool isUsed = true;  // lately
        GlFramebuffer framebuffer;
        GlRenderbuffer colours, depths;
    };

    void PaintFrame();
    void PaintCanvases(const std::vector<const CanvasPicture*>& canvases);
    Board& BoardOf(int width, int height);
    void UseBoard(const Board& board, const Camera& camera, float sharpness = 1.0f) const;
    void Copy(const Board& board, GLuint texture, const Vector2Int& size);
    float SharpnessFor(const Camera& camera);
    Picture ReadPixels(GLuint texture, int width, int height);

    Runtime& m_runtime;
    Context m_context;
    int m_samples;
    TextureStore m_textures;
    CanvasPainter m_canvases;
    ScenePainter m_scenes;
    std::vector<Board> m_boards;
    GlFramebuffer m_copied;  // with whatever texture is in hand
    GlTexture m_frame;
    GlRenderbuffer m_masks;
    Vector2Int m_frameSize{0};
    Matrix4 m_lastView{1.0f};
};

}  // namespace Engine
