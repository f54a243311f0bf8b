#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Corvane {

// Motion under constant acceleration.
struct NewtonianMotion {
    static float CalculateTime(float initialVelocity, float distance,
                               float acceleration);  // requires an acceleration of 0
    static float CalculateInitialVelocity(float distance, float acceleration, float time);
    static Vector3 CalculateInitialVelocity(const Vector3& distance, const Vector3& acceleration, float time);
    // Simulated in steps of a tenth of a second.
    static Vector3 CalculateFinalPosition(const Vector3& initialPosition, const Vector3& initialVelocity,
                                          const Vector3& acceleration, float time);
    static void DebugRender(const Vector3& initialPosition, const Vector3& initialVelocity,
                            const Vector3& acceleration, float time);
};

}  // namespace Corvane
