/*
 * Feeds closures into the execution queue that is processed once per frame, and closes that queue
 * when the manager shuts down.
 */
#include "core/operations/ExecutionManager.h"

namespace Corvane {

void ExecutionManager::EnqueueExecution(std::function<void()> action) {
    m_queue->Enqueue(std::make_shared<ExecutableAction>(std::move(action)));
}

void ExecutionManager::EnqueueExecution(Object& owner, std::function<void()> action) {
    // The owner is tested when the action runs, not when it is queued.
    EnqueueExecution([owner = BackRef<Object>(owner), action = std::move(action)] {
        if (owner)
            action();
    });
}

void ExecutionManager::OnShutdown() {
    m_queue->Shutdown();
    Manager::OnShutdown();
}

}  // namespace Corvane
