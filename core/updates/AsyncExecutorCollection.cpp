#include "core/updates/AsyncExecutorCollection.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/HierarchyHelper.h"
#include "core/updates/EngineAsyncExecution.h"
#include "core/updates/UpdateExecutor.h"

namespace Corvane {

AsyncExecutorCollection::AsyncExecutorCollection()
    : m_handler(HierarchyHelper::GetChildOfCorvaneRoot<EngineAsyncExecution>()),
      m_executors(std::make_shared<std::vector<std::shared_ptr<BaseExecutor>>>()) {}

AsyncExecutorCollection::~AsyncExecutorCollection() {
    m_handler = nullptr;  // callbacks can start nothing any more
    Reset();
}

void AsyncExecutorCollection::StartExecutor(const std::shared_ptr<BaseExecutor>& executor) {
    executor->m_collection = m_executors;
    m_executors->push_back(executor);
    if (EngineAsyncExecution* handler = m_handler.Get())  // null: the game is ending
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

// Uses no members after the first callback, which may destroy this collection.
void AsyncExecutorCollection::Reset() {
    for (const std::shared_ptr<BaseExecutor>& executor : std::vector(*m_executors)) {
        try {
            if (executor->IsExecuting())
                executor->Cancel();
        } catch (...) {
            DebugLogging::LogException(std::current_exception());
        }
    }
}

}  // namespace Corvane
