/*
 * Draws the interpolators' results and errors as debug lines, using the attributes in the kept
 * InterpolationLines settings. Each method asks Lines() first and draws nothing when it returns
 * null.
 */
#include "engine/running/Runtime.h"
#include "services/interpolation/Interpolators.h"

namespace Corvane {
namespace {

// Looks up the settings at every call, so switching renderDebugLines takes effect with the next
// line drawn.
const InterpolationLines* Lines() {
    const auto& lines = Current().Keep<InterpolationLines>();
    return lines.renderDebugLines ? &lines : nullptr;
}

}  // namespace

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
