/*
 * Logs for state machines and runs those whose states are objects. Requests from outside pass the
 * interruption checks, whereas a state returned by the current state's own Update is queued
 * directly.
 */
#include "core/states/StateMachine.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {

BaseStateMachine::BaseStateMachine(std::vector<std::string> owners) : ownerLogCategories(std::move(owners)) {
    std::string names;
    for (const std::string& owner : ownerLogCategories)
        names += (names.empty() ? "" : ", ") + owner;
    DebugLogging::Log(logCategory, fmt::format("StateMachine.Create(): ownerLogCategories=[{}]", names));
    Trace("StateMachine.Setup()");
}

void BaseStateMachine::Trace(const std::string& text) const {
    DebugLogging::Log(logCategory, text);
    for (const std::string& category : ownerLogCategories)
        DebugLogging::Log(category, text);
}

void BaseStateMachine::Warn(const std::string& text) const {
    DebugLogging::LogWarning(logCategory, text);
    // Owners get the text as a plain log entry; only the machine's own category gets a warning.
    for (const std::string& category : ownerLogCategories)
        DebugLogging::Log(category, text);
}

ClassStateMachine::ClassStateMachine(std::vector<std::string> owners, std::unique_ptr<IState> initialState)
    : StateMachine(std::move(owners)) {
    // Begin runs here and not in the base constructor because it calls TextOf and OnEnter, which
    // are overridden in this class. The initial state must not be null.
    Begin(std::move(initialState));
}

void ClassStateMachine::RequestState(std::unique_ptr<IState> newState) {
    const std::string refusal =
        "cannot be interrupted externally - cannot request a change to state '" + newState->ToString() + "'.";
    if (!m_currentState->canBeInterruptedExternally())
        return Warn(fmt::format("Current state '{}' {}", m_currentState->ToString(), refusal));
    // The new state would follow the newest pending one, so that one must allow it too: if B is
    // pending and cannot be interrupted, a request for C is dropped.
    if (hasPendingState() && !pendingStates.back()->canBeInterruptedExternally()) {
        return Warn(fmt::format("We already have a pending state '{}' which {}",
                                pendingStates.back()->ToString(), refusal));
    }
    Queue(std::move(newState));
}

IState& ClassStateMachine::Update() {
    UpdateOnce();
    // The reference is valid only until a later Update replaces the state.
    return *m_currentState;
}

void ClassStateMachine::OnUpdate(std::unique_ptr<IState>& state) {
    if (std::unique_ptr<IState> next = state->Update())
        Queue(std::move(next));
}

}  // namespace Corvane
