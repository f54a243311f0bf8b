/*
 * Compares two vectors in a test by the distance between them and prints both when they are too
 * far apart.
 */
#pragma once

#include "engine/base/Maths.h"

#include <gtest/gtest.h>

namespace Harness {

inline void ExpectNear(const Engine::Vector3& actual, const Engine::Vector3& expected, float within = 1e-5f) {
    EXPECT_LT(glm::distance(actual, expected), within)
        << actual.x << ", " << actual.y << ", " << actual.z << " instead of " << expected.x << ", "
        << expected.y << ", " << expected.z;
}

}  // namespace Harness
