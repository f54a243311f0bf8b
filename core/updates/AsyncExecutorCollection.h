#pragma once

#include "core/updates/BaseExecutor.h"
#include "core/updates/UpdateType.h"
#include "engine/objects/Ref.h"

#include <functional>
#include <memory>
#include <vector>

namespace Corvane {

// The executors of one object. They end with it.
class AsyncExecutorCollection {
public:
    AsyncExecutorCollection();  // makes the persistent root when there is none yet
    ~AsyncExecutorCollection() { Reset(); }

    void StartExecutor(const std::shared_ptr<BaseExecutor>& executor);
    void CancelExecutor(BaseExecutor& executor) { executor.Cancel(); }

    // Runs the action once, on the next pass of that type, unless the handle is cancelled before.
    std::shared_ptr<BaseExecutor> DeferExecution(std::function<void()> action, UpdateType updateType);
    void Reset();  // cancels all

private:
    BackRef<EngineAsyncExecution> m_handler;
    // Shared with the executors' callbacks, which may outlive this collection.
    std::shared_ptr<std::vector<std::shared_ptr<BaseExecutor>>> m_executors;
};

}  // namespace Corvane
