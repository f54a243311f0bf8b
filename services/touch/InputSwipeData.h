#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"

#include <vector>

namespace Corvane {

// A quick stroke with one finger. Its direction is determined by the first two samples.
class InputSwipeData {
public:
    enum class Direction { Left, Right, Up, Down, Unknown };
    NESTED_ENUMERATION(Direction, Left, Right, Up, Down, Unknown)

    static constexpr float SwipeDuration = 0.3f;   // maximum duration in seconds
    static constexpr float SwipeDistance = 15.0f;  // minimum distance in pixels

    InputSwipeData() = default;
    explicit InputSwipeData(Direction direction) : m_definedDirection(direction) {}

    const std::vector<Vector2>& TouchPositions() const { return m_touchPositions; }
    void AddPosition(const Vector2& position) { m_touchPositions.push_back(position); }
    void Advance(float seconds) { m_swipeTimer += seconds; }

    bool IsInTime() const { return m_swipeTimer < SwipeDuration; }
    bool IsSwipe() const;
    Direction SwipeDirection() const;  // Unknown without two samples

private:
    std::vector<Vector2> m_touchPositions;
    float m_swipeTimer = 0.0f;
    Direction m_definedDirection = Direction::Unknown;
};

}  // namespace Corvane
