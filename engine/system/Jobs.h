#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

namespace Engine {

class Logger;

// A thread pool for work that must not block a frame. Jobs only use plain values, never objects or scenes,
// and pass their results to the main thread.
class Jobs {
public:
    // `threadBegins` is called first on each thread.
    Jobs(Logger& logger, std::function<void()> threadBegins = {});
    ~Jobs() { End(); }

    void Run(std::function<void()> job);

    // Waits for running jobs and drops all others, including later ones.
    void End();

private:
    void Work();
    std::optional<std::function<void()>> Next();  // empty: the pool has ended

    Logger& m_logger;
    std::function<void()> m_threadBegins;
    std::mutex m_mutex;
    std::condition_variable m_hasWork;
    std::deque<std::function<void()>> m_waiting;
    std::vector<std::thread> m_threads;  // created on demand
    std::size_t m_idle = 0;
    bool m_ending = false;
};

}  // namespace Engine
