/*
 * Plays the clip that belongs to the animation chosen by the node and tells the node when it has
 * ended. Refresh compares the wanted animation with the current one, so a clip starts on a change
 * or on a restart request and not at every refresh.
 */
#include "idle/menus/widgets/UiBouncePopulator.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Template {

bool UiBouncePopulator::Setup() {
    if (!data)
        return false;
    animationBehaviour = GetSceneObject().Add<ClipPlayer>();
    animationBehaviour->SetPlaysAtOnce(false);
    return true;
}

void UiBouncePopulator::Refresh() {
    if (const BounceAnimation* wanted = data->animation.Find()) {
        if (currentAnimation != *wanted || data->Restart())
            Play(*wanted);
    } else {
        currentAnimation.reset();
        Stop();
    }
    if (startedPlaying && !animationBehaviour->IsPlaying()) {
        // Cleared first, so that each start reports its end once.
        startedPlaying = false;
        data->OnFinished();
    }
    const float scaled = Current().GetClock().DeltaTime();
    // Dividing by the scaled time cancels it out: 0.02 seconds of node time against 0.04 scaled
    // gives speed 0.5. A paused clock has a scaled time of 0 and is left out.
    if (startedPlaying && scaled > 0.0f) {
        if (auto* clip = animationBehaviour->FindClip())
            clip->speed = data->DeltaTime() / scaled;
    }
}

void UiBouncePopulator::Play(BounceAnimation animation) {
    currentAnimation = animation;
    // The name of the enumerator is part of the path, so renaming one means renaming its clip.
    const std::string path = "animation/animation_bounce_" + LowerAscii(NameOf(animation));
    Stop();
    const Ref<Clip> clip = Current().GetResources().Load<Clip>(path);
    if (!clip)
        return;
    animationBehaviour->SetClip(clip);
    startedPlaying = animationBehaviour->Play();
}

void UiBouncePopulator::Stop() {
    if (!animationBehaviour->IsPlaying())
        return;
    // Rewinding and sampling put the object back into the clip's first pose before it stops.
    animationBehaviour->Rewind();
    animationBehaviour->Sample();
    animationBehaviour->Stop();
}

void UiBouncePopulator::TurnedOn() {
    if (std::exchange(wasPlaying, false))
        animationBehaviour->Play();
    UiPopulatorOf::TurnedOn();
}

void UiBouncePopulator::TurnedOff() {
    UiPopulatorOf::TurnedOff();
    wasPlaying = animationBehaviour && animationBehaviour->IsPlaying();
}

}  // namespace Template
