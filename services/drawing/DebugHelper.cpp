/*
 * Breaks debug shapes into straight lines and adds them to the line list of the current runtime's
 * drawing. The arrow and the sphere first compute points and hand them to the fan or the strip;
 * like the crosshair, these end in `DebugLineAttributes::DrawLine`, which passes on colour,
 * duration and depth test. Nothing is kept here between calls.
 */
#include "services/drawing/DebugHelper.h"

#include "engine/drawing/Drawing.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <vector>

namespace Corvane {

void DebugLineAttributes::DrawLine(const Vector3& start, const Vector3& end) const {
    Current().GetDrawing().Lines().Add(start, end, colour, duration, depthTest);
}

void DebugHelper::DrawLineFan(std::span<const Vector3> points, const LineAttributes& attributes) {
    // Starts at 1, so an empty span or a single point draws nothing and `points[0]` is not read.
    for (std::size_t index = 1; index < points.size(); ++index)
        attributes.DrawLine(points[0], points[index]);
}

void DebugHelper::DrawLineStrip(std::span<const Vector3> points, const LineAttributes& attributes) {
    for (std::size_t index = 1; index < points.size(); ++index)
        attributes.DrawLine(points[index - 1], points[index]);
}

void DebugHelper::DrawArrow(const Vector3& from, const Vector3& to, const LineAttributes& attributes) {
    const float length = glm::distance(from, to);
    const Normal along = Normal::FromVectorBetween(from, to);
    const Normal aside = Normal::Dot(along, Normal::forward) > 0.707f ? Normal::up : Normal::forward;
    const Normal first = Normal::Cross(along, Normal::Cross(along, aside));
    const Normal second = Normal::Cross(along, first);
    // An arrow of length 4 has its neck 1 before the tip, and barbs that reach 0.4 sideways.
    const Vector3 neck = to - along * (length * 0.25f);
    const float width = length * 0.1f;
    // The tip comes first because the fan draws from it: one line is the shaft, the other four are
    // the barbs.
    const Vector3 points[] = {
        to, from, neck + second * width, neck - second * width, neck + first * width, neck - first * width};
    DrawLineFan(points, attributes);
}

void DebugHelper::DrawCrosshair(const Vector3& position, float size, const LineAttributes& attributes) {
    for (const Normal& way : {Normal::right, Normal::up, Normal::forward})
        attributes.DrawLine(position - way * size, position + way * size);
}

void DebugHelper::DrawSphere(const Vector3& position, float radius, int numSegments,
                             const LineAttributes& attributes) {
    const auto drawCircle = [&](const Vector3& sineAxis, const Vector3& cosineAxis) {
        std::vector<Vector3> points;
        // Includes `numSegments` itself, as the strip does not close on its own: 4 segments give 5
        // points, at 0, 90, 180, 270 and 360 degrees.
        for (int index = 0; index <= numSegments; ++index) {
            const Angle angle =
                Angle::degrees360 * static_cast<float>(index) / static_cast<float>(numSegments);
            points.push_back(position + (sineAxis * angle.Sin() + cosineAxis * angle.Cos()) * radius);
        }
        DrawLineStrip(points, attributes);
    };
    // Zero segments would divide by zero in the angle.
    if (numSegments <= 0)
        return;
    drawCircle(Normal::up, Normal::forward);
    drawCircle(Normal::right, Normal::forward);
    drawCircle(Normal::right, Normal::up);
}

}  // namespace Corvane
