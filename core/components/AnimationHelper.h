#pragma once

#include "core/maths/HermiteSpline3.h"

#include <string>

namespace Engine {
class ClipPlayer;
}

namespace Corvane {

// Shows an object as a clip has it at one moment.
struct AnimationHelper {
    static void SampleAnimationNormalizedTime(ClipPlayer& animation, const std::string& clipName,
                                              float normalizedSampleTime,
                                              bool stopAnimationAfterSample = true);
    static void SampleAnimationTime(ClipPlayer& animation, const std::string& clipName, float sampleTime,
                                    bool stopAnimationAfterSample = true);
    // The way that the object takes in the world.
    static HermiteSpline3 ConvertAnimationToHermiteSpline(ClipPlayer& animation, const std::string& clipName,
                                                          int numSamples);
};

}  // namespace Corvane
