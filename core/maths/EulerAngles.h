/*
 * Groups three angles into one rotation value and converts it to and from plain vectors and to a
 * quaternion. Arithmetic works on each angle separately, which offsets or scales the stored
 * numbers but does not chain rotations; for that, convert with ToQuaternion first.
 */
#pragma once

#include "core/maths/Angle.h"

#include <fmt/format.h>

#include <string>

namespace Corvane {

// A rotation as three angles, applied about z, then x, then y.
struct EulerAngles {
    Angle x, y, z;
    static const EulerAngles zero;

    static constexpr EulerAngles FromAngles(Angle x, Angle y, Angle z) { return {x, y, z}; }
    static constexpr EulerAngles FromRadians(float x, float y, float z) {
        return {Angle::FromRadians(x), Angle::FromRadians(y), Angle::FromRadians(z)};
    }
    static constexpr EulerAngles FromDegrees(float x, float y, float z) {
        return {Angle::FromDegrees(x), Angle::FromDegrees(y), Angle::FromDegrees(z)};
    }
    static EulerAngles FromRadians(const Vector3& angles) {
        return FromRadians(angles.x, angles.y, angles.z);
    }
    static EulerAngles FromDegrees(const Vector3& angles) {
        return FromDegrees(angles.x, angles.y, angles.z);
    }

    // The vector no longer carries its unit, so it must go back through FromRadians, not
    // FromDegrees.
    Vector3 ToRadians() const { return {x.ToRadians(), y.ToRadians(), z.ToRadians()}; }
    Vector3 ToDegrees() const { return {x.ToDegrees(), y.ToDegrees(), z.ToDegrees()}; }
    // FromEuler is given degrees, so the stored radians are converted first.
    Quaternion ToQuaternion() const { return FromEuler(ToDegrees()); }

    constexpr EulerAngles operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr EulerAngles operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
    constexpr EulerAngles operator+(const EulerAngles& other) const {
        return {x + other.x, y + other.y, z + other.z};
    }
    constexpr EulerAngles operator-(const EulerAngles& other) const {
        return {x - other.x, y - other.y, z - other.z};
    }

    // Doubled braces print one literal brace; the single pairs inside take the three angles.
    std::string ToString() const {  // "{90.0°, 0.0°, 45.0°}"
        return fmt::format("{{{}, {}, {}}}", x.ToString(), y.ToString(), z.ToString());
    }
};

// Empty braces leave each angle at its default of 0 radians.
inline constexpr EulerAngles EulerAngles::zero{};

}  // namespace Corvane
