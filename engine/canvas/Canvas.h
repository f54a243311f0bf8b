#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Camera.h"

#include <memory>

namespace Engine {

class CanvasContent;

// One for a camera lies over the screen too, since there is one screen.
enum class CanvasMode { Overlay, Camera, World };
ENUMERATION(CanvasMode, Overlay, Camera, World)

// Shows the graphics below its object: over the screen, whose pixels are then the places in the world, or as
// a board that stands in the world. One below another belongs to it, and may have an order of its own.
class Canvas : public Component {
public:
    Canvas();
    ~Canvas() override;

    CanvasMode Mode() const { return m_mode; }
    void SetMode(CanvasMode mode);
    bool IsInWorld() const { return Root().m_mode == CanvasMode::World; }
    Camera* GetCamera() const { return m_camera.Get(); }  // that sees it in the world; null: the main one
    void SetCamera(Camera* camera) { m_camera = camera; }
    int Order() const { return m_order; }  // higher ones lie over lower ones
    void SetOrder(int order);
    bool HasOwnOrder() const { return m_hasOwnOrder || !Above(); }
    void SetOwnOrder(bool own);
    bool IsPixelPerfect() const { return m_isPixelPerfect; }

    const Canvas& Root() const;
    bool IsRoot() const { return !Above(); }

    float ScaleFactor() const { return m_scaleFactor; }  // pixels of a canvas unit
    void SetScaleFactor(float factor);
    float PixelsPerUnit() const { return m_pixelsPerUnit; }  // of sprites that are shown in their own size
    void SetPixelsPerUnit(float pixels);

    // A point of the screen as one on a rectangle; nothing when the camera looks past it.
    std::optional<Vector2> PointOn(const RectTransform& rect, const Vector2& screenPoint) const;

    CanvasContent& Content() const { return *m_content; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;
    void ParentChanged() override;
    void FieldsChanged() override;

private:
    FIELDS(Component, m_mode, m_camera, m_order, m_hasOwnOrder, m_isPixelPerfect, m_pixelsPerUnit)

    Canvas* Above() const;
    void FitScreen();
    void TellChanged();

    CanvasMode m_mode = CanvasMode::Overlay;
    Ref<Camera> m_camera;
    std::int32_t m_order = 0;
    bool m_hasOwnOrder = false;
    bool m_isPixelPerfect = false;
    float m_pixelsPerUnit = 100.0f;
    float m_scaleFactor = 1.0f;
    std::unique_ptr<CanvasContent> m_content;
};

}  // namespace Engine
