#pragma once

#include <memory>
#include <string>

namespace Corvane {

// A state of a ClassStateMachine, which owns it and destroys it when it is replaced.
class IState {
public:
    virtual ~IState() = default;
    virtual bool canBeInterruptedExternally() const = 0;  // false: only its own Update can end it
    virtual void Enter() = 0;
    virtual std::unique_ptr<IState> Update() = 0;  // the next state, or null to stay
    virtual void RenderGui() = 0;
    virtual void Exit() = 0;
    virtual std::string ToString() const = 0;
};

}  // namespace Corvane
