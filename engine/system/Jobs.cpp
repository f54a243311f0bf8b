#include "engine/system/Jobs.h"

#include "engine/system/Logger.h"

#include <algorithm>

namespace Engine {

Jobs::Jobs(Logger& logger, std::function<void()> threadBegins)
    : m_logger(logger), m_threadBegins(std::move(threadBegins)) {}

Jobs::~Jobs() {
    {
        const std::lock_guard lock(m_mutex);
        m_ending = true;
        m_waiting.clear();
    }
    m_hasWork.notify_all();
    for (std::thread& thread : m_threads)
        thread.join();
}

void Jobs::Run(std::function<void()> job) {
    {
        const std::lock_guard lock(m_mutex);
        m_waiting.push_back(std::move(job));
        const std::size_t most = std::clamp(std::thread::hardware_concurrency(), 2u, 8u);
        if (m_threads.size() < most)
            m_threads.emplace_back(&Jobs::Work, this);
    }
    m_hasWork.notify_one();
}

void Jobs::Work() {
    if (m_threadBegins)
        m_threadBegins();
    std::unique_lock lock(m_mutex);
    while (true) {
        m_hasWork.wait(lock, [this] { return m_ending || !m_waiting.empty(); });
        if (m_ending)
            return;
        const std::function<void()> job = std::move(m_waiting.front());
        m_waiting.pop_front();
        lock.unlock();
        try {
            job();
        } catch (...) {
            m_logger.WriteException(std::current_exception());
        }
        lock.lock();
    }
}

}  // namespace Engine
