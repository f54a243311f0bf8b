/*
 * Stores a number as an integer scaled by a power of two, with the storage type and the number of
 * fraction bits chosen by the template arguments.
 */
#pragma once

#include "core/text/Locale.h"
#include "engine/system/Culture.h"

#include <cstdint>
#include <string>

namespace Corvane {

// A binary fixed-point number, truncated toward zero. Overflow is not detected.
template <class Stored, int NumBitsFraction>
class FixedPoint {
public:
    // With 8 fraction bits the scale is 256: 0.7 becomes 179.2, is stored as 179 and reads back as
    // 0.69921875.
    explicit FixedPoint(float number) : value(static_cast<Stored>(fractionScale * number)) {}
    explicit FixedPoint(double number)
        : value(static_cast<Stored>(static_cast<double>(fractionScale) * number)) {}

    float ToFloat() const { return oneOverFractionScale * static_cast<float>(value); }
    double ToDouble() const { return static_cast<double>(value) * static_cast<double>(oneOverFractionScale); }
    std::string ToString() const { return Locale::CultureInfo().Number(ToFloat(), "N3"); }

    Stored value;

private:
    // The shift is done on an unsigned int, so NumBitsFraction must be smaller than its width in
    // bits.
    static constexpr float fractionScale = static_cast<float>(1u << NumBitsFraction);
    static constexpr float oneOverFractionScale = 1.0f / fractionScale;
};

template <int NumBitsFraction>
using FixedPoint16 = FixedPoint<std::int16_t, NumBitsFraction>;
template <int NumBitsFraction>
using FixedPoint32 = FixedPoint<std::int32_t, NumBitsFraction>;

}  // namespace Corvane
