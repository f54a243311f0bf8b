#pragma once

#include "engine/drawing/Texture.h"
#include "engine/objects/Component.h"

namespace Engine {

// What a camera draws behind everything else.
enum class Backdrop { Sky, Colour, Nothing };
ENUMERATION(Backdrop, Sky, Colour, Nothing)

// Looks along its object's z axis and draws to the screen or to a texture. Screen points are in pixels from
// the lower left corner of that target; their z is the distance along the view, in metres.
class Camera : public Component {
public:
    // The first active camera whose object has the tag "MainCamera"; null when there is none.
    static Camera* Main();

    float FieldOfView() const { return m_fieldOfView; }  // vertical, in degrees
    bool IsOrthographic() const { return m_orthographic; }
    float OrthographicSize() const { return m_orthographicSize; }  // half the visible height
    float Near() const { return m_near; }
    float Far() const { return m_far; }
    LayerMask Layers() const { return m_layers; }
    const Rect& Viewport() const { return m_viewport; }  // fractions of the screen
    Backdrop GetBackdrop() const { return m_backdrop; }
    const Colour& BackdropColour() const { return m_backdropColour; }
    int Order() const { return m_order; }  // higher ones draw on top
    const Ref<RenderTexture>& Target() const { return m_target; }

    void SetFieldOfView(float degrees) { m_fieldOfView = degrees; }
    void SetOrthographic(bool orthographic) { m_orthographic = orthographic; }
    void SetOrthographicSize(float size) { m_orthographicSize = size; }
    void SetNear(float distance) { m_near = distance; }
    void SetFar(float distance) { m_far = distance; }
    void SetLayers(LayerMask layers) { m_layers = layers; }
    void SetViewport(const Rect& viewport) { m_viewport = viewport; }
    void SetBackdrop(Backdrop backdrop, const Colour& colour = {}) {
        m_backdrop = backdrop;
        m_backdropColour = colour;
    }
    void SetOrder(int order) { m_order = order; }
    void SetTarget(Ref<RenderTexture> target) { m_target = std::move(target); }  // null: the screen

    Rect PixelArea() const;  // on its target
    float Aspect() const;    // width divided by height
    Matrix4 View() const;
    Matrix4 Projection() const;

    Ray ScreenPointToRay(const Vector2& point) const;
    Vector3 WorldToScreen(const Vector3& point) const;  // negative z: behind the camera
    Vector3 ScreenToWorld(const Vector3& point) const;
    Vector3 WorldToViewport(const Vector3& point) const;  // fractions of its viewport
    Vector3 ViewportToWorld(const Vector3& point) const;

    // Draws one picture into its target immediately, also while the camera is turned off. Does nothing
    // headless.
    void Render();

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_fieldOfView, m_orthographic, m_orthographicSize, m_near, m_far, m_layers, m_viewport,
           m_backdrop, m_backdropColour, m_order, m_target)

    float m_fieldOfView = 60.0f;
    bool m_orthographic = false;
    float m_orthographicSize = 5.0f;
    float m_near = 0.3f, m_far = 1000.0f;
    LayerMask m_layers = AllLayers;
    Rect m_viewport{0.0f, 0.0f, 1.0f, 1.0f};
    Backdrop m_backdrop = Backdrop::Sky;
    Colour m_backdropColour{0.0f, 0.0f, 0.0f, 0.0f};
    std::int32_t m_order = 0;
    Ref<RenderTexture> m_target;
};

}  // namespace Engine
