/*
 * Runs the whole sequence of a frame and owns the context and GL objects that it needs. Cameras
 * with a target come first, since the world may show their textures; the remaining cameras share
 * one board, which is copied to m_frame and then covered with the canvases. ShowFrame stretches
 * that result onto the window, while MakeFrame reads it back. Boards are pooled by size, and
 * m_copied is one framebuffer whose attachment changes with each copy or read, so code that uses
 * it depends on what was attached last.
 */
#include "engine/drawing/painting/Painter.h"

#include "engine/canvas/Canvases.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <iterator>

namespace Engine {
namespace {

int MostSamples() {
    GLint samples = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &samples);
    return std::min(samples, 4);
}

}  // namespace

// The storage is undefined until something clears or paints it. Zero samples gives ordinary
// single-sampled buffers.
Painter::Board::Board(int width, int height, int samples) : width(width), height(height) {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, colours);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colours);
    glBindRenderbuffer(GL_RENDERBUFFER, depths);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH24_STENCIL8, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depths);
}

// The context is declared before the GL members, because their constructors already generate
// names.
Painter::Painter(Runtime& runtime, Window* window)
    : m_runtime(runtime),
      m_context(window),
      m_samples(m_context.IsSlow() ? 0 : MostSamples()),
      m_canvases(m_textures),
      m_scenes(m_textures, m_canvases, m_context.IsSlow()) {}

// The members delete their GL objects after this body, so the context must be current by then;
// being declared before them, it is destroyed after them.
Painter::~Painter() {
    m_context.Use();
}

void Painter::ShowFrame() {
    m_context.Use();
    PaintFrame();
    const Vector2Int size = m_context.GetWindow().Size();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_copied);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, m_frameSize.x, m_frameSize.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT,
                      m_frameSize == size ? GL_NEAREST : GL_LINEAR);
    m_context.Show();
}

Picture Painter::MakeFrame() {
    m_context.Use();
    PaintFrame();
    return ReadPixels(m_frame, m_frameSize.x, m_frameSize.y);
}

void Painter::PaintFrame() {
    const Screen& screen = m_runtime.GetScreen();
    const std::vector<const CanvasPicture*> canvases = m_runtime.GetCanvases().Pictures();
    std::vector<const Camera*> cameras(m_runtime.GetDrawing().Cameras().begin(),
                                       m_runtime.GetDrawing().Cameras().end());
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->Order() < b->Order(); });
    for (const Camera* camera : cameras) {
        if (camera->Target())
            PaintTexture(*camera, canvases);
    }

    const Vector2Int size{std::max(screen.Width(), 1), std::max(screen.Height(), 1)};
    std::erase_if(cameras, [](const Camera* camera) { return camera->Target() != nullptr; });
    // One camera that covers the screen and draws a backdrop replaces every old pixel, which makes
    // the black clear below unnecessary.
    const bool isWhole = cameras.size() == 1 && cameras.front()->Viewport() == Rect{0.0f, 0.0f, 1.0f, 1.0f} &&
                         cameras.front()->GetBackdrop() != Backdrop::Nothing;
    const float sharpness = isWhole && m_context.IsSlow() ? SharpnessFor(*cameras.front()) : 1.0f;
    const Vector2Int boardSize = glm::max(Vector2Int(Vector2(size) * sharpness), Vector2Int(1));
    Board& board = BoardOf(boardSize.x, boardSize.y);
    if (!isWhole) {
        glBindFramebuffer(GL_FRAMEBUFFER, board.framebuffer);
        glClearColor(0.0f, 0.0f, 0.0f, 1.0f);
        glClear(GL_COLOR_BUFFER_BIT);
        m_scenes.Forget();
    }
    for (const Camera* camera : cameras) {
        UseBoard(board, *camera, sharpness);
        m_scenes.Paint(*camera, m_runtime.GetDrawing(), canvases, isWhole && m_context.IsSlow());
    }

    if (m_frameSize != size) {
        m_frameSize = size;
        glBindTexture(GL_TEXTURE_2D, m_frame);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glBindRenderbuffer(GL_RENDERBUFFER, m_masks);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, size.x, size.y);
    }
    // The canvases go onto the full-size frame after the copy, so they stay sharp even when the
    // board is smaller.
    Copy(board, m_frame, size);
    // Canvas masks need a stencil, which the frame's texture lacks. It is detached afterwards
    // because m_copied also serves textures of other sizes.
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, m_masks);
    PaintCanvases(canvases, nullptr, size);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, 0);

    m_textures.Sweep();
    m_scenes.Sweep();
    // A board survives the frame that used it and is deleted after the next one that does not: the
    // first sweep clears its mark, the second finds it clear.
    std::erase_if(m_boards, [](Board& each) { return !std::exchange(each.isUsed, false); });
}

