#pragma once

#include "engine/base/Maths.h"

namespace Corvane {

// Motion under constant acceleration.
struct NewtonianMotion {
    static float CalculateTime(float initialVelocity, float distance,
                               float acceleration);  // only without any
    static float CalculateInitialVelocity(float distance, float acceleration, float time);
    static Engine::Vector3 CalculateInitialVelocity(const Engine::Vector3& distance,
                                                    const Engine::Vector3& acceleration, float time);
    // In steps of a tenth of a second, as a body would be moved.
    static Engine::Vector3 CalculateFinalPosition(const Engine::Vector3& initialPosition,
                                                  const Engine::Vector3& initialVelocity,
                                                  const Engine::Vector3& acceleration, float time);
    static void DebugRender(const Engine::Vector3& initialPosition, const Engine::Vector3& initialVelocity,
                            const Engine::Vector3& acceleration, float time);
};

}  // namespace Corvane
