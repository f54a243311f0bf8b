/*
 * Owns the window and the painter, and hands them what cameras, canvases, lights and skies
 * provide. Headless there is neither at first: Draw then only ages the debug lines and Paint does
 * nothing, while Capture creates a painter without a window on demand.
 */
#include "engine/drawing/Drawing.h"

#include "engine/canvas/Canvases.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/PictureAssets.h"
#include "engine/drawing/PictureFile.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/Sky.h"
#include "engine/drawing/Window.h"
#include "engine/drawing/painting/Painter.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Engine {

Drawing::Drawing(Runtime& runtime, const std::string& title, const std::string& icon) : m_runtime(runtime) {
    // Comes before the headless check, so pictures can be read without a window too.
    AddPictureReaders(runtime);
    if (runtime.IsHeadless())
        return;
    const Screen& screen = runtime.GetScreen();
    m_window = std::make_unique<Window>(title, screen.Width(), screen.Height());
    // The painter gets a pointer to the window, so the window has to exist first.
    m_painter = std::make_unique<Painter>(runtime, m_window.get());
    FollowWindow();
    if (!icon.empty())
        m_window->SetIcon(PictureFile::Read(runtime.GetResources().FileOf(icon)).Draw(128, 128));
}

// Destroying the window and the painter needs their complete types, which are included here.
Drawing::~Drawing() = default;

void Drawing::Draw() {
    if (m_window)
        m_painter->ShowFrame();
    // After the frame is shown; otherwise lines that last for one frame would be removed unseen.
    m_lines.Age(m_runtime.GetClock().DeltaTime());
}

void Drawing::FollowWindow() {
    if (!m_window)
        return;
    const Vector2Int size = m_window->Size();
    m_runtime.GetScreen().SetDpi(m_window->Dpi());
    m_runtime.GetScreen().SetScale(m_window->Scale());
    m_runtime.GetScreen().Resize(size.x, size.y);
}

Picture Drawing::Capture() {
    return GetPainter().MakeFrame();
}

Painter& Drawing::GetPainter() {
    if (!m_painter)
        m_painter = std::make_unique<Painter>(m_runtime, nullptr);
    return *m_painter;
}

void Drawing::Paint(const Camera& camera) {
    if (m_runtime.IsHeadless() || !camera.Target())
        return;
    // Brings the canvases up to date before their pictures are taken, as this can be called in the
    // middle of a frame.
    m_runtime.GetCanvases().LayOutAll();
    // The constructor always creates a painter unless headless, so it isn't null here.
    m_painter->PaintTexture(camera, m_runtime.GetCanvases().Pictures());
}

Picture Drawing::Read(const RenderTexture& texture) {
    // Without a painter the caller still gets a picture of the right size.
    return m_painter ? m_painter->Read(texture) : Picture(texture.Width(), texture.Height());
}

const Light* Drawing::Sun() const {
    // The first one in the list counts; further suns are ignored here.
    const auto sun = std::ranges::find(m_lights, LightKind::Sun, &Light::Kind);
    return sun == m_lights.end() ? nullptr : *sun;
}

Daylight Drawing::GetDaylight() const {
    return m_skies.empty() ? Daylight() : m_skies.front()->GetLight();
}

// Created on first use and then shared, so a change to it affects everything that uses it.
const Ref<Material>& Drawing::PlainMaterial() {
    if (!m_plainMaterial)
        m_plainMaterial = CreateAsset<Material>();
    return m_plainMaterial;
}

void DebugLines::Age(float seconds) {
    std::erase_if(m_lines, [&](Line& line) {
        line.secondsLeft -= seconds;
        // A line of 0 seconds goes at the first call, even if scaled time stands still. One of 1
        // second lasts three frames of 0.4 seconds: 0.6, 0.2, then below zero.
        return line.secondsLeft <= 0.0f;
    });
}

}  // namespace Engine
