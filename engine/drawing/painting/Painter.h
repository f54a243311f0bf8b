#pragma once

#include "engine/drawing/painting/CanvasPainter.h"
#include "engine/drawing/painting/Context.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/ScenePainter.h"
#include "engine/drawing/painting/TextureStore.h"

#include <vector>

namespace Engine {

class Runtime;

// Assembles a frame: first the cameras' textures, then the world, then the canvases on top.
class Painter {
public:
    Painter(Runtime& runtime, Window* window);
    ~Painter();

    void ShowFrame();     // in the window
    Picture MakeFrame();  // as pixels
    void PaintTexture(const Camera& camera, const std::vector<const CanvasPicture*>& canvases);
    Picture Read(const RenderTexture& texture);

private:
    // The anti-aliased target of the world, which is then copied to a texture.
    struct Board {
        Board(int width, int height, int samples);
        int width, height;
        bool isUsed = true;  // recently
        GlFramebuffer framebuffer;
        GlRenderbuffer colours, depths;
    };

    void PaintFrame();
    // The canvases in front of this camera's texture, or of the screen if it is null. The bound framebuffer
    // needs a stencil.
    void PaintCanvases(const std::vector<const CanvasPicture*>& canvases, const Camera* camera,
                       const Vector2Int& size);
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
    GlFramebuffer m_copied;  // with whichever texture is being written
    GlTexture m_frame;
    GlRenderbuffer m_masks;
    Vector2Int m_frameSize{0};
    Matrix4 m_lastView{1.0f};
};

}  // namespace Engine