void Painter::PaintCanvases(const std::vector<const CanvasPicture*>& canvases, const Camera* camera,
                            const Vector2Int& size) {
    std::vector<const CanvasPicture*> above;
    std::copy_if(canvases.begin(), canvases.end(), std::back_inserter(above),
                 [&](const CanvasPicture* canvas) { return !canvas->inWorld && canvas->camera == camera; });
    std::stable_sort(above.begin(), above.end(),
                     [](const CanvasPicture* a, const CanvasPicture* b) { return a->order < b->order; });
    const auto width = static_cast<float>(size.x), height = static_cast<float>(size.y);
    const Matrix4 toFrame = glm::ortho(0.0f, width, 0.0f, height, -10000.0f, 10000.0f);
    glViewport(0, 0, size.x, size.y);
    glDisable(GL_DEPTH_TEST);
    glClear(GL_STENCIL_BUFFER_BIT);
    // The first column of `place` is one canvas unit along x, so its length is the number of
    // pixels per unit; a scale of 2 gives 2.
    for (const CanvasPicture* canvas : above)
        m_canvases.Paint(*canvas, toFrame * canvas->place, glm::length(Vector3(canvas->place[0])));
}

// The camera must have a target. Its canvases are painted on the board before the copy, unlike
// those of the screen, so they share its anti-aliasing and its stencil.
void Painter::PaintTexture(const Camera& camera, const std::vector<const CanvasPicture*>& canvases) {
    m_context.Use();
    const RenderTexture& target = *camera.Target();
    if (target.Width() <= 0 || target.Height() <= 0)
        return;
    Board& board = BoardOf(target.Width(), target.Height());
    UseBoard(board, camera);
    m_scenes.Paint(camera, m_runtime.GetDrawing(), canvases);
    PaintCanvases(canvases, &camera, {board.width, board.height});
    Copy(board, m_textures.Find(target), {board.width, board.height});
}

Picture Painter::Read(const RenderTexture& texture) {
    m_context.Use();
    return ReadPixels(m_textures.Find(texture), texture.Width(), texture.Height());
}

// The reference lasts only until the next call, since adding a board can move the others.
Painter::Board& Painter::BoardOf(int width, int height) {
    auto found = std::find_if(m_boards.begin(), m_boards.end(), [&](const Board& board) {
        return board.width == width && board.height == height;
    });
    if (found == m_boards.end())
        found = m_boards.emplace(found, width, height, m_samples);
    found->isUsed = true;
    return *found;
}

// Renders at a lower resolution while the whole picture moves: nobody sees the details then, and the CPU
// keeps up.
float Painter::SharpnessFor(const Camera& camera) {
    // The two matrices are compared column by column, and the largest difference decides. At 0.7,
    // a screen of 1000 by 600 gets a board of 700 by 420.
    const Matrix4 view = camera.Projection() * camera.View(), before = std::exchange(m_lastView, view);
    float farthest = 0.0f;
    for (int column = 0; column < 4; ++column)
        farthest = std::max(farthest, glm::length(view[column] - before[column]));
    return farthest > 0.003f ? 0.7f : 1.0f;
}

void Painter::UseBoard(const Board& board, const Camera& camera, float sharpness) const {
    const Rect whole = camera.PixelArea();
    const Rect area{whole.x * sharpness, whole.y * sharpness, whole.width * sharpness,
                    whole.height * sharpness};
    // Rounding the edges rather than the size lets neighbours meet without a gap: halves of 101
    // pixels meet at 50.5, which becomes 51, giving widths of 51 and 50.
    const auto left = static_cast<GLint>(std::lround(area.x)), low = static_cast<GLint>(std::lround(area.y));
    const auto width = static_cast<GLsizei>(std::lround(area.Right())) - left;
    const auto height = static_cast<GLsizei>(std::lround(area.Top())) - low;
    glBindFramebuffer(GL_FRAMEBUFFER, board.framebuffer);
    glViewport(left, low, width, height);
}

// Leaves the texture's framebuffer bound.
void Painter::Copy(const Board& board, GLuint texture, const Vector2Int& size) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, board.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, m_copied);
    glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    // OpenGL ES 3 cannot scale a multisampled source in a blit. The sizes differ only on a slow
    // context, where m_samples is 0.
    glBlitFramebuffer(0, 0, board.width, board.height, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT,
                      board.width == size.x ? GL_NEAREST : GL_LINEAR);
    glBindFramebuffer(GL_FRAMEBUFFER, m_copied);
}

Picture Painter::ReadPixels(GLuint texture, int width, int height) {
    Picture picture(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, m_copied);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    // Divides alpha out of the colours: 64 at alpha 128 becomes 127. Alpha 0 would divide by zero
    // and 255 changes nothing, so both are skipped; colours above their alpha are capped at 255.
    for (Colour8& pixel : picture.pixels) {
        if (pixel.a == 0 || pixel.a == 255)
            continue;
        const auto bright = [&](std::uint8_t value) {
            return static_cast<std::uint8_t>(std::min(value * 255 / pixel.a, 255));
        };
        pixel = {bright(pixel.r), bright(pixel.g), bright(pixel.b), pixel.a};
    }
    return picture;
}

}  // namespace Engine
