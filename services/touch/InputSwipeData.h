#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"

#include <vector>

namespace Corvane {

// A quick stroke of one finger. Its first two samples alone tell where it goes.
class InputSwipeData {
public:
    enum class Direction { Left, Right, Up, Down, Unknown };
    NESTED_ENUMERATION(Direction, Left, Right, Up, Down, Unknown)

    static constexpr float SwipeDuration = 0.3f;   // seconds: what takes longer is no swipe
    static constexpr float SwipeDistance = 15.0f;  // pixels: nor is what goes no further

    InputSwipeData() = default;
    explicit InputSwipeData(Direction direction) : m_definedDirection(direction) {}

    const std::vector<Vector2>& TouchPositions() const { return m_touchPositions; }
    void AddPosition(const Vector2& position) { m_touchPositions.push_back(position); }
    void Advance(float seconds) { m_swipeTimer += seconds; }

    bool IsInTime() const { return m_swipeTimer < SwipeDuration; }
    bool IsSwipe() const;
    Direction SwipeDirection() const;  // Unknown: there are no two samples

private:
    std::vector<Vector2> m_touchPositions;
    float m_swipeTimer = 0.0f;
    Direction m_definedDirection = Direction::Unknown;
};

}  // namespace Corvane
