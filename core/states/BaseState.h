#pragma once

#include "core/IDebugLogType.h"
#include "core/states/IState.h"
#include "core/timing/MonotonicTime.h"

namespace Corvane {

// A state that measures the time since it was entered.
class BaseState : public IState, public IDebugLogType {
public:
    bool canBeInterruptedExternally() const override { return true; }
    void Enter() override { stateEntryTime = MonotonicTime::now(); }
    void Exit() override {}
    TimeSpan timeInState() const { return MonotonicTime::TimeUntilNow(stateEntryTime); }
    std::string ToString() const override;  // "[" + class name + "]"

protected:
    MonotonicTime stateEntryTime = MonotonicTime::FromTicks(0);
};

}  // namespace Corvane
