#pragma once

#include "engine/classes/Fields.h"

#include <vector>

namespace Engine {

// A value over time: keys in the order of their times, a smooth line between them, and the first and the last
// value held outside. A new one eases in and out from (0, 0) to (1, 1). Tangents are slopes, in value per
// second; left out they are flat.
struct Curve {
    struct Key {
        float time = 0.0f;
        float value = 0.0f;
        float in = 0.0f;   // the slope at which the line arrives
        float out = 0.0f;  // and leaves
        RECORD(time, value, in, out)
    };

    std::vector<Key> keys{{0.0f, 0.0f}, {1.0f, 1.0f}};

    static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);
    static Curve Straight(float fromTime, float fromValue, float toTime, float toValue);

    float At(float time) const;  // 0 without keys
    float Length() const { return keys.empty() ? 0.0f : keys.back().time; }

    RECORD(keys)
};

}  // namespace Engine
