/*
 * Poses an object at a chosen moment of a clip by starting the clip, setting its time and sampling
 * it, then stopping the player if asked. The spline conversion repeats this at even steps and
 * reads the object's transform after each one.
 */
#include "core/components/AnimationHelper.h"

#include "engine/animation/Clip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Error.h"
#include "engine/objects/Transform.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Corvane {
namespace {

ClipPlayer::Playing& Play(ClipPlayer& animation, const std::string& clipName) {
    if (!animation.Play(clipName))
        throw ArgumentError(fmt::format("The object has no clip \"{}\"", clipName));
    // The result is dereferenced unchecked, which relies on Play() having succeeded for this name.
    return *animation.Find(clipName);
}

}  // namespace

void AnimationHelper::SampleAnimationNormalizedTime(ClipPlayer& animation, const std::string& clipName,
                                                    float normalizedSampleTime,
                                                    bool stopAnimationAfterSample) {
    Play(animation, clipName).SetNormalisedTime(normalizedSampleTime);
    animation.Sample();
    if (stopAnimationAfterSample)
        animation.Stop();
}

void AnimationHelper::SampleAnimationTime(ClipPlayer& animation, const std::string& clipName,
                                          float sampleTime, bool stopAnimationAfterSample) {
    Play(animation, clipName).time = sampleTime;
    animation.Sample();
    if (stopAnimationAfterSample)
        animation.Stop();
}

HermiteSpline3 AnimationHelper::ConvertAnimationToHermiteSpline(ClipPlayer& animation,
                                                                const std::string& clipName, int numSamples) {
    std::vector<HermiteSpline3::Node> nodes;
    // Both ends are included: numSamples = 4 gives 5 nodes, at 0, 0.25, 0.5, 0.75 and 1. It must
    // be at least 1, because 0 would divide zero by zero.
    for (int sample = 0; sample <= numSamples; ++sample) {
        const float time = static_cast<float>(sample) / static_cast<float>(numSamples);
        // At its very end, a looping clip is at its start again.
        SampleAnimationNormalizedTime(animation, clipName, std::min(time, std::nextafter(1.0f, 0.0f)));
        // The transform is read after the player has stopped, so the sampled pose must outlast
        // Stop(). The node keeps the unclamped time, so the last one is at exactly 1.
        nodes.push_back({animation.GetTransform().Position(), animation.GetTransform().Forward(), time});
    }
    return HermiteSpline3(std::move(nodes));
}

}  // namespace Corvane
