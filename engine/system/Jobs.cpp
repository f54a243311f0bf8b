/*
 * Run puts jobs into one queue and adds a thread when the idle ones are already spoken for. Each
 * thread stays in Work, which takes jobs from Next until End raises m_ending. The mutex guards the
 * queue, the idle count and the flag, but is never held while a job runs.
 */
#include "engine/system/Jobs.h"

#include "engine/system/Logger.h"

#include <algorithm>

namespace Engine {

Jobs::Jobs(Logger& logger, std::function<void()> threadBegins)
    : m_logger(logger), m_threadBegins(std::move(threadBegins)) {}

void Jobs::End() {
    // Destroyed outside the lock, since a job's destructor may queue another job.
    std::deque<std::function<void()>> dropped;
    {
        const std::lock_guard lock(m_mutex);
        m_ending = true;
        dropped.swap(m_waiting);
    }
    m_hasWork.notify_all();
    // Needs no lock: once m_ending is set, Run returns before it touches m_threads.
    for (std::thread& thread : m_threads)
        thread.join();
    m_threads.clear();
}

void Jobs::Run(std::function<void()> job) {
    const std::lock_guard lock(m_mutex);
    if (m_ending)
        return;
    // hardware_concurrency may return 0 when the count is unknown, which becomes 2 here.
    const std::size_t most = std::clamp(std::thread::hardware_concurrency(), 2u, 8u);
    // A woken thread counts as idle until it takes its job, so one idle thread and one waiting job
    // mean that a new job needs another thread.
    if (m_idle <= m_waiting.size() && m_threads.size() < most)
        m_threads.emplace_back(&Jobs::Work, this);
    m_waiting.push_back(std::move(job));
    m_hasWork.notify_one();
}

void Jobs::Work() {
    if (m_threadBegins)
        m_threadBegins();
    while (const std::optional<std::function<void()>> job = Next()) {
        try {
            (*job)();
        } catch (...) {
            m_logger.WriteException(std::current_exception());
        }
    }
}

std::optional<std::function<void()>> Jobs::Next() {
    std::unique_lock lock(m_mutex);
    ++m_idle;
    m_hasWork.wait(lock, [this] { return m_ending || !m_waiting.empty(); });
    --m_idle;
    if (m_ending)
        return std::nullopt;
    std::function<void()> job = std::move(m_waiting.front());
    m_waiting.pop_front();
    return job;
}

}  // namespace Engine
