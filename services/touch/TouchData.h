/*
 * Keeps the latest Touch of a finger together with what has to be remembered since the press:
 * where it started, whether it moved noticeably and how it related to the UI. UpdateTouchData must
 * be called once per frame with the same finger; the accessors then describe that frame.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/input/Input.h"

#include <memory>
#include <string>
#include <vector>

namespace Corvane {

// One finger on the screen, from press to release. Positions are in pixels from the lower left corner.
class TouchData {
public:
    static constexpr float intentionalMovementThresholdInInches = 0.05f;

    explicit TouchData(const Touch& touch, const Vector2& touchOffset = Vector2(0.0f), bool isOverUi = false);
    void UpdateTouchData(const Touch& touch, const Vector2& touchOffset, bool isOverUi = false);

    int FingerId() const { return m_touch.finger; }
    int PointerId() const { return m_touch.finger; }
    int TapCount() const { return m_touch.taps; }
    Touch::Phase Phase() const { return m_touch.phase; }
    // Includes the offset, unlike RawPosition.
    Vector2 Position() const { return m_touch.position + m_offset; }
    const Vector2& RawPosition() const { return m_touch.position; }
    const Vector2& DeltaPosition() const { return m_touch.movement; }  // since the last frame
    // Compares raw positions, so a changed offset does not count as movement.
    Vector2 DeltaPositionFromTouchStart() const { return m_touch.position - m_start; }
    float DeltaTime() const { return m_deltaTime; }

    bool IsActive() const { return !m_touch.IsOver(); }
    // False in the frame of the press. TouchManager counts these touches to decide when a gesture
    // of two fingers may begin or must end.
    bool IsPersistent() const {
        return m_touch.phase == Touch::Phase::Moved || m_touch.phase == Touch::Phase::Stationary;
    }

    // On release, this is the value of the previous frame.
    bool IsOverUi() const { return m_isOverUi; }
    bool DidBeginOverUi() const { return m_beganOverUi; }
    bool HasAlwaysBeenOverUi() const { return m_alwaysOverUi; }
    bool HasBeenIntentionallyMovedDuringLifespan() const { return m_wasMoved; }

    std::string ToString() const;

private:
    Touch m_touch;
    Vector2 m_offset{0.0f};
    Vector2 m_start{0.0f};
    float m_deltaTime = 0.0f;
    bool m_isOverUi = false;
    bool m_beganOverUi = false;
    // Once false, it stays false until the next press.
    bool m_alwaysOverUi = false;
    bool m_wasMoved = false;
};

using TouchList = std::vector<std::shared_ptr<TouchData>>;

}  // namespace Corvane
