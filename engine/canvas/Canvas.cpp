/*
 * Keeps a canvas fitted to its screen or texture and reports its changes. Setters store a value
 * and then either mark the shared list in Canvases, or also refit the rectangle and notify the
 * components below. Fitting applies to root canvases outside the world mode; nested ones rely on
 * their root for mode and camera. While turned on, the canvas is listed in Canvases and listens
 * for screen resizes, and turning it off undoes both.
 */
#include "engine/canvas/Canvas.h"

#include "engine/base/Change.h"
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/Canvases.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

namespace Engine {

Canvas::Canvas() : m_content(std::make_unique<CanvasContent>(*this)) {}
Canvas::~Canvas() = default;

Canvas* Canvas::Above() const {
    const SceneObject* parent = GetSceneObject().Parent();
    return parent ? parent->GetAbove<Canvas>() : nullptr;
}

const Canvas& Canvas::Root() const {
    const Canvas* above = Above();
    return above ? above->Root() : *this;
}

void Canvas::SetMode(CanvasMode mode) {
    if (Change(m_mode, mode))
        FieldsChanged();
}

void Canvas::SetCamera(Camera* camera) {
    if (Change(m_camera, Ref<Camera>(camera)))
        FieldsChanged();
}

// The root decides, so a nested canvas gives the same answer as the one it belongs to. A camera
// without a target texture counts as none.
Camera* Canvas::TextureCamera() const {
    const Canvas& root = Root();
    return root.m_mode == CanvasMode::Camera && root.m_camera && root.m_camera->Target() ? root.m_camera.Get()
                                                                                         : nullptr;
}

void Canvas::SetOrder(int order) {
    // The order affects only sorting, so the components below need no notice.
    if (Change(m_order, order))
        Current().GetCanvases().TreeChanged();
}

void Canvas::SetOwnOrder(bool own) {
    if (Change(m_hasOwnOrder, own))
        Current().GetCanvases().TreeChanged();
}

void Canvas::SetScaleFactor(float factor) {
    // FitScreen divides by the factor, so zero and negative values are ignored.
    if (factor == m_scaleFactor || factor <= 0.0f)
        return;
    m_scaleFactor = factor;
    FitScreen();
    TellChanged();
}

void Canvas::SetPixelsPerUnit(float pixels) {
    if (Change(m_pixelsPerUnit, pixels))
        TellChanged();
}

// A screen canvas has the size of the screen, and its units follow from the scaler.
void Canvas::FitScreen() {
    auto* rect = dynamic_cast<RectTransform*>(&GetTransform());
    if (!rect || m_mode == CanvasMode::World || !IsRoot())
        return;
    const Screen& screen = Current().GetScreen();
    const Camera* camera = TextureCamera();
    const Vector2 size = camera ? camera->PixelArea().Size() : Vector2(screen.Width(), screen.Height());
    rect->SetAnchors(Vector2(0.0f), Vector2(0.0f));
    rect->SetPivot(Vector2(0.5f));
    // Anchored at the lower left with its pivot in the middle, the rectangle covers the screen. At
    // 1080 x 1920 pixels and factor 2, it sits at (540, 960) and measures 540 x 960 units, which
    // the scale turns back into the full pixel size.
    rect->SetAnchoredPosition(size / 2.0f);
    rect->SetLocalScale(Vector3(m_scaleFactor));
    rect->SetSizeDelta(size / m_scaleFactor);
}

std::optional<Vector2> Canvas::PointOn(const RectTransform& rect, const Vector2& screenPoint) const {
    // Outside the world mode, world units are pixels, so the screen point already is a world
    // position.
    if (!IsInWorld())
        return Vector2(rect.ToLocal(Vector3(screenPoint, 0.0f)));
    const Camera* camera = Root().m_camera ? Root().m_camera.Get() : Camera::Main();
    if (!camera)
        return std::nullopt;
    const Ray ray = camera->ScreenPointToRay(screenPoint);
    const Vector3 facing = rect.Forward();
    const float towards = glm::dot(ray.direction, facing);
    const float distance = glm::dot(rect.Position() - ray.origin, facing) / towards;
    // A ray parallel to the plane has towards == 0, and the quotient above is then infinite or not
    // a number, so it must not be used. A negative distance puts the plane behind the ray's
    // origin.
    if (towards == 0.0f || distance < 0.0f)
        return std::nullopt;
    return Vector2(rect.ToLocal(ray.At(distance)));
}

void Canvas::TellChanged() {
    Current().GetCanvases().TreeChanged();
    for (Component* component : GetSceneObject().AllBelow<Component>(true))
        component->CanvasChanged();
}

void Canvas::TurnedOn() {
    Current().GetCanvases().Add(*this);
    Current().GetScreen().Resized.Add(this, &Canvas::FitScreen);
    // Fits before telling, so that the components notified already find the new size.
    FitScreen();
    TellChanged();
}

void Canvas::TurnedOff() {
    Current().GetCanvases().Remove(*this);
    Current().GetScreen().Resized.Remove(this, &Canvas::FitScreen);
    TellChanged();
}

void Canvas::ParentChanged() {
    if (IsRunning())
        TellChanged();
}

void Canvas::FieldsChanged() {
    // Changes made before the canvas runs need no work here, because TurnedOn fits and tells
    // anyway.
    if (!IsRunning())
        return;
    FitScreen();
    TellChanged();
}

}  // namespace Engine
