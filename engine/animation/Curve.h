#pragma once

#include "engine/classes/Fields.h"

#include <vector>

namespace Engine {

// A value over time: keys sorted by time, smooth interpolation between them, and the first and last value
// outside. A new curve eases in and out from (0, 0) to (1, 1). Tangents are slopes in value per second, flat
// by default.
struct Curve {
    struct Key {
        float time = 0.0f;
        float value = 0.0f;
        float in = 0.0f;   // incoming slope
        float out = 0.0f;  // outgoing slope
        RECORD(time, value, in, out)
    };

    std::vector<Key> keys{{0.0f, 0.0f}, {1.0f, 1.0f}};

    static Curve Straight(float fromTime, float fromValue, float toTime, float toValue);

    float At(float time) const;  // 0 without keys
    float Length() const { return keys.empty() ? 0.0f : keys.back().time; }

    RECORD(keys)
};

}  // namespace Engine
