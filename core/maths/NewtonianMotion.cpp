/*
 * Works out the time, starting velocity or end position of a moving body from the other
 * quantities. Time and velocity come from closed formulas, while the end position is built up step
 * by step; DebugRender adds a straight line from the start to that position.
 */
#include "core/maths/NewtonianMotion.h"

#include "engine/base/Error.h"
#include "engine/drawing/Drawing.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

float NewtonianMotion::CalculateTime(float initialVelocity, float distance, float acceleration) {
    if (acceleration != 0.0f)
        throw NotImplemented("The time is known only for motion without acceleration");
    return distance / initialVelocity;
}

float NewtonianMotion::CalculateInitialVelocity(float distance, float acceleration, float time) {
    // Rearranges distance = velocity * time + acceleration * time² / 2; distance 10, acceleration
    // 2 and time 2 give 5 - 2 = 3. The time must not be 0.
    return distance / time - 0.5f * acceleration * time;
}

Vector3 NewtonianMotion::CalculateInitialVelocity(const Vector3& distance, const Vector3& acceleration,
                                                  float time) {
    return distance / time - 0.5f * acceleration * time;
}

Vector3 NewtonianMotion::CalculateFinalPosition(const Vector3& initialPosition,
                                                const Vector3& initialVelocity, const Vector3& acceleration,
                                                float time) {
    constexpr float Step = 0.1f;
    Vector3 position = initialPosition, velocity = initialVelocity;
    // Each step moves with the velocity it started with and accelerates afterwards.
    for (; time > Step; time -= Step) {
        position += velocity * Step;
        velocity += acceleration * Step;
    }
    // Covers the remainder of at most one step; a negative time leaves the start position
    // unchanged.
    return position + velocity * std::max(time, 0.0f);
}

void NewtonianMotion::DebugRender(const Vector3& initialPosition, const Vector3& initialVelocity,
                                  const Vector3& acceleration, float time) {
    Current().GetDrawing().Lines().Add(
        initialPosition, CalculateFinalPosition(initialPosition, initialVelocity, acceleration, time));
}

}  // namespace Corvane
