/*
 * Converts between the forms of rotations and colours and tests boxes for contact. FromEuler and
 * ToEuler must agree on the order of turns, as animation reads a rotation with one and writes it
 * with the other.
 */
#include "engine/base/Maths.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {

bool Bounds::Touches(const Bounds& other) const {
    // Boxes touch when their centres are no further apart than the summed half sizes on all three
    // axes; shared faces count.
    return glm::all(glm::lessThanEqual(glm::abs(centre - other.centre), extents + other.extents));
}

Quaternion FromEuler(const Vector3& degrees) {
    const Vector3 half = degrees / DegreesPerRadian / 2.0f;
    const Quaternion x{std::cos(half.x), std::sin(half.x), 0.0f, 0.0f};
    const Quaternion y{std::cos(half.y), 0.0f, std::sin(half.y), 0.0f};
    const Quaternion z{std::cos(half.z), 0.0f, 0.0f, std::sin(half.z)};
    // The rightmost factor turns first, hence z, x, y.
    return y * x * z;
}

Vector3 ToEuler(const Quaternion& rotation) {
    const glm::mat3 turn = glm::mat3_cast(rotation);
    // Rounding can push the sine slightly past 1, where asin would return NaN.
    const float sinOfX = std::clamp(-turn[2][1], -1.0f, 1.0f);
    Vector3 radians;
    // asin covers only -90 to 90 degrees, so angles may come back in another form: (120, 0, 0)
    // returns as about (60, 180, 180), the same rotation.
    radians.x = std::asin(sinOfX);
    // Looking straight up or down, where yaw and roll are the same rotation.
    if (std::abs(sinOfX) > 0.99999f) {
        radians.y = std::atan2(-turn[0][2], turn[0][0]);
        radians.z = 0.0f;
    } else {
        radians.y = std::atan2(turn[2][0], turn[2][2]);
        radians.z = std::atan2(turn[0][1], turn[1][1]);
    }
    Vector3 degrees = radians * DegreesPerRadian;
    for (int axis = 0; axis < 3; ++axis) {
        if (degrees[axis] < 0.0f)
            degrees[axis] += 360.0f;
    }
    return degrees;
}

Quaternion LookAlong(const Vector3& forward, const Vector3& up) {
    if (glm::dot(forward, forward) < 1e-12f)
        return NoTurn;
    const Vector3 z = glm::normalize(forward);
    Vector3 x = glm::cross(up, z);
    // When up is parallel to forward the cross product vanishes. World z replaces it, and if that
    // is parallel too, x is fixed.
    if (glm::dot(x, x) < 1e-12f)
        x = glm::cross(Vector3{0.0f, 0.0f, 1.0f}, z);
    if (glm::dot(x, x) < 1e-12f)
        x = {1.0f, 0.0f, 0.0f};
    x = glm::normalize(x);
    return glm::quat_cast(glm::mat3{x, glm::cross(z, x), z});
}

Colour Lerp(const Colour& from, const Colour& to, float share) {
    return {from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share,
            from.b + (to.b - from.b) * share, from.a + (to.a - from.a) * share};
}

std::optional<Colour> ColourOf(std::string_view hex) {
    if (!hex.starts_with('#') || (hex.size() != 7 && hex.size() != 9))
        return std::nullopt;
    std::uint32_t bytes = 0;
    const char* end = hex.data() + hex.size();
    // Stopping before the end means that a character was not a hex digit.
    if (std::from_chars(hex.data() + 1, end, bytes, 16).ptr != end)
        return std::nullopt;
    // Six digits get an opaque alpha, so D64541 becomes D64541FF and both lengths unpack alike.
    if (hex.size() == 7)
        bytes = bytes << 8 | 0xFFu;
    const auto part = [&](int shift) { return static_cast<float>(bytes >> shift & 0xFFu) / 255.0f; };
    return Colour{part(24), part(16), part(8), part(0)};
}

}  // namespace Engine
