#pragma once

#include "core/updates/BaseExecutor.h"
#include "core/updates/UpdateType.h"
#include "engine/objects/Ref.h"

#include <functional>
#include <memory>
#include <vector>

namespace Corvane {

// The executors of one object. They are cancelled when it is destroyed.
class AsyncExecutorCollection {
public:
    AsyncExecutorCollection();  // creates the persistent root if necessary
    ~AsyncExecutorCollection();

    void StartExecutor(const std::shared_ptr<BaseExecutor>& executor);
    void CancelExecutor(BaseExecutor& executor) { executor.Cancel(); }

    // Runs the action once, in the next update pass of that type, unless the handle is cancelled first. Then
    // it has completed, or failed with what the action has thrown.
    std::shared_ptr<BaseExecutor> DeferExecution(std::function<void()> action, UpdateType updateType);
    void Reset();  // cancels all executors, but none that their callbacks start

private:
    BackRef<EngineAsyncExecution> m_handler;
    // Shared with the executors, which can outlive this collection.
    std::shared_ptr<std::vector<std::shared_ptr<BaseExecutor>>> m_executors;
};

}  // namespace Corvane
