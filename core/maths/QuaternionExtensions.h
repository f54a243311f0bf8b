#pragma once

#include "core/maths/Normal.h"

namespace Corvane {

struct QuaternionExtensions {
    static Normal GetForward(const Engine::Quaternion& quaternion) { return quaternion * Normal::forward; }
};

}  // namespace Corvane
