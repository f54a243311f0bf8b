#include "ui/widgets/states/AnimatedSelectorPopulators.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Objects.h"

namespace Corvane {

bool UiSelectorPopulatorAnimation::Setup() {
    if (!UiSelectorPopulator::Setup() || !FindWidget(animationObject))
        return false;
    for (const State& state : stateList) {
        if (state.animation)
            animationObject->Add(state.animation, state.animation->ObjectName());
    }
    return true;
}

void UiSelectorPopulatorAnimation::Refresh() {
    const std::string now = StateString();
    if (!currentState || currentState->state != now) {
        const bool isSilent = !currentState && !animateAtStartup;
        currentState = Find(stateList, now);
        if (currentState) {
            data->OnStateStarted(now);
            if (!isSilent && currentState->animation) {
                animationObject->SetClip(currentState->animation);
                playing = animationObject->Play();
            }
        }
    }
    if (playing && !animationObject->IsPlaying()) {
        playing = false;
        if (currentState)
            data->OnStateComplete(currentState->state);
    }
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
    for (const AnimationTrigger& trigger : currentState->animatorTriggers)
        animator->SetBool(trigger.parameter, trigger.parameterState);
}

void UiSelectorPopulatorPrefab::Refresh() {
    const State* state = Find(stateList, StateString());
    const Ref<SceneObject>* assigned =
        state && state->prefabData ? state->prefabData->prefab.Find() : nullptr;
    const Ref<SceneObject> wanted = assigned ? *assigned : nullptr;
    if (wanted != prefabReference) {
        prefabReference = wanted;
        if (const Ref<SceneObject> old = std::exchange(prefabInstance, nullptr)) {
            old->SetActive(false);
            Destroy(old);
        }
        if (prefabReference) {
            prefabInstance = Copy(*prefabReference, &GetSceneObject());
            prefabController.SetupInstance(*state->prefabData, *prefabInstance, state->progress);
        }
    }
    if (prefabInstance)
        prefabController.Refresh();
}

}  // namespace Corvane
