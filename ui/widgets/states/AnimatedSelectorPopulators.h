#pragma once

#include "ui/widgets/states/UiSelectorPopulator.h"
#include "ui/widgets/templates/UiPrefabController.h"

#include <optional>
#include <string>

namespace Engine {
class Clip;
class ClipPlayer;
}  // namespace Engine

// Selector populators with animations or created objects.
namespace Corvane {

class UiAnimatePopulatorSingleClip;

// Plays a clip for each state, and reports its beginning and end to the selector. With `animateSingleClip`,
// the clips are displayed at that populator's time instead, and end when its node changes its state.
class UiSelectorPopulatorAnimation : public UiSelectorPopulator {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    struct State {
        std::string state;
        Ref<Clip> animation;
        RECORD(state, animation)
    };
    FIELDS(UiSelectorPopulator, stateList, animationObject, animateSingleClip, animateAtStartup)
    void Animate(const Ref<Clip>& clip);
    void OnSingleClipComplete(bool inconsequential);
    void ReportComplete();

    std::vector<State> stateList;
    Ref<ClipPlayer> animationObject;
    Ref<UiAnimatePopulatorSingleClip> animateSingleClip;
    bool animateAtStartup = true;  // also plays the clip of the initial state
    const State* currentState = nullptr;
    bool playing = false;
};

// Sets boolean parameters of an animator for each state.
class UiSelectorPopulatorBoolAnimator : public UiSelectorPopulator {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void TurnedOn() override;

private:
    struct AnimationTrigger {
        std::string parameter;
        bool parameterState = false;
        RECORD(parameter, parameterState)
    };
    struct State {
        std::string state;
        std::vector<AnimationTrigger> animatorTriggers;
        RECORD(state, animatorTriggers)
    };
    FIELDS(UiSelectorPopulator, stateList, animator)
    void SetParameters();

    std::vector<State> stateList;
    Ref<Animator> animator;
    const State* currentState = nullptr;
};

// Displays a copy of a template for each state.
class UiSelectorPopulatorPrefab : public UiSelectorPopulator {
public:
    void Refresh() override;
    std::vector<std::string> StateNameList() const { return NamesOf(stateList); }

private:
    struct State {
        std::string state;
        Ref<UiDataStorageNodePrefab> prefabData;
        std::optional<UiPrefabController::Progress> progress;
        RECORD(state, prefabData, progress)
    };
    FIELDS(UiSelectorPopulator, stateList)

    std::vector<State> stateList;
    Ref<SceneObject> prefabReference, prefabInstance;  // what is displayed
    UiPrefabController prefabController;
};

}  // namespace Corvane
