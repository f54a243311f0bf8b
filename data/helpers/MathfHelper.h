#pragma once

namespace Corvane {

// The second of two equal values is meant, and whatever stands beside a first one that is no number.
class MathfHelper {
public:
    static constexpr double Max(double a, double b) { return a > b ? a : b; }
    static constexpr double Min(double a, double b) { return a < b ? a : b; }
};

}  // namespace Corvane
