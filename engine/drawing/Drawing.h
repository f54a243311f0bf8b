#pragma once

#include "engine/drawing/DebugLines.h"
#include "engine/drawing/Picture.h"
#include "engine/objects/Ref.h"

#include <memory>
#include <string>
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

// Draws the scenes and canvases. With a window, every frame is shown there. Headless, nothing is drawn and no
// graphics driver is loaded until a picture is requested.
class Drawing {
public:
    // Opens the window. Its icon is a picture in the content; empty: none.
    Drawing(Runtime& runtime, const std::string& title, const std::string& icon);
    ~Drawing();

    void FollowWindow();  // gives the screen its size
    void Draw();          // the current frame

    // What the player sees, at the size of the screen; also works without a display. Call it between two
    // frames, or from a routine that waits for the end of the frame.
    Picture Capture();

    Window* GetWindow() const { return m_window.get(); }  // null when headless
    DebugLines& Lines() { return m_lines; }

    float ShadowDistance() const { return m_shadowDistance; }  // metres from the camera
    void SetShadowDistance(float distance) { m_shadowDistance = distance; }

    // All that are turned on.
    const std::vector<Renderer*>& Renderers() const { return m_renderers; }
    const std::vector<Camera*>& Cameras() const { return m_cameras; }
    const std::vector<Light*>& Lights() const { return m_lights; }
    const Light* Sun() const;              // the first active one; null when there is none
    Daylight GetDaylight() const;          // of the first sky; a sunny afternoon without one
    const Ref<Material>& PlainMaterial();  // used by shapes without a material

private:
    friend class Camera;
    friend class Light;
    friend class Renderer;
    friend class RenderTexture;
    friend class Sky;
    Painter& GetPainter();
    void Paint(const Camera& camera);  // into its texture
    Picture Read(const RenderTexture& texture);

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
