#include "ui/widgets/animation/UiAnimatePopulatorSingleClip.h"

#include "engine/animation/ClipPlayer.h"

namespace Corvane {

std::string UiAnimatePopulatorSingleClip::ClipName() const {
    const Ref<Clip> clip = cachedAnimation ? cachedAnimation->GetClip() : nullptr;
    return clip ? clip->ObjectName() : "";
}

void UiAnimatePopulatorSingleClip::AddClip(const Ref<Clip>& clip, const std::string& name) {
    if (FindWidget(cachedAnimation))
        cachedAnimation->Add(clip, name);
}

void UiAnimatePopulatorSingleClip::SetClip(const Ref<Clip>& clip) {
    if (FindWidget(cachedAnimation))
        cachedAnimation->SetClip(clip);
    skipAnimationUpdate = false;
    if (WasSetup())
        ShowCurrentTime();
}

bool UiAnimatePopulatorSingleClip::Setup() {
    return FindWidget(cachedAnimation) && UiAnimatePopulator::Setup();
}

float UiAnimatePopulatorSingleClip::TotalAnimationTime() const {
    const Ref<Clip>& clip = cachedAnimation->GetClip();
    return clip ? clip->Length() : 0.0f;
}

void UiAnimatePopulatorSingleClip::RefreshAnimate() {
    if (cachedAnimation->IsPlaying())
        cachedAnimation->Stop();
    ClipPlayer::Playing* pose = cachedAnimation->FindClip();
    if (pose && !skipAnimationUpdate) {
        pose->enabled = true;
        pose->weight = 1.0f;
        pose->SetNormalisedTime(data->NormalizedPlaybackTime());
        cachedAnimation->Sample();
        cachedAnimation->Stop();
    }
    using State = UiDataStorageNodeAnimate::State;
    skipAnimationUpdate |= data->AnimateState() == State::Start || data->AnimateState() == State::End;
}

void UiAnimatePopulatorSingleClip::StateHasChangedListener(bool inconsequential) {
    UiAnimatePopulator::StateHasChangedListener(inconsequential);
    skipAnimationUpdate = false;
}

void UiAnimatePopulatorSingleClip::TurnedOn() {
    skipAnimationUpdate = false;
    UiAnimatePopulator::TurnedOn();
    if (WasSetup())
        HideOrShow();
}

}  // namespace Corvane
