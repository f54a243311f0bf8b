/*
 * Decides whether the collected samples form a swipe and in which direction; a direction given on
 * construction takes precedence over the samples.
 */
#include "services/touch/InputSwipeData.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Corvane {

bool InputSwipeData::IsSwipe() const {
    return IsInTime() && m_touchPositions.size() > 1 &&
           glm::distance(m_touchPositions[0], m_touchPositions[1]) > SwipeDistance;
}

InputSwipeData::Direction InputSwipeData::SwipeDirection() const {
    if (m_definedDirection != Direction::Unknown || m_touchPositions.size() < 2)
        return m_definedDirection;
    const Vector2 way = m_touchPositions[1] - m_touchPositions[0];
    // Dropping the sign merges up and down: (10, -20) gives about 63 degrees, and the negative y
    // then selects Down.
    const float fromRight = std::fabs(std::atan2(way.y, way.x)) * DegreesPerRadian;
    if (fromRight < 45.0f)
        return Direction::Right;
    if (fromRight < 135.0f)
        return way.y > 0.0f ? Direction::Up : Direction::Down;
    return Direction::Left;
}

}  // namespace Corvane
