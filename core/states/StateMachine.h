#pragma once

#include "core/Namespaces.h"
#include "core/states/IState.h"
#include "core/timing/MonotonicTime.h"
#include "engine/base/Event.h"
#include "engine/classes/Enumeration.h"

#include <fmt/format.h>

#include <deque>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Corvane {

// Logs state changes, under its own category and those of its owners.
class BaseStateMachine {
public:
    static constexpr const char* logCategory = "Corvane.StateManagement.BaseStateMachine";

protected:
    explicit BaseStateMachine(std::vector<std::string> owners);
    ~BaseStateMachine() { Trace("StateMachine.Dispose()"); }
    void Trace(const std::string& text) const;
    void Warn(const std::string& text) const;

private:
    std::vector<std::string> ownerLogCategories;
};

// Holds one current state. Requested states are entered one after the other in the next Update; requests made
// during an Update wait for the following one, and an Update inside another does nothing. A state becomes the
// current one after it was entered and announced, also when a listener throws. If entering it throws, it
// stays requested.
template <class TState>
class StateMachine : public BaseStateMachine {
public:
    bool hasPendingState() const { return !pendingStates.empty(); }
    const TState& currentState() const { return m_currentState; }
    TimeSpan timeCurrentInState() const { return MonotonicTime::TimeUntilNow(stateStartTime); }
    int numFramesInState() const { return m_numFramesInState; }

    Event<const TState&, const TState&> onStateChanged;  // old and new state

protected:
    using BaseStateMachine::BaseStateMachine;

    virtual std::string TextOf(const TState& state) const = 0;
    virtual void OnEnter(TState&) {}
    virtual void OnExit(TState&) {}
    virtual void OnUpdate(TState&) {}

    void Begin(TState initialState) {
        m_currentState = std::move(initialState);
        Enter(m_currentState);
    }
    void Queue(TState newState) {
        Trace(fmt::format("StateMachine.ChangeState(): newState = {}", TextOf(newState)));
        pendingStates.push_back(std::move(newState));
    }
    void UpdateOnce() {
        if (std::exchange(m_isUpdating, true))
            return;
        const struct End {
            bool& isUpdating;
            ~End() { isUpdating = false; }
        } end{m_isUpdating};
        UpdatePendingStates();
        OnUpdate(m_currentState);
    }

    TState m_currentState{};
    std::deque<TState> pendingStates;  // keeps its elements in place when one is added

private:
    void UpdatePendingStates() {
        if (!hasPendingState())
            ++m_numFramesInState;
        for (std::size_t left = pendingStates.size(); left > 0; --left) {
            TState& pending = pendingStates.front();
            Trace(fmt::format("StateMachine.UpdatePendingState(): pendingState={}", TextOf(pending)));
            Trace(fmt::format("StateMachine.ExitState(): stateToExit={}", TextOf(m_currentState)));
            OnExit(m_currentState);
            Enter(pending);
            try {
                onStateChanged(m_currentState, pending);
            } catch (...) {
                TakeOver();
                throw;
            }
            TakeOver();
        }
    }
    void TakeOver() {
        // Destroyed last, since its destructor may request a state.
        [[maybe_unused]] const TState previous =
            std::exchange(m_currentState, std::move(pendingStates.front()));
        pendingStates.pop_front();
    }
    void Enter(TState& state) {
        Trace(fmt::format("StateMachine.EnterState(): stateToEnter={}", TextOf(state)));
        m_numFramesInState = 0;
        stateStartTime = MonotonicTime::now();
        OnEnter(state);
    }

    MonotonicTime stateStartTime = MonotonicTime::FromTicks(0);
    int m_numFramesInState = 0;
    bool m_isUpdating = false;
};

// Its states are objects with their own behaviour.
class ClassStateMachine : public StateMachine<std::unique_ptr<IState>> {
public:
    ClassStateMachine(std::vector<std::string> owners, std::unique_ptr<IState> initialState);

    // Refused, with a warning, when the previous state cannot be interrupted.
    void RequestState(std::unique_ptr<IState> newState);
    IState& Update();
    void RenderGui() { m_currentState->RenderGui(); }

protected:
    std::string TextOf(const std::unique_ptr<IState>& state) const override { return state->ToString(); }
    void OnEnter(std::unique_ptr<IState>& state) override { state->Enter(); }
    void OnExit(std::unique_ptr<IState>& state) override { state->Exit(); }
    void OnUpdate(std::unique_ptr<IState>& state) override;
};

// Its states are plain values; listeners implement the behaviour.
template <class TStateEnum>
class EnumStateMachine : public StateMachine<TStateEnum> {
public:
    EnumStateMachine(std::vector<std::string> owners, TStateEnum initialState)
        : StateMachine<TStateEnum>(std::move(owners)) {
        this->Begin(initialState);
    }

    void RequestState(TStateEnum newState) { this->Queue(newState); }
    TStateEnum Update() {
        this->UpdateOnce();
        return this->m_currentState;
    }
    void RenderGui() { onRenderGui(this->m_currentState); }

    Event<TStateEnum> onUpdate, onRenderGui;

protected:
    std::string TextOf(const TStateEnum& state) const override { return NameOf(state); }
    void OnUpdate(TStateEnum& state) override { onUpdate(state); }
};

}  // namespace Corvane
