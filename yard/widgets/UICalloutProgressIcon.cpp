/*
 * Flies a progress icon in from a world point, projected onto the screen, and back again. Set the
 * extraction point before Trigger, because PopIn projects it once at its start. Both flights are
 * routines that move and scale the icon along the same curve, and the line is hidden while they
 * run.
 */
#include "yard/widgets/UICalloutProgressIcon.h"

#include "engine/canvas/Image.h"
#include "engine/drawing/Camera.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>

namespace Game {

void UICalloutProgressIcon::Trigger(const Vector3& startPos) {
    m_StartPos = startPos;
    StartRoutine(PopIn());
}

void UICalloutProgressIcon::Hide() {
    // The flag is set once PopIn has finished, and clearing it below keeps a second call from
    // starting another flight.
    if (active)
        StartRoutine(PopAway());
    active = false;
}

Vector3 UICalloutProgressIcon::ExtractionPointOnScreen() const {
    // The depth from the projection is dropped, since the icon moves in the plane of the screen.
    return Vector3(Vector2(m_Camera->WorldToScreen(m_ExtractionPoint)), 0.0f);
}

void UICalloutProgressIcon::ShowLine(bool shown) {
    if (m_Line)
        m_Line->GetSceneObject().SetActive(shown);
}

Routine UICalloutProgressIcon::PopIn() {
    ShowLine(false);
    const Vector3 start = ExtractionPointOnScreen();
    for (float t = 0.0f; t < 1.0f; co_await NextFrame()) {
        // Time is added before the curve is read, so the last step has t at 1 or more and lands on
        // the curve's end. With a duration of 0.5 s, a frame of 0.1 s adds 0.2.
        t += Current().GetClock().DeltaTime() / m_AnimDuration;
        const float way = m_AnimCurve.At(t);
        GetTransform().SetPosition(glm::mix(start, m_StartPos, way));
        GetTransform().SetLocalScale(Vector3(way));
    }
    active = true;
    ShowLine(true);
}

Routine UICalloutProgressIcon::PopAway() {
    ShowLine(false);
    const Vector3 start = GetTransform().Position();
    const Vector3 end = ExtractionPointOnScreen();
    for (float t = 0.0f; t < 1.0f; co_await NextFrame()) {
        t += Current().GetClock().DeltaTime() / m_AnimDuration;
        // Clamped, because a curve that overshoots 1 would make the scale below negative.
        const float way = glm::clamp(m_AnimCurve.At(t), 0.0f, 1.0f);
        GetTransform().SetPosition(glm::mix(start, end, way));
        GetTransform().SetLocalScale(Vector3(1.0f - way));
    }
    Destroy(&GetSceneObject());
}

}  // namespace Game
