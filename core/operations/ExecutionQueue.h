#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <set>
#include <vector>

namespace Corvane {

// A piece of work for the main thread.
class IExecutable {
public:
    virtual ~IExecutable() = default;
    virtual void Execute() = 0;
};

// Work that any thread may hand to the main thread. What is queued while a batch runs waits for the next one.
class ExecutionQueue {
public:
    void Enqueue(std::shared_ptr<IExecutable> execution);  // an error after the shutdown
    // Skips every entry of it in the next batch.
    void Remove(const std::shared_ptr<IExecutable>& execution);
    void Process();
    void Shutdown();  // drops what waits

private:
    std::mutex m_mutex;
    std::vector<std::shared_ptr<IExecutable>> executionQueue;
    std::set<std::shared_ptr<IExecutable>> removedSet;  // holds them, so that no new item takes their address
    bool m_isShutDown = false;
};

}  // namespace Corvane
