#pragma once

#include "core/maths/Angle.h"

#include <string>

namespace Corvane {

// A direction as a vector of length 1. A vector that is too short to have a direction becomes the zero
// vector.
class Normal {
public:
    static const Normal up, down, left, right, forward, back;

    // Throws when the vector's length is not 1.
    static Normal FromNormalisedVector(const Vector3& vector);
    static Normal FromNormalisedVector(float x, float y, float z) { return FromNormalisedVector({x, y, z}); }
    static Normal FromNonNormalisedVector(const Vector3& vector);
    static Normal FromNonNormalisedVector(float x, float y, float z) {
        return FromNonNormalisedVector({x, y, z});
    }
    static Normal FromVectorBetween(const Vector3& from, const Vector3& to) {
        return FromNonNormalisedVector(to - from);
    }

    float x() const { return components.x; }
    float y() const { return components.y; }
    float z() const { return components.z; }
    const Vector3& ToVector3() const { return components; }
    operator const Vector3&() const { return components; }

    Vector3 operator*(float length) const { return components * length; }
    friend Normal operator*(const Quaternion& rotation, const Normal& normal);
    bool operator==(const Normal& other) const;  // with a tolerance for rounding errors

    static float Dot(const Normal& lhs, const Normal& rhs);
    static Normal Cross(const Normal& lhs, const Normal& rhs);
    static Normal Slerp(const Normal& a, const Normal& b, float t);  // t is clamped to 0..1
    static Normal SlerpUnclamped(const Normal& a, const Normal& b, float t);
    static Normal ProjectOnPlane(const Normal& direction, const Normal& planeNormal);
    static Angle AngleBetween(const Normal& from, const Normal& to);

    std::string ToString() const;  // "(0.00, 1.00, 0.00)"

private:
    explicit constexpr Normal(const Vector3& unit) : components(unit) {}

    Vector3 components;
};

inline constexpr Normal Normal::up{{0.0f, 1.0f, 0.0f}}, Normal::down{{0.0f, -1.0f, 0.0f}},
    Normal::left{{-1.0f, 0.0f, 0.0f}}, Normal::right{{1.0f, 0.0f, 0.0f}}, Normal::forward{{0.0f, 0.0f, 1.0f}},
    Normal::back{{0.0f, 0.0f, -1.0f}};

}  // namespace Corvane
