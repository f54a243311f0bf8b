#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <set>
#include <utility>
#include <vector>

namespace Corvane {

// A piece of work for the main thread.
class IExecutable {
public:
    virtual ~IExecutable() = default;
    virtual void Execute() = 0;
};

// Wraps a closure.
class ExecutableAction : public IExecutable {
public:
    explicit ExecutableAction(std::function<void()> action) : m_action(std::move(action)) {}
    void Execute() override { m_action(); }

private:
    std::function<void()> m_action;
};

// Passes work from any thread to the main thread. Work that is queued while a batch runs waits for the next
// batch.
class ExecutionQueue {
public:
    void Enqueue(std::shared_ptr<IExecutable> execution);  // an error after the shutdown
    // Skips all its entries in the next batch.
    void Remove(const std::shared_ptr<IExecutable>& execution);
    void Process();
    void Shutdown();  // drops all pending work

private:
    std::mutex m_mutex;
    std::vector<std::shared_ptr<IExecutable>> executionQueue;
    // Keeps them alive, so that no new item can have the same address.
    std::set<std::shared_ptr<IExecutable>> removedSet;
    bool m_isShutDown = false;
};

}  // namespace Corvane
