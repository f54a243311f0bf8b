#pragma once

#include "engine/drawing/DebugLines.h"
#include "engine/drawing/Picture.h"
#include "engine/objects/Ref.h"

#include <memory>
#include <vector>

namespace Engine {

class Camera;
class Light;
class Material;
class Painter;
class Renderer;
class RenderTexture;
class Runtime;
class Sky;
class Window;
struct Daylight;

// Draws the scenes and canvases. A game with a window shows every frame there; headless nothing is drawn, and
// no driver is touched, until somebody asks for a picture.
class Drawing {
public:
    explicit Drawing(Runtime& runtime);  // opens the window
    ~Drawing();

    void Draw();  // the frame that ends

    // What the player sees, or would see without a display, at the size of the screen. Between two frames, or
    // from a routine that waits for the end of the frame.
    Picture Capture();

    Window* GetWindow() const { return m_window.get(); }  // null: headless
    DebugLines& Lines() { return m_lines; }

    float ShadowDistance() const { return m_shadowDistance; }  // metres from the camera
    void SetShadowDistance(float distance) { m_shadowDistance = distance; }

    // What can be seen at present.
    const std::vector<Renderer*>& Renderers() const { return m_renderers; }
    const std::vector<Camera*>& Cameras() const { return m_cameras; }
    const std::vector<Light*>& Lights() const { return m_lights; }
    const Light* Sun() const;              // the first one that is switched on; null when there is none
    Daylight GetDaylight() const;          // of the first sky; without one a fine afternoon
    const Ref<Material>& PlainMaterial();  // of all shapes that name none

private:
    friend class Camera;
    friend class Light;
    friend class Renderer;
    friend class RenderTexture;
    friend class Sky;
    Painter& GetPainter();
    void Paint(const Camera& camera);  // into its texture
    Picture Read(const RenderTexture& texture);
    void FollowWindow();

    Runtime& m_runtime;
    std::unique_ptr<Window> m_window;
    std::unique_ptr<Painter> m_painter;
    DebugLines m_lines;
    float m_shadowDistance = 120.0f;
    std::vector<Renderer*> m_renderers;
    std::vector<Camera*> m_cameras;
    std::vector<Light*> m_lights;
    std::vector<Sky*> m_skies;
    Ref<Material> m_plainMaterial;
};

}  // namespace Engine
