#pragma once

#include "core/updates/BaseExecutor.h"
#include "engine/running/Routine.h"

#include <memory>
#include <optional>

namespace Corvane {

// Runs a routine that is cancelled with the object whose collection started it.
class CoroutineExecutor : public BaseExecutor {
public:
    static std::shared_ptr<CoroutineExecutor> Create(Routine routine);

    bool IsExecuting() const override { return m_isBeginning || m_running.IsRunning(); }
    bool Cancel() override;  // an error when it has already ended
    std::string debugInfo() const override { return "routine"; }

protected:
    void BeginExecution(EngineAsyncExecution& handler) override;
    void EndExecution() override;

private:
    static Routine Run(std::shared_ptr<CoroutineExecutor> self, Routine routine);

    std::optional<Routine> m_initial;  // until it is started
    RoutineHandle m_running;
    bool m_isBeginning = false;  // running its first step
};

}  // namespace Corvane
