#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/PointerHandlers.h"

#include <optional>

namespace Engine {

// Scrolls content that is larger than its view: by dragging, with momentum, and by the mouse wheel. Content
// dragged past its end springs back.
class ScrollView : public Component, public DragHandler, public WheelHandler {
public:
    enum class Movement { Unrestricted, Elastic, Clamped };
    NESTED_ENUMERATION(Movement, Unrestricted, Elastic, Clamped)

    RectTransform* Content() const { return m_content.Get(); }
    void SetContent(RectTransform* content) { m_content = content; }
    RectTransform& View() const;                   // its own rectangle unless another one is set
    Rect InView(const RectTransform& rect) const;  // in the view's local space
    Rect ContentInView() const { return InView(*m_content); }
    Vector2 Hidden() const;  // how much longer the content is than the view; 0 when it fits
    bool IsHorizontal() const { return m_isHorizontal; }
    void SetHorizontal(bool horizontal) { m_isHorizontal = horizontal; }
    bool IsVertical() const { return m_isVertical; }
    void SetVertical(bool vertical) { m_isVertical = vertical; }
    const Vector2& Velocity() const { return m_velocity; }  // canvas units per second
    void SetVelocity(const Vector2& velocity) { m_velocity = velocity; }
    void StopMovement() { m_velocity = Vector2(0.0f); }

    // (0, 1) is the beginning, (1, 0) the end.
    Vector2 NormalisedPosition() const;
    void SetNormalisedPosition(const Vector2& position);
    Event<> Scrolled;

    void OnPotentialDrag(PointerData& pointer) override;
    void OnBeginDrag(PointerData& pointer) override;
    void OnDrag(PointerData& pointer) override;
    void OnEndDrag(PointerData& pointer) override;
    void OnWheel(PointerData& pointer) override;

protected:
    virtual void SetContentPosition(const Vector2& position);  // relative to its anchors
    bool IsHeld() const { return m_finger.has_value(); }
    void LetGo() { m_finger.reset(); }  // ends a drag; the content springs back if necessary
    void LateFrame() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_content, m_view, m_isHorizontal, m_isVertical, m_movement, m_elasticity, m_hasInertia,
           m_deceleration, m_wheelStep)

    // How far the content would be out of bounds after this movement.
    Vector2 Overshoot(const Vector2& movement = Vector2(0.0f)) const;
    Vector2 Allowed(Vector2 movement) const;

    Ref<RectTransform> m_content, m_view;
    bool m_isHorizontal = false, m_isVertical = true;
    Movement m_movement = Movement::Elastic;
    float m_elasticity = 0.1f;  // seconds to spring back
    bool m_hasInertia = true;
    float m_deceleration = 0.135f;  // the fraction of its speed that remains after a second
    float m_wheelStep = 60.0f;
    Vector2 m_velocity{0.0f};
    Vector2 m_positionAtStart{0.0f}, m_pointerAtStart{0.0f}, m_positionBefore{0.0f};
    std::optional<int> m_finger;  // the one that drags it
};

}  // namespace Engine
