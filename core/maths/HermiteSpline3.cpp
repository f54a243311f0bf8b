/*
 * Evaluates a curve by finding the two nodes around a time, rescaling the time to their segment
 * and blending what they store. The constructor measures and sorts the nodes once, and both
 * evaluation methods rely on that order through FindSegment. The value is a cubic blend of points
 * and tangents, whereas the gradient is a straight blend of the two tangents.
 */
#include "core/maths/HermiteSpline3.h"

#include "engine/base/Error.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Corvane {

using Hermite = SplineHelper::Hermite;

Vector3 Hermite::CalculateValue(const Vector3& p0, const Vector3& m0, const Vector3& p1, const Vector3& m1,
                                float t) {
    // Halfway, at t = 0.5, a is 0.25 and b is 0.125, so the weights are 0.5, 0.125, 0.5 and
    // -0.125.
    const float a = t * t, b = a * t;
    return p0 * (b + b - a * 3.0f + 1.0f) + m0 * (b - (a + a) + t) + p1 * (a * 3.0f - (b + b)) + m1 * (b - a);
}

Vector3 Hermite::CalculateGradient(const Vector3& m0, const Vector3& m1, float t) {
    return m0 + (m1 - m0) * std::clamp(t, 0.0f, 1.0f);
}

HermiteSpline3::HermiteSpline3(std::vector<Node> nodes) : nodesSortedByTime(std::move(nodes)) {
    // Runs before the sort, which may change which nodes are neighbours.
    for (std::size_t index = 1; index < nodesSortedByTime.size(); ++index)
        length += glm::distance(nodesSortedByTime[index - 1].Value, nodesSortedByTime[index].Value);
    std::stable_sort(nodesSortedByTime.begin(), nodesSortedByTime.end(),
                     [](const Node& a, const Node& b) { return a.NormalisedTime < b.NormalisedTime; });
}

HermiteSpline3::Segment HermiteSpline3::FindSegment(float normalisedTime) const {
    const auto& nodes = nodesSortedByTime;
    if (nodes.size() < 2)
        throw OutOfRange("A spline needs two nodes");
    std::size_t end = 1;
    if (normalisedTime >= 1.0f) {
        end = nodes.size() - 1;
    } else if (normalisedTime > 0.0f) {
        // Finds the first node not earlier than the time: for nodes at 0, 0.4 and 1, a time of 0.5
        // gives end = 2 and t = 0.1 / 0.6, about 0.17.
        const auto found =
            std::lower_bound(nodes.begin(), nodes.end(), normalisedTime,
                             [](const Node& node, float time) { return node.NormalisedTime < time; });
        // If the last node lies before the time, the last segment is used with t above 1.
        end = std::min(static_cast<std::size_t>(found - nodes.begin()), nodes.size() - 1);
        if (end == 0)
            throw OutOfRange("The spline begins later than the time asked for");
    }
    const Node &from = nodes[end - 1], &to = nodes[end];
    return {from, to, (normalisedTime - from.NormalisedTime) / (to.NormalisedTime - from.NormalisedTime)};
}

Vector3 HermiteSpline3::CalculateValue(float normalisedTime) const {
    const Segment segment = FindSegment(normalisedTime);
    return Hermite::CalculateValue(segment.from.Value, segment.from.Gradient, segment.to.Value,
                                   segment.to.Gradient, segment.t);
}

Vector3 HermiteSpline3::CalculateGradient(float normalisedTime) const {
    const Segment segment = FindSegment(normalisedTime);
    return Hermite::CalculateGradient(segment.from.Gradient, segment.to.Gradient, segment.t);
}

}  // namespace Corvane
