#pragma once

#include "core/managers/Manager.h"
#include "core/operations/ExecutionQueue.h"

#include <functional>
#include <memory>
#include <utility>

namespace Corvane {

// The one door from other threads to the main thread: what is enqueued runs in the next frame, in its order.
// The queue outlives most of its customers: work for an object names it, or makes sure itself that it is
// there.
class ExecutionManager : public Manager {
public:
    void EnqueueExecution(std::shared_ptr<IExecutable> execution) { m_queue->Enqueue(std::move(execution)); }
    void EnqueueExecution(std::function<void()> action);
    // Dropped when the owner has been destroyed by then. From the main thread only, as all that names
    // objects.
    void EnqueueExecution(Object& owner, std::function<void()> action);
    template <class Action, class... Values>
    requires(sizeof...(Values) > 0 &&
             std::is_invocable_v<Action&, Values&...>) void EnqueueExecution(Action action,
                                                                             Values... values) {
        EnqueueExecution(std::function<void()>([=]() mutable { action(values...); }));
    }
    void RemoveExecution(const std::shared_ptr<IExecutable>& execution) { m_queue->Remove(execution); }

    // For other threads, which must not look at the manager itself.
    std::shared_ptr<ExecutionQueue> Queue() const { return m_queue; }

    void OnShutdown() override;

protected:
    void Frame() override { m_queue->Process(); }

private:
    FIELDS(Manager)

    std::shared_ptr<ExecutionQueue> m_queue = std::make_shared<ExecutionQueue>();
};

// A closure as a piece of work.
class ExecutableAction : public IExecutable {
public:
    explicit ExecutableAction(std::function<void()> action) : m_action(std::move(action)) {}
    void Execute() override { m_action(); }

private:
    std::function<void()> m_action;
};

}  // namespace Corvane
