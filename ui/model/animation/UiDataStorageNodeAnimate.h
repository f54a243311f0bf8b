#pragma once

#include "ui/model/nodes/DataValue.h"

#include <vector>

namespace Corvane {

class UiDataStorageNodeAudioClip;

// The timeline of an animation, from 0 at its start to 1 at its end. Code sets the target; populators provide
// the duration and display the state for the current time.
class UiDataStorageNodeAnimate : public UiDataStorageNode {
public:
    enum class State { Start, Forward, End, Backward };
    NESTED_ENUMERATION(State, Start, Forward, End, Backward)

    State AnimateState() const { return animateState; }
    void SetAnimateState(State value);
    float NormalizedPlaybackTime() const;
    void SetNormalizedPlaybackTime(float time) { normalizedPlaybackTime = time; }
    float AnimationLength() const { return exteriorSetAnimationLength; }
    // In seconds; the animation only runs once this is known.
    void SetAnimationTimeValues(float animationLength);

    void RegisterAffectedNode(UiDataStorageNode& node);
    void UnregisterAffectedNode(UiDataStorageNode& node);

    UpdateState OnUpdate() override;
    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

    BooleanValue allowDisableGameObjectState;  // the object may be deactivated in one of the states
    float animationTimeScale = 1.0f;

    Event<> reachedEndOfPlaybackEvent;
    Event<> reachedStartOfPlaybackEvent;
    Event<bool> stateHasChangedEvent;  // `inconsequential` is true when it is already there

private:
    FIELDS(UiDataStorageNode, allowDisableGameObjectState, forwardAudio, backwardAudio, animateState, looping,
           animationTimeScale)

    void Play(const Ref<UiDataStorageNodeAudioClip>& clip);
    void CountAffected(int difference);
    void Advance(float distance);

    Ref<UiDataStorageNodeAudioClip> forwardAudio, backwardAudio;  // played when the direction changes
    State animateState = State::Start;
    State previousState = State::Start;
    bool looping = false;
    bool hasHadEssentialValuesSet = false;
    float normalizedPlaybackTime = 0.0f;
    float exteriorSetAnimationLength = 0.0f;
    float playbackSpeed = 0.0f;     // normalised time per second; 0: no duration, it ends with its first step
    bool startedAnimators = false;  // the affected nodes include this one in their count
    std::vector<BackRef<UiDataStorageNode>> affectedNodeList;
};

}  // namespace Corvane
