/*
 * Moves a content rectangle by changing its anchored position, while all bounds are measured in
 * the view's local space. Drags, the wheel, momentum and normalised positions all end in
 * SetContentPosition, which raises Scrolled when the position really changes. A drag is owned by
 * one finger: OnBeginDrag records the starting point, OnDrag places the content relative to it,
 * and LateFrame measures the speed meanwhile. Once the finger is gone, LateFrame takes over and
 * applies spring-back or momentum.
 */
#include "engine/controls/ScrollView.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// Rubber-band effect: the further it is pulled, the harder it gets.
float Stretched(float overshoot, float length) {
    // The result approaches `length` but never reaches it: with a length of 200, a pull of 100
    // gives about 43. The sign of the pull is kept.
    const float pulled = std::abs(overshoot);
    return (1.0f - 1.0f / (pulled * 0.55f / std::max(length, 1.0f) + 1.0f)) * length *
           std::copysign(1.0f, overshoot);
}

std::optional<Vector2> PointOnView(const RectTransform& view, const PointerData& pointer) {
    const Canvas* canvas = view.GetSceneObject().GetAbove<Canvas>();
    return canvas ? canvas->PointOn(view, pointer.position) : std::nullopt;
}

}  // namespace

RectTransform& ScrollView::View() const {
    return m_view ? *m_view : RectOf(*this);
}

