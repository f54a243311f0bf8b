/*
 * Starts executors on the engine's shared handler and keeps them in a list until they end. Each
 * executor gets a weak link to that list and removes itself through it. Reset, which the
 * destructor also calls, cancels those still executing.
 */
#include "core/updates/AsyncExecutorCollection.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/HierarchyHelper.h"
#include "core/updates/EngineAsyncExecution.h"
#include "core/updates/UpdateExecutor.h"
#include "engine/running/Guard.h"

namespace Corvane {

AsyncExecutorCollection::AsyncExecutorCollection()
    : m_handler(HierarchyHelper::GetChildOfCorvaneRoot<EngineAsyncExecution>()),
      m_executors(std::make_shared<std::vector<std::shared_ptr<BaseExecutor>>>()) {}

AsyncExecutorCollection::~AsyncExecutorCollection() {
    m_handler = nullptr;  // callbacks can start nothing any more
    Reset();
}

void AsyncExecutorCollection::StartExecutor(const std::shared_ptr<BaseExecutor>& executor) {
    // Link and entry are made before the start, because a coroutine can end during its first step
    // and must then find the list to leave it.
    executor->m_collection = m_executors;
    m_executors->push_back(executor);
    if (EngineAsyncExecution* handler = m_handler.Get())  // null: the game is ending
        executor->BeginExecution(*handler);
}

std::shared_ptr<BaseExecutor> AsyncExecutorCollection::DeferExecution(std::function<void()> action,
                                                                      UpdateType updateType) {
    const auto executor = UpdateExecutor::Create({}, updateType);
    // The callback is set after creation because it needs the executor's address. It captures a
    // plain pointer, since a shared one would let the executor keep itself alive through its own
    // callback.
    executor->SetUpdate([self = executor.get(), action = std::move(action)] {
        try {
            action();
        } catch (...) {  // would be repeated in the next pass
            ReportCaught(nullptr);
            // Ends the executor with the exception first, so a completion reported after this
            // would be ignored.
            self->OnException(std::current_exception());
        }
        return UpdateState::Finished;
    });
    StartExecutor(executor);
    return executor;
}

// Uses no members after the first callback, which may destroy this collection.
void AsyncExecutorCollection::Reset() {
    // Iterates over a copy, as each cancelled executor erases itself from the shared list. The
    // copy also keeps the executors alive during the loop.
    for (const std::shared_ptr<BaseExecutor>& executor : std::vector(*m_executors)) {
        try {
            // A callback of an earlier executor may have ended this one, and cancelling an ended
            // coroutine throws.
            if (executor->IsExecuting())
                executor->Cancel();
        } catch (...) {
            DebugLogging::LogException(std::current_exception());
        }
    }
}

}  // namespace Corvane
