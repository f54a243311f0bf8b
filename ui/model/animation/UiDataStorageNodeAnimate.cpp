/*
 * Moves a normalised time between 0 and 1 according to the current state and raises events when
 * the state changes or an end is reached. SetAnimateState pins the time for the two resting
 * states, while OnUpdate moves it for the two playing ones and, unless looping, comes to rest at
 * the end. Affected nodes carry a reference count that includes this animation while it plays;
 * startedAnimators records whether they do, so that registration, updates and shutdown keep the
 * count balanced.
 */
#include "ui/model/animation/UiDataStorageNodeAnimate.h"

#include "ui/model/panels/UiManager.h"
#include "ui/model/pictures/UiDataStorageNodeAudioClip.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

void UiDataStorageNodeAnimate::SetAnimateState(State value) {
    if (value == State::Start || value == State::End)
        normalizedPlaybackTime = value == State::End ? 1.0f : 0.0f;
    // previousState is not updated until further down, so here it is still the state before the
    // current one: after Forward and then End, a call with Backward plays the backward sound.
    if (value == State::Forward && previousState == State::Backward)
        Play(forwardAudio);
    if (value == State::Backward && previousState == State::Forward)
        Play(backwardAudio);
    previousState = std::exchange(animateState, value);
    // Setting the same state again raises no event, though Start and End have already reset the
    // time above.
    if (value == previousState)
        return;
    // Going backward from Start or forward from End leaves nothing to play, which listeners are
    // told with true.
    const bool isThere = (previousState == State::Start && value == State::Backward) ||
                         (previousState == State::End && value == State::Forward);
    stateHasChangedEvent(isThere);
}

void UiDataStorageNodeAnimate::Play(const Ref<UiDataStorageNodeAudioClip>& clip) {
    if (clip)
        clip->PlayFlat(RequireManager());
}

float UiDataStorageNodeAnimate::NormalizedPlaybackTime() const {
    if (animateState == State::Start)
        return 0.0f;
    return animateState == State::End ? 1.0f : normalizedPlaybackTime;
}

void UiDataStorageNodeAnimate::SetAnimationTimeValues(float animationLength) {
    exteriorSetAnimationLength = animationLength;
    // A length of 2 seconds gives 0.5 per second.
    playbackSpeed = animationLength > 0.0f ? 1.0f / animationLength : 0.0f;
    hasHadEssentialValuesSet = true;
}

// ---- Affected nodes

void UiDataStorageNodeAnimate::RegisterAffectedNode(UiDataStorageNode& node) {
    affectedNodeList.emplace_back(node);
    // Adds 1 during playback and 0 otherwise, because CountAffected runs only when playback starts
    // or stops and would miss a node that joins in between.
    node.AnimatorReferenceCount += startedAnimators;
}

void UiDataStorageNodeAnimate::UnregisterAffectedNode(UiDataStorageNode& node) {
    const auto found = std::ranges::find(affectedNodeList, &node);
    // A node that was not registered must keep its count.
    if (found == affectedNodeList.end())
        return;
    affectedNodeList.erase(found);
    node.AnimatorReferenceCount -= startedAnimators;
}

void UiDataStorageNodeAnimate::CountAffected(int difference) {
    for (const BackRef<UiDataStorageNode>& node : affectedNodeList) {
        if (node)
            node->AnimatorReferenceCount += difference;
    }
}

// ---- Playback

UpdateState UiDataStorageNodeAnimate::OnUpdate() {
    if (!hasHadEssentialValuesSet)
        return UpdateState::Updating;
    const bool isPlaying = animateState == State::Forward || animateState == State::Backward;
    // The counts change only on a switch between playing and resting. When Advance finishes the
    // animation, its nodes stay counted until the next update comes through here.
    if (std::exchange(startedAnimators, isPlaying) != isPlaying)
        CountAffected(isPlaying ? 1 : -1);
    if (!isPlaying)
        return UpdateState::Updating;
    const bool takesTime = playbackSpeed > 0.0f;
    const float distance = takesTime ? DeltaTime() * animationTimeScale * playbackSpeed : 1.0f;
    if (looping) {
        const float time = normalizedPlaybackTime + (animateState == State::Forward ? distance : -distance);
        // Subtracting the floor wraps in both directions: 1.2 becomes 0.2 and -0.25 becomes 0.75.
        normalizedPlaybackTime = takesTime ? time - std::floor(time) : 0.0f;
    } else {
        Advance(distance);
    }
    return UpdateState::Updating;
}

void UiDataStorageNodeAnimate::Advance(float distance) {
    if (animateState == State::Forward) {
        normalizedPlaybackTime += distance;
        if (normalizedPlaybackTime < 1.0f)
            return;
        // The state is set before the event, so handlers already see End, and any overshoot is
        // replaced by exactly 1.
        SetAnimateState(State::End);
        reachedEndOfPlaybackEvent();
    } else {
        normalizedPlaybackTime -= distance;
        if (normalizedPlaybackTime > 0.0f)
            return;
        SetAnimateState(State::Start);
        reachedStartOfPlaybackEvent();
    }
}

void UiDataStorageNodeAnimate::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNode::OnInitialise(source);
    RegisterForUpdate(UpdateType::Update);
}

void UiDataStorageNodeAnimate::OnShutdown() {
    if (IsRegisteredForUpdate(UpdateType::Update))  // not if its panel failed to open
        UnregisterForUpdate(UpdateType::Update);
    // No further update will release the nodes if shutdown comes during playback.
    if (std::exchange(startedAnimators, false))
        CountAffected(-1);
    reachedEndOfPlaybackEvent.Clear();
    reachedStartOfPlaybackEvent.Clear();
    stateHasChangedEvent.Clear();
    UiDataStorageNode::OnShutdown();
}

}  // namespace Corvane
