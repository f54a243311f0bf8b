/*
 * Gives the direction to which a rotation turns the forward axis.
 */
#pragma once

#include "core/maths/Normal.h"

namespace Corvane {

struct QuaternionExtensions {
    static Normal GetForward(const Quaternion& quaternion) { return quaternion * Normal::forward; }
};

}  // namespace Corvane
