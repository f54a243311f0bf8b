#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <vector>

namespace Corvane {

struct SplineHelper {
    // One cubic segment from p0 to p1 with the tangents m0 and m1.
    struct Hermite {
        static Vector3 CalculateValue(const Vector3& p0, const Vector3& m0, const Vector3& p1,
                                      const Vector3& m1, float t);
        // Interpolates the tangents; t is clamped to 0..1.
        static Vector3 CalculateGradient(const Vector3& m0, const Vector3& m1, float t);
    };
};

// A cubic curve through nodes on a time axis from 0 to 1. It needs at least two nodes with different times,
// the first at 0.
class HermiteSpline3 {
public:
    struct Node {
        Vector3 Value;
        Vector3 Gradient;
        float NormalisedTime;
    };

    explicit HermiteSpline3(std::vector<Node> nodes);

    // The sum of the straight distances between the nodes, in the order in which they were given.
    float Length() const { return length; }
    const std::vector<Node>& Nodes() const { return nodesSortedByTime; }

    Vector3 CalculateValue(float normalisedTime) const;
    Vector3 CalculateGradient(float normalisedTime) const;
    void CalculateValueAndGradient(float normalisedTime, Vector3& value, Vector3& gradient) const {
        value = CalculateValue(normalisedTime);
        gradient = CalculateGradient(normalisedTime);
    }

private:
    struct Segment {
        const Node& from;
        const Node& to;
        float t;  // 0 at the first node, 1 at the second
    };
    Segment FindSegment(float normalisedTime) const;

    std::vector<Node> nodesSortedByTime;
    float length = 0.0f;
};

}  // namespace Corvane
