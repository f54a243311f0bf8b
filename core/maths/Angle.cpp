/*
 * Angle arithmetic that works in ratios and normals, plus a text form in degrees.
 */
#include "core/maths/Angle.h"

#include "core/maths/Normal.h"
#include "core/text/Locale.h"
#include "engine/system/Culture.h"

#include <algorithm>

namespace Corvane {

float Angle::Normalise(Angle unit, bool clamp) const {
    // For example, 90° with a unit of 45° gives 2, or 1 when clamped.
    const float units = *this / unit;
    return clamp ? std::clamp(units, -1.0f, 1.0f) : units;
}

Angle Angle::Lerp(Angle from, Angle to, float t) {
    // A t of 1.5 therefore gives the end angle, not one beyond it.
    return LerpUnclamped(from, to, std::clamp(t, 0.0f, 1.0f));
}

Angle Angle::CalculateAngleBetween(const Normal& normal1, const Normal& normal2) {
    return Normal::AngleBetween(normal1, normal2);
}

Angle Angle::CalculateAngleBetween(const Vector3& vector1, const Vector2& vector2) {
    // The 2D vector is placed in the plane z = 0.
    return CalculateAngleBetween(Normal::FromNonNormalisedVector(vector1),
                                 Normal::FromNonNormalisedVector(vector2.x, vector2.y, 0.0f));
}

std::string Angle::ToString() const {
    return Locale::CultureInfo().Number(ToDegrees(), "N1") + "°";
}

}  // namespace Corvane
