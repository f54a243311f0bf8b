/*
 * Evaluates keyed values by cubic Hermite interpolation, with the slopes stored in the keys as
 * tangents. At relies on the keys being sorted by time.
 */
#include "engine/animation/Curve.h"

#include <algorithm>

namespace Engine {

Curve Curve::Straight(float fromTime, float fromValue, float toTime, float toValue) {
    // Two keys at the same time would divide by zero, so they get flat slopes and form a step.
    const float slope = toTime > fromTime ? (toValue - fromValue) / (toTime - fromTime) : 0.0f;
    return {{{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}}};
}

float Curve::At(float time) const {
    if (keys.empty())
        return 0.0f;
    // Finds the first key strictly later than time, so length below is above zero even when keys
    // share a time.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float time, const Key& key) { return time < key.time; });
    if (next == keys.begin())
        return keys.front().value;
    if (next == keys.end())
        return keys.back().value;
    const Key& from = *(next - 1);
    const Key& to = *next;
    const float length = to.time - from.time;
    const float t = (time - from.time) / length;
    const float rest = 1.0f - t;
    return (1.0f + 2.0f * t) * rest * rest * from.value + t * rest * rest * length * from.out +
           t * t * (3.0f - 2.0f * t) * to.value - t * t * rest * length * to.in;
}

}  // namespace Engine
