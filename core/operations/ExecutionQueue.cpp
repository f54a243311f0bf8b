/*
 * Collects work under a mutex and runs it in batches. Process takes the whole queue and the set of
 * removed items in one step, then executes without the lock; Shutdown drops both and makes later
 * calls to Enqueue throw.
 */
#include "core/operations/ExecutionQueue.h"

#include "core/logging/DebugLogging.h"
#include "engine/base/Error.h"

namespace Corvane {

void ExecutionQueue::Enqueue(std::shared_ptr<IExecutable> execution) {
    const std::lock_guard lock(m_mutex);
    if (m_isShutDown)
        throw InvalidOperation("Execution Queue has been shutdown and will no longer process the queue");
    executionQueue.push_back(std::move(execution));
}

void ExecutionQueue::Remove(const std::shared_ptr<IExecutable>& execution) {
    const std::lock_guard lock(m_mutex);
    removedSet.insert(execution);
}

void ExecutionQueue::Process() {
    std::vector<std::shared_ptr<IExecutable>> batch;
    std::set<std::shared_ptr<IExecutable>> removed;
    {
        const std::lock_guard lock(m_mutex);
        if (executionQueue.empty())
            return;
        // Running the batch without the lock lets an action call Enqueue. If A and B are queued
        // and A adds C, this call runs A and B, and the next one runs C.
        batch.swap(executionQueue);
        removed.swap(removedSet);
    }
    for (const std::shared_ptr<IExecutable>& execution : batch) {
        if (removed.contains(execution))
            continue;
        try {
            execution->Execute();
        } catch (...) {
            DebugLogging::LogException(std::current_exception());
        }
    }
}

void ExecutionQueue::Shutdown() {
    // Destroyed outside the lock, since destructors may call the queue.
    std::vector<std::shared_ptr<IExecutable>> dropped;
    std::set<std::shared_ptr<IExecutable>> removed;
    // Declared after the two containers, so the mutex is released before they are destroyed.
    const std::lock_guard lock(m_mutex);
    m_isShutDown = true;
    dropped.swap(executionQueue);
    removed.swap(removedSet);
}

}  // namespace Corvane
