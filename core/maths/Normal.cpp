/*
 * Keeps directions at unit length by sending results that could drift or shrink through
 * FromNonNormalisedVector, which also turns very short vectors into zero. Angles come from the dot
 * product, and interpolation turns one direction about an axis perpendicular to both.
 */
#include "core/maths/Normal.h"

#include "engine/base/Error.h"
#include "engine/system/Culture.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>

namespace Corvane {

Normal Normal::FromNormalisedVector(const Vector3& vector) {
    const float magnitudeSquared = glm::dot(vector, vector);
    // The limits apply to the squared length, so lengths from about 0.9995 to 1.0005 pass;
    // normalising again below removes the remaining error.
    if (magnitudeSquared < 0.999f || magnitudeSquared > 1.001f) {
        throw OutOfRange(fmt::format("vector is non-normalised. magnitudeSquared={}",
                                     Culture::Invariant().Number(magnitudeSquared)));
    }
    return FromNonNormalisedVector(vector);
}

Normal Normal::FromNonNormalisedVector(const Vector3& vector) {
    const float length = glm::length(vector);
    return Normal(length > 1e-5f ? vector / length : Vector3(0.0f));
}

Normal operator*(const Quaternion& rotation, const Normal& normal) {
    return Normal::FromNonNormalisedVector(rotation * normal.components);
}

bool Normal::operator==(const Normal& other) const {
    const Vector3 apart = components - other.components;
    // Compares the squared distance, so the vectors must be closer than 0.00001 to each other.
    return glm::dot(apart, apart) < 1e-10f;
}

float Normal::Dot(const Normal& lhs, const Normal& rhs) {
    return glm::dot(lhs.components, rhs.components);
}

// Rounding can make the dot product of two equal vectors larger than 1.
Angle Normal::AngleBetween(const Normal& from, const Normal& to) {
    return Angle::Acos(std::clamp(Dot(from, to), -1.0f, 1.0f));
}

Normal Normal::Cross(const Normal& lhs, const Normal& rhs) {
    return FromNonNormalisedVector(glm::cross(lhs.components, rhs.components));
}

Normal Normal::Slerp(const Normal& a, const Normal& b, float t) {
    return SlerpUnclamped(a, b, std::clamp(t, 0.0f, 1.0f));
}

// Rotates `a` towards `b` in their common plane. Opposite directions have no such plane, so any axis is used.
Normal Normal::SlerpUnclamped(const Normal& a, const Normal& b, float t) {
    const float between = AngleBetween(a, b).ToRadians();
    Vector3 axis = glm::cross(a.components, b.components);
    if (glm::length(axis) <= 1e-5f) {
        // A short cross product means nearly the same or nearly opposite directions. The angle
        // tells them apart: near 0 there is nothing to turn, near pi an axis must be chosen.
        if (between < 1.0f)
            return a;
        // Takes a helper axis well away from `a`, since a parallel one would give no usable cross
        // product: for a = right, x is 1 and up is used.
        const Vector3 other = std::fabs(a.components.x) < 0.5f ? right : up;
        axis = glm::cross(a.components, other);
    }
    return glm::angleAxis(between * t, glm::normalize(axis)) * a;
}

// Removes the part along the plane's normal: (0.6, 0.8, 0) on a plane facing up leaves (0.6, 0,
// 0), which becomes (1, 0, 0).
Normal Normal::ProjectOnPlane(const Normal& direction, const Normal& planeNormal) {
    return FromNonNormalisedVector(direction.components -
                                   planeNormal.components * Dot(direction, planeNormal));
}

std::string Normal::ToString() const {
    const Culture& culture = Culture::Invariant();
    return fmt::format("({}, {}, {})", culture.Number(x(), "F2"), culture.Number(y(), "F2"),
                       culture.Number(z(), "F2"));
}

}  // namespace Corvane
