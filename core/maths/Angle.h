/*
 * Wraps a float of radians in its own type, so that degrees and radians are not mixed up silently.
 * Values enter through named factories or inverse trigonometric functions, are combined with
 * arithmetic operators, and leave through named conversions or trigonometry. Nothing wraps a
 * result back into one turn, so sums and products can go beyond 360 degrees.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <cmath>
#include <string>

namespace Corvane {

// Declared ahead because Normal.h includes this header; a reference parameter needs no full type.
class Normal;

// An angle in radians. It is not normalised: 0 and 360 degrees are different, and interpolating from 350 to
// 10 degrees passes through 180.
class Angle {
public:
    static const Angle zero, degrees0, degrees90, degrees180, degrees270, degrees360;
    static const Angle radians0, radiansPiOver2, radiansPi, radians3PiOver2, radians2Pi;

    constexpr Angle() = default;
    static constexpr Angle FromRadians(float radians) { return Angle(radians); }
    static constexpr Angle FromDegrees(float degrees) { return Angle(degrees * 0.017453292f); }
    constexpr float ToRadians() const { return radians; }
    constexpr float ToDegrees() const { return radians * 57.29578f; }

    Angle Abs() const { return Angle(std::fabs(radians)); }
    // The lower limit is tested first: with min above max, a value below min gives min and other
    // values give max.
    constexpr Angle Clamp(Angle min, Angle max) const {
        if (*this < min)
            return min;
        return *this > max ? max : *this;
    }
    // The angle divided by `unit`, optionally clamped to -1..1.
    float Normalise(Angle unit, bool clamp) const;

    float Cos() const { return std::cos(radians); }
    float Sin() const { return std::sin(radians); }
    float Tan() const { return std::tan(radians); }
    static Angle Acos(float value) { return Angle(std::acos(value)); }
    static Angle Asin(float value) { return Angle(std::asin(value)); }
    static Angle Atan(float value) { return Angle(std::atan(value)); }
    // Uses the signs of both arguments to find the quadrant: y = 1, x = -1 gives 135 degrees,
    // where Atan(-1) gives -45.
    static Angle Atan(float y, float x) { return Angle(std::atan2(y, x)); }

    constexpr auto operator<=>(const Angle&) const = default;
    constexpr Angle operator*(float factor) const { return Angle(radians * factor); }
    constexpr Angle operator/(float divisor) const { return Angle(radians / divisor); }
    // Two angles divide to a plain ratio, so 90 degrees over 45 degrees is 2.
    constexpr float operator/(Angle other) const { return radians / other.radians; }
    constexpr Angle operator+(Angle other) const { return Angle(radians + other.radians); }
    constexpr Angle operator-(Angle other) const { return Angle(radians - other.radians); }
    constexpr Angle operator-() const { return Angle(-radians); }

    static Angle Lerp(Angle from, Angle to, float t);  // t is clamped to 0..1
    static constexpr Angle LerpUnclamped(Angle from, Angle to, float t) { return from + (to - from) * t; }
    static Angle CalculateAngleBetween(const Normal& normal1, const Normal& normal2);
    static Angle CalculateAngleBetween(const Vector3& vector1, const Vector2& vector2);

    std::string ToString() const;  // "90.0°"

private:
    // Private and explicit, so a bare float cannot become an angle without its unit being named.
    explicit constexpr Angle(float value) : radians(value) {}

    float radians = 0.0f;
};

// Defined after the class because a constexpr object needs a complete type.
inline constexpr Angle Angle::zero{0.0f}, Angle::degrees0{0.0f}, Angle::degrees90{1.5707964f},
    Angle::degrees180{3.1415927f}, Angle::degrees270{4.712389f}, Angle::degrees360{6.2831855f};
inline constexpr Angle Angle::radians0{0.0f}, Angle::radiansPiOver2{1.5707964f}, Angle::radiansPi{3.1415927f},
    Angle::radians3PiOver2{4.712389f}, Angle::radians2Pi{6.2831855f};

}  // namespace Corvane
