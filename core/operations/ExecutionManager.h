#pragma once

#include "core/managers/Manager.h"
#include "core/operations/ExecutionQueue.h"

#include <functional>
#include <memory>
#include <utility>

namespace Corvane {

// The way for other threads to run code on the main thread: it is executed in the next frame, in order. The
// queue outlives most of the objects that use it, so pass the owner, or make sure that the objects you access
// still exist.
class ExecutionManager : public Manager {
public:
    void EnqueueExecution(std::shared_ptr<IExecutable> execution) { m_queue->Enqueue(std::move(execution)); }
    void EnqueueExecution(std::function<void()> action);
    // Dropped if the owner is destroyed first. Main thread only, like everything that refers to objects.
    void EnqueueExecution(Object& owner, std::function<void()> action);
    template <class Action, class... Values>
    requires(sizeof...(Values) > 0 &&
             std::is_invocable_v<Action&, Values&...>) void EnqueueExecution(Action action,
                                                                             Values... values) {
        EnqueueExecution(std::function<void()>([=]() mutable { action(values...); }));
    }
    void RemoveExecution(const std::shared_ptr<IExecutable>& execution) { m_queue->Remove(execution); }

    // For other threads, which must not access the manager itself.
    std::shared_ptr<ExecutionQueue> Queue() const { return m_queue; }

    void OnShutdown() override;

protected:
    void Frame() override { m_queue->Process(); }

private:
    FIELDS(Manager)

    std::shared_ptr<ExecutionQueue> m_queue = std::make_shared<ExecutionQueue>();
};

}  // namespace Corvane
