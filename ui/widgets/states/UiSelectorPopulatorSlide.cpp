/*
 * Slides from one page to the next. Refresh reads a new state from the selector only while
 * previousState and currentState agree; a difference between them means that a slide is running,
 * and it runs to its end before another state is taken up. Setup must fill stateMap first.
 */
#include "ui/widgets/states/UiSelectorPopulatorSlide.h"

#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"

#include <algorithm>

namespace Corvane {

bool UiSelectorPopulatorSlide::AreSame(const State* left, const State* right) {
    if (!left || !right)
        return left == right;
    return left->state == right->state || left->transform == right->transform;
}

void UiSelectorPopulatorSlide::Switch(State* state, bool active) {
    if (!state || state->transform->GetSceneObject().IsActive() == active)
        return;
    // Refresh asks for activity every frame, but the return above lets origin be stored once,
    // before the page is moved away from it.
    if (active) {
        state->origin = state->transform->PositionFromReference();
    } else {
        state->transform->SetPositionFromReference(state->origin);
    }
    state->transform->GetSceneObject().SetActive(active);
}

void UiSelectorPopulatorSlide::Place(State* state, const Vector3& way, float share) {
    if (state)
        state->transform->SetPositionFromReference(state->origin + way * std::clamp(share, 0.0f, 1.0f));
}

bool UiSelectorPopulatorSlide::Setup() {
    if (!UiSelectorPopulator::Setup())
        return false;
    for (State& state : stateList) {
        if (state.state.empty() || !state.transform)
            continue;
        stateMap[state.state] = &state;
        Switch(&state, false);
    }
    return true;
}

void UiSelectorPopulatorSlide::Refresh() {
    if (AreSame(previousState, currentState)) {
        const std::string now = StateString();
        const auto found = stateMap.find(now);
        currentState = found == stateMap.end() ? nullptr : found->second;
        timer = 0.0f;
        if (AreSame(previousState, currentState))
            return;
        data->OnStateStarted(now);
    }
    Switch(currentState, true);
    timer += data->DeltaTime();
    // With duration 2 and timer 0.5, share is 0.25: the old page is a quarter of offset away, the
    // new one three quarters. A duration of zero skips the division and ends the slide at once.
    if (timer < duration) {
        const float share = timer / duration;
        Place(previousState, reverse ? offset : -offset, share);
        Place(currentState, offset, 1.0f - share);
        return;
    }
    Place(currentState, offset, 0.0f);
    Switch(previousState, false);
    previousState = currentState;
    data->OnStateComplete(std::string(StateString()));
}

}  // namespace Corvane
