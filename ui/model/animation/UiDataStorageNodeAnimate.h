#pragma once

#include "ui/model/nodes/DataValue.h"

#include <vector>

namespace Corvane {

class UiDataStorageNodeAudioClip;

// The clock of an animation: from 0, its start, to 1, its end. Code tells it where to go; populators tell it
// how long that takes, and show what belongs to its time.
class UiDataStorageNodeAnimate : public UiDataStorageNode {
public:
    enum class State { Start, Forward, End, Backward };
    NESTED_ENUMERATION(State, Start, Forward, End, Backward)

    State AnimateState() const { return animateState; }
    void SetAnimateState(State value);
    float NormalizedPlaybackTime() const;
    void SetNormalizedPlaybackTime(float time) { normalizedPlaybackTime = time; }
    float AnimationLength() const { return exteriorSetAnimationLength; }
    void SetAnimationTimeValues(float animationLength);  // in seconds; it stands still until this is known

    void RegisterAffectedNode(UiDataStorageNode& node);
    void UnregisterAffectedNode(UiDataStorageNode& node);

    UpdateState OnUpdate() override;
    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

    BooleanValue allowDisableGameObjectState;  // its object may be switched off in one of the states
    float animationTimeScale = 1.0f;

    Event<> reachedEndOfPlaybackEvent;
    Event<> reachedStartOfPlaybackEvent;
    Event<bool> stateHasChangedEvent;  // `inconsequential`: it is where it is told to go

private:
    FIELDS(UiDataStorageNode, allowDisableGameObjectState, forwardAudio, backwardAudio, animateState, looping,
           animationTimeScale)

    void Play(const Ref<UiDataStorageNodeAudioClip>& clip);
    void CountAffected(int difference);
    void Advance(float distance);

    Ref<UiDataStorageNodeAudioClip> forwardAudio, backwardAudio;  // when it turns round
    State animateState = State::Start;
    State previousState = State::Start;
    bool looping = false;
    bool hasHadEssentialValuesSet = false;
    float normalizedPlaybackTime = 0.0f;
    float exteriorSetAnimationLength = 0.0f;
    bool startedAnimators = false;  // the affected nodes count this one
    std::vector<BackRef<UiDataStorageNode>> affectedNodeList;
};

}  // namespace Corvane
