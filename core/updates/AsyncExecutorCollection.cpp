#include "core/updates/AsyncExecutorCollection.h"

#include "core/managers/HierarchyHelper.h"
#include "core/updates/EngineAsyncExecution.h"
#include "core/updates/UpdateExecutor.h"

namespace Corvane {

AsyncExecutorCollection::AsyncExecutorCollection()
    : m_handler(HierarchyHelper::GetChildOfCorvaneRoot<EngineAsyncExecution>()),
      m_executors(std::make_shared<std::vector<std::shared_ptr<BaseExecutor>>>()) {}

void AsyncExecutorCollection::StartExecutor(const std::shared_ptr<BaseExecutor>& executor) {
    EngineAsyncExecution* handler = m_handler.Get();
    if (!handler)
        return;  // the game is ending
    const auto forget = [executors = m_executors](BaseExecutor& ended, auto&&...) {
        std::erase_if(*executors, [&](const auto& one) { return one.get() == &ended; });
    };
    executor->callbacks.AddToAll(forget);
    m_executors->push_back(executor);
    executor->BeginExecution(*handler);
}

std::shared_ptr<BaseExecutor> AsyncExecutorCollection::DeferExecution(std::function<void()> action,
                                                                      UpdateType updateType) {
    // Ends the executor before it runs the action, so that an action that throws is not repeated.
    const auto executor = UpdateExecutor::Create({}, updateType);
    executor->SetUpdate([weak = std::weak_ptr<UpdateExecutor>(executor), action = std::move(action)] {
        if (const auto self = weak.lock())
            self->OnComplete();
        action();
        return UpdateState::Finished;
    });
    StartExecutor(executor);
    return executor;
}

void AsyncExecutorCollection::Reset() {
    for (const std::shared_ptr<BaseExecutor>& executor : std::exchange(*m_executors, {})) {
        if (executor->IsExecuting())
            executor->Cancel();
    }
}

}  // namespace Corvane
