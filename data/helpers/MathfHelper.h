#pragma once

namespace Corvane {

// Unlike std::max and std::min, these return the second value when both are equal, or when either is NaN.
class MathfHelper {
public:
    static constexpr double Max(double a, double b) { return a > b ? a : b; }
    static constexpr double Min(double a, double b) { return a < b ? a : b; }
};

}  // namespace Corvane
