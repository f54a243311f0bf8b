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

// Threads for work that must not hold up a frame. A job works on plain values, never on objects or scenes,
// and hands its result to the main thread.
class Jobs {
public:
    // `threadBegins` runs first on each thread.
    Jobs(Logger& logger, std::function<void()> threadBegins = {});
    ~Jobs() { End(); }

    void Run(std::function<void()> job);

    // Waits for the jobs that have begun and drops the others, as well as every later one.
    void End();

private:
    void Work();
    std::optional<std::function<void()>> Next();  // empty: the pool ends

    Logger& m_logger;
    std::function<void()> m_threadBegins;
    std::mutex m_mutex;
    std::condition_variable m_hasWork;
    std::deque<std::function<void()>> m_waiting;
    std::vector<std::thread> m_threads;  // as many as there was work for at one time
    std::size_t m_idle = 0;
    bool m_ending = false;
};

}  // namespace Engine
