/*
 * Plays sounds and runs callbacks when the transition to a state starts or ends. Both overrides
 * first raise the event of the base class, then convert the name back to a T and play the sounds
 * whose phase and state match. Completion goes on to call the registered callbacks with that
 * value. A derived class supplies the sounds through BaseAudioTriggers, which is asked anew each
 * time.
 */
#pragma once

#include "ui/model/pictures/UiDataStorageNodeAudioClip.h"
#include "ui/model/states/UiDataStorageNodeSelector.h"

#include <functional>
#include <memory>

namespace Corvane {

// A selector with sounds for the beginning and end of its states. It calls a callback at each end, until that
// asks to stop.
template <class T>
class UiDataStorageNodeSelectorAnimationEnumeration : public UiDataStorageNodeSelectorEnumeration<T> {
public:
    using ActionState = UiDataStorageNode::ActionState;
    using StateCompleteAction = std::function<ActionState(T state)>;

    enum class Phase { Started, Complete };
    struct BaseAudio {
        Phase phase = Phase::Started;
        Ref<UiDataStorageNodeAudioClip> clip;
        T state{};
    };

    void AddStateCompleteAction(StateCompleteAction action) {
        // Held by pointer because function objects cannot be compared with each other;
        // OnStateComplete finds the entry to erase by its pointer.
        completeActionList.push_back(std::make_shared<StateCompleteAction>(std::move(action)));
    }

    void OnStateStarted(const std::string& stateString) override {
        UiDataStorageNodeSelector::OnStateStarted(stateString);
        TriggerAudio(Phase::Started, this->GetState(stateString));
    }
    void OnStateComplete(const std::string& stateString) override {
        UiDataStorageNodeSelector::OnStateComplete(stateString);
        const T state = this->GetState(stateString);
        TriggerAudio(Phase::Complete, state);
        // Walks a copy, so a callback may change the list, and it stays alive while it runs even
        // if it is erased. One that is added meanwhile is first called at the next completion.
        for (const auto& action : std::vector(completeActionList)) {
            if ((*action)(state) == ActionState::Stop)
                std::erase(completeActionList, action);
        }
    }
    void OnShutdown() override {
        completeActionList.clear();
        UiDataStorageNodeSelector::OnShutdown();
    }

protected:
    virtual std::vector<BaseAudio> BaseAudioTriggers() const { return {}; }

private:
    FIELDS(UiDataStorageNodeSelectorEnumeration<T>)

    void TriggerAudio(Phase phase, T state) {
        for (const BaseAudio& audio : BaseAudioTriggers()) {
            if (audio.phase == phase && audio.state == state)
                audio.clip->PlayFlat(this->RequireManager());
        }
    }

    std::vector<std::shared_ptr<StateCompleteAction>> completeActionList;
};

}  // namespace Corvane
