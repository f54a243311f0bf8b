#pragma once

#include <memory>
#include <string>

namespace Corvane {

// One state of a ClassStateMachine, which owns it: a state ends when it is replaced.
class IState {
public:
    virtual ~IState() = default;
    virtual bool canBeInterruptedExternally() const = 0;  // or only by its own Update
    virtual void Enter() = 0;
    virtual std::unique_ptr<IState> Update() = 0;  // the state to change to; null: it goes on
    virtual void RenderGui() = 0;
    virtual void Exit() = 0;
    virtual std::string ToString() const = 0;
};

}  // namespace Corvane
