/*
 * Turns samples into text for the interpolators' log and draws their debug lines. The text
 * overloads build on the one for Vector3, except for Normal, which formats itself; the drawing
 * methods do nothing while Lines() returns null.
 */
#include "services/interpolation/Interpolators.h"

#include "engine/running/Runtime.h"

namespace Corvane {
namespace {

const InterpolationLines* Lines() {
    const auto& lines = Current().Keep<InterpolationLines>();
    return lines.renderDebugLines ? &lines : nullptr;
}

}  // namespace

std::string TextOfSample(const Vector3& sample) {
    // Two decimals only, so samples that differ by less can look the same in the log although they
    // were logged as a change.
    return fmt::format("({:.2f}, {:.2f}, {:.2f})", sample.x, sample.y, sample.z);
}

std::string TextOfSample(const PositionAndVelocity& sample) {
    return fmt::format("(position={}, velocity={})", TextOfSample(sample.position),
                       TextOfSample(sample.velocity));
}

std::string TextOfSample(const Normal& sample) {
    return sample.ToString();
}

// Written as Euler angles, which are easier to read than the four components.
std::string TextOfSample(const Quaternion& sample) {
    return TextOfSample(ToEuler(sample));
}

void InterpolationLines::ShowResult(const Vector3& position) {
    if (const InterpolationLines* lines = Lines())
        DebugHelper::DrawCrosshair(position, 0.05f, lines->result);
}

void InterpolationLines::ShowInitialError(const Vector3& shown, const Vector3& corrected) {
    if (const InterpolationLines* lines = Lines())
        DebugHelper::DrawArrow(shown, corrected, lines->initialError);
}

void InterpolationLines::ShowCurrentError(const Vector3& corrected, const Vector3& current) {
    if (const InterpolationLines* lines = Lines())
        DebugHelper::DrawArrow(corrected, current, lines->currentError);
}

}  // namespace Corvane
