/*
 * Offers sampling calls that keep no state of their own and act directly on the player passed in.
 */
#pragma once

#include "core/maths/HermiteSpline3.h"

#include <string>

namespace Engine {
class ClipPlayer;
}

namespace Corvane {

// Samples an object's animation at single moments.
struct AnimationHelper {
    // The time is a fraction of the clip, with 0 at its start and 1 at its end.
    static void SampleAnimationNormalizedTime(ClipPlayer& animation, const std::string& clipName,
                                              float normalizedSampleTime,
                                              bool stopAnimationAfterSample = true);
    // The time is set as it is, not scaled by the clip's length. All three functions throw
    // ArgumentError if the clip cannot be played.
    static void SampleAnimationTime(ClipPlayer& animation, const std::string& clipName, float sampleTime,
                                    bool stopAnimationAfterSample = true);
    // The object's path in world space.
    static HermiteSpline3 ConvertAnimationToHermiteSpline(ClipPlayer& animation, const std::string& clipName,
                                                          int numSamples);
};

}  // namespace Corvane
