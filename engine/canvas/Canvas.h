#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Camera.h"

#include <memory>

namespace Engine {

class CanvasContent;

// Camera: in front of everything that its camera draws to a texture. A camera of the screen makes no
// difference.
enum class CanvasMode { Overlay, Camera, World };
ENUMERATION(CanvasMode, Overlay, Camera, World)

// Displays the graphics below its object, either over the screen, where world units are pixels, or as a board
// in the world. A nested canvas belongs to the one above it, and may have its own sorting order.
class Canvas : public Component {
public:
    Canvas();
    ~Canvas() override;

    CanvasMode Mode() const { return m_mode; }
    void SetMode(CanvasMode mode);
    bool IsInWorld() const { return Root().m_mode == CanvasMode::World; }
    // The camera for a world canvas; null: the main camera.
    Camera* GetCamera() const { return m_camera.Get(); }
    void SetCamera(Camera* camera);
    Camera* TextureCamera() const;         // the camera to whose texture it belongs; null: none
    void FitScreen();                      // or the texture; call it when the camera's texture has changed
    int Order() const { return m_order; }  // higher ones are drawn on top
    void SetOrder(int order);
    bool HasOwnOrder() const { return m_hasOwnOrder || !Above(); }
    void SetOwnOrder(bool own);
    bool IsPixelPerfect() const { return m_isPixelPerfect; }

    const Canvas& Root() const;
    bool IsRoot() const { return !Above(); }

    float ScaleFactor() const { return m_scaleFactor; }  // screen pixels per canvas unit
    void SetScaleFactor(float factor);
    float PixelsPerUnit() const { return m_pixelsPerUnit; }  // for sprites shown at their native size
    void SetPixelsPerUnit(float pixels);

    // Converts a screen point to a point on a rectangle; nothing when the camera's ray misses its plane.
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