// Built from two opposite corners, so it assumes that the rectangle's axes are parallel to the
// view's.
Rect ScrollView::InView(const RectTransform& rect) const {
    const auto corners = rect.WorldCorners();
    const Vector2 low(View().ToLocal(corners[0])), high(View().ToLocal(corners[2]));
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Needs content. Differences up to the rounding error count as fitting, which also keeps
// NormalisedPosition from dividing by a tiny number.
Vector2 ScrollView::Hidden() const {
    constexpr float RoundingError = 0.01f;
    const Vector2 hidden = ContentInView().Size() - View().Size();
    return {hidden.x > RoundingError ? hidden.x : 0.0f, hidden.y > RoundingError ? hidden.y : 0.0f};
}

// The result is the correction to add to the movement, so it points back towards the bounds. Zero
// means that nothing needs correcting.
Vector2 ScrollView::Overshoot(const Vector2& movement) const {
    const Rect content = ContentInView(), view = View().GetRect();
    Vector2 back(0.0f);
    if (m_movement == Movement::Unrestricted)
        return back;
    if (m_isHorizontal) {
        const float left = content.x + movement.x - view.x,
                    right = content.Right() + movement.x - view.Right();
        if (left > 0.0f) {
            back.x = -left;
        } else if (right < 0.0f) {
            // With a view from 0 to 100 and content from -20 to 40, `right` is -60 and `left` is
            // -20. The correction is 20, which aligns the left edges, instead of 60.
            back.x = std::min(-right, -left);  // one that is too narrow stays at the beginning
        }
    }
    if (m_isVertical) {
        const float top = content.Top() + movement.y - view.Top(), bottom = content.y + movement.y - view.y;
        if (top < 0.0f) {
            back.y = -top;
        } else if (bottom > 0.0f) {
            // The vertical beginning is the top, so content that is too short is moved down only
            // until the top edges meet.
            back.y = -std::min(bottom, top);
        }
    }
    return back;
}

Vector2 ScrollView::Allowed(Vector2 movement) const {
    if (!m_isHorizontal)
        movement.x = 0.0f;
    if (!m_isVertical)
        movement.y = 0.0f;
    return movement;
}

// Dereferences the content, so callers check for null first. The early return keeps content at
// rest from raising Scrolled every frame.
void ScrollView::SetContentPosition(const Vector2& position) {
    if (position == m_content->AnchoredPosition())
        return;
    m_content->SetAnchoredPosition(position);
    Scrolled();
}

Vector2 ScrollView::NormalisedPosition() const {
    if (!m_content)
        return {0.0f, 1.0f};
    const Rect content = ContentInView(), view = View().GetRect();
    const Vector2 hidden = Hidden();
    // Vertically 1 is the top: content 300 high in a view 100 high starts 200 below the view's
    // lower edge, and 200 / 200 = 1.
    return {hidden.x > 0.0f ? (view.x - content.x) / hidden.x : 0.0f,
            hidden.y > 0.0f ? (view.y - content.y) / hidden.y : 1.0f};
}

void ScrollView::SetNormalisedPosition(const Vector2& position) {
    if (!m_content)
        return;
    Current().GetCanvases().LayOutAll();  // includes content that has just been added
    const Rect content = ContentInView(), view = View().GetRect();
    // Uses the signed size difference instead of Hidden(), so smaller content is aligned too: 60
    // in a view of 100 at position 1 starts 40 above the lower edge, with its top at the view's
    // top.
    const Vector2 corner = Vector2(view.x, view.y) - position * (content.Size() - view.Size());
    SetContentPosition(m_content->AnchoredPosition() + Allowed(corner - Vector2(content.x, content.y)));
    StopMovement();
}

// ---- Player input

void ScrollView::OnPotentialDrag(PointerData&) {
    StopMovement();
}

void ScrollView::OnBeginDrag(PointerData& pointer) {
    const auto point = PointOnView(View(), pointer);
    // While one finger holds the content, a second one cannot take over the drag.
    if (!m_content || !point || m_finger)
        return;
    m_finger = pointer.finger;
    m_pointerAtStart = *point;
    m_positionAtStart = m_content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerData& pointer) {
    const auto point = PointOnView(View(), pointer);
    if (m_finger != pointer.finger || !m_content || !point)
        return;
    // Calculated from the start of the drag, not from the last position; otherwise the rubber-band
    // reduction would be applied again with each event.
    Vector2 position = m_positionAtStart + Allowed(*point - m_pointerAtStart);
    // Overshoot measures from where the content is now, so the target has to be turned into a
    // movement first.
    const Vector2 back = Overshoot(position - m_content->AnchoredPosition());
    position += back;
    if (m_movement == Movement::Elastic) {
        const Vector2 size = View().Size();
        // The line above has put the content back at its bound; this lets it out again by the
        // reduced distance. Other modes skip it, so clamped content stops exactly at the bound.
        position -= Vector2(Stretched(back.x, size.x), Stretched(back.y, size.y));
    }
    SetContentPosition(position);
}

void ScrollView::OnEndDrag(PointerData& pointer) {
    if (m_finger == pointer.finger)
        LetGo();
}

void ScrollView::OnWheel(PointerData& pointer) {
    if (!m_content)
        return;
    Vector2 turn = -pointer.wheel * m_wheelStep;
    // Lets an ordinary vertical wheel scroll content that only moves horizontally. The sign is
    // reversed because the vertical beginning is at the top but the horizontal one is at the left.
    if (m_isHorizontal && !m_isVertical)
        turn.x = turn.x != 0.0f ? turn.x : -turn.y;
    const Vector2 movement = Allowed(turn);
    // The correction is added in full, so the wheel doesn't stretch elastic content past its end.
    SetContentPosition(m_content->AnchoredPosition() + movement + Overshoot(movement));
}

void ScrollView::LateFrame() {
    const float seconds = Current().GetClock().UnscaledDeltaTime();
    if (!m_content || seconds <= 0.0f)
        return;
    Vector2 position = m_content->AnchoredPosition();
    if (m_finger) {
        const Vector2 speed = (position - m_positionBefore) / seconds;
        // Blending smooths out uneven pointer events: at 60 frames per second each new measurement
        // counts for about a sixth, and from 0.1 seconds per frame it replaces the old speed.
        m_velocity =
            m_hasInertia ? glm::mix(m_velocity, speed, std::min(seconds * 10.0f, 1.0f)) : Vector2(0.0f);
    } else {
        const Vector2 back = Overshoot();
        for (int i = 0; i < 2; ++i) {
            if (back[i] != 0.0f && m_movement == Movement::Elastic) {
                // Exponential, so the result hardly depends on the frame rate. After m_elasticity
                // seconds about 2% of the distance is left; the last half unit is covered at once
                // so that the movement ends.
                const float share = 1.0f - std::exp(-seconds * 4.0f / m_elasticity);
                position[i] += std::abs(back[i]) < 0.5f ? back[i] : back[i] * share;
                m_velocity[i] = 0.0f;
            } else if (m_velocity[i] != 0.0f) {
                m_velocity[i] *= std::pow(m_deceleration, seconds);
                if (std::abs(m_velocity[i]) < 1.0f)
                    m_velocity[i] = 0.0f;
                position[i] += m_velocity[i] * seconds;
            }
        }
        if (m_movement == Movement::Clamped)
            position += Overshoot(position - m_content->AnchoredPosition());
        SetContentPosition(position);
    }
    // Also updated while nobody holds the content, so that the first held frame measures its speed
    // from a recent position.
    m_positionBefore = position;
}

void ScrollView::TurnedOff() {
    // A finger left over from here would make OnBeginDrag refuse the next drag.
    LetGo();
    StopMovement();
}

}  // namespace Engine
