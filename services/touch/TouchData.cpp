/*
 * Carries the state of a finger from frame to frame, since a single Touch knows nothing of its
 * past.
 */
#include "services/touch/TouchData.h"

#include "core/TypeHelper.h"
#include "data/device/ScreenSizeHelper.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

namespace Corvane {

TouchData::TouchData(const Touch& touch, const Vector2& touchOffset, bool isOverUi) {
    UpdateTouchData(touch, touchOffset, isOverUi);
}

void TouchData::UpdateTouchData(const Touch& touch, const Vector2& touchOffset, bool isOverUi) {
    m_touch = touch;
    m_offset = touchOffset;
    m_deltaTime = Current().GetClock().UnscaledDeltaTime();
    // A press resets the history, so nothing remains from an earlier one.
    if (touch.phase == Touch::Phase::Began) {
        m_beganOverUi = m_alwaysOverUi = isOverUi;
        m_start = touch.position;
        m_wasMoved = false;
    } else if (touch.IsOver()) {
        isOverUi = m_isOverUi;
    }
    m_isOverUi = isOverUi;
    m_alwaysOverUi = m_alwaysOverUi && isOverUi;
    // Once set, this stays set until the next press, even if the finger returns to its starting
    // point.
    m_wasMoved =
        m_wasMoved || ScreenSizeHelper::ConvertPixelsToInches(glm::length(DeltaPositionFromTouchStart())) >
                          intentionalMovementThresholdInInches;
}

std::string TouchData::ToString() const {
    return TypeHelper::GetDebugString(*this);
}

}  // namespace Corvane
