/*
 * Shows a selector's state by playing a clip, setting animator flags or displaying a copied
 * prefab. Refresh compares the selector's state with what was applied before and acts on a
 * difference; the clip and prefab variants also have work to do while the state stays the same.
 * Setup must have succeeded first, since Refresh uses the selector and widgets without checks. The
 * currentState pointers lead into stateList, so that list must not be resized.
 */
#include "ui/widgets/states/AnimatedSelectorPopulators.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Objects.h"
#include "ui/widgets/animation/UiAnimatePopulatorSingleClip.h"

namespace Corvane {

bool UiSelectorPopulatorAnimation::Setup() {
    if (!UiSelectorPopulator::Setup() || (!animateSingleClip && !FindWidget(animationObject)))
        return false;
    for (const State& state : stateList) {
        if (!state.animation)
            continue;
        if (animateSingleClip)
            animateSingleClip->AddClip(state.animation, state.animation->ObjectName());
        else
            animationObject->Add(state.animation, state.animation->ObjectName());
    }
    return true;
}

void UiSelectorPopulatorAnimation::Refresh() {
    const std::string now = StateString();
    if (!currentState || currentState->state != now) {
        // With no state applied yet, animateAtStartup = false keeps the clip from playing, though
        // the state is still reported as started. A single clip populator plays it in any case.
        const bool isSilent = !currentState && !animateAtStartup && !animateSingleClip;
        currentState = Find(stateList, now);
        if (currentState) {
            data->OnStateStarted(now);
            if (!isSilent && currentState->animation)
                Animate(currentState->animation);
        }
    }
    // Only Animate without a single clip populator sets playing, so animationObject, which may be
    // null otherwise, is not touched here.
    if (playing && !animationObject->IsPlaying()) {
        playing = false;
        ReportComplete();
    }
}

void UiSelectorPopulatorAnimation::Animate(const Ref<Clip>& clip) {
    if (!animateSingleClip) {
        animationObject->SetClip(clip);
        playing = animationObject->Play();
        return;
    }
    animateSingleClip->SetClip(clip);
    if (UiDataStorageNodeAnimate* node = animateSingleClip->AnimationDataStorageNode())
        node->stateHasChangedEvent.Add(this, &UiSelectorPopulatorAnimation::OnSingleClipComplete);
}

void UiSelectorPopulatorAnimation::OnSingleClipComplete(bool) {
    animateSingleClip->AnimationDataStorageNode()->stateHasChangedEvent.Remove(
        this, &UiSelectorPopulatorAnimation::OnSingleClipComplete);
    ReportComplete();
}

void UiSelectorPopulatorAnimation::ReportComplete() {
    if (currentState)
        data->OnStateComplete(currentState->state);
}

bool UiSelectorPopulatorBoolAnimator::Setup() {
    return UiSelectorPopulator::Setup() && FindWidget(animator);
}

void UiSelectorPopulatorBoolAnimator::Refresh() {
    const std::string now = StateString();
    if (currentState && currentState->state == now)
        return;
    currentState = Find(stateList, now);
    if (!currentState)
        return;
    data->OnStateStarted(now);
    SetParameters();
}

// Parameters that the state does not list keep their values from earlier states.
void UiSelectorPopulatorBoolAnimator::SetParameters() {
    for (const AnimationTrigger& trigger : currentState->animatorTriggers)
        animator->SetBool(trigger.parameter, trigger.parameterState);
}

// While they were hidden, the animator has lost its parameters.
void UiSelectorPopulatorBoolAnimator::TurnedOn() {
    UiSelectorPopulator::TurnedOn();
    // Refresh would return early because the state is unchanged, so the parameters are written
    // here, without a second start report.
    if (currentState)
        SetParameters();
}

void UiSelectorPopulatorPrefab::Refresh() {
    const State* state = Find(stateList, StateString());
    const Ref<SceneObject>* assigned =
        state && state->prefabData ? state->prefabData->prefab.Find() : nullptr;
    const Ref<SceneObject> wanted = assigned ? *assigned : nullptr;
    // The instance is rebuilt only when the prefab differs; a state without one gives null and so
    // removes the old instance.
    if (wanted != prefabReference) {
        prefabReference = wanted;
        if (const Ref<SceneObject> old = std::exchange(prefabInstance, nullptr)) {
            old->SetActive(false);
            Destroy(old);
        }
        if (prefabReference) {
            prefabInstance = Copy(*prefabReference, &GetSceneObject());
            // A non-null prefabReference implies that state and its prefabData were found above,
            // so both can be dereferenced.
            prefabController.SetupInstance(*state->prefabData, *prefabInstance, state->progress);
        }
    }
    if (prefabInstance)
        prefabController.Refresh();
}

}  // namespace Corvane
