/*
 * Copies errors, failed assertions and exceptions into a list on their way to the next handler,
 * which gets every call unchanged. Take hands the list to the test and leaves an empty one, so
 * each fault is reported once.
 */
#include "tests/harness/FaultsLog.h"

#include <utility>

namespace Harness {

void FaultsLog::LogFormat(Engine::LogLevel level, const Engine::Object* context, std::string_view format,
                          std::span<const std::string> arguments) {
    if (level == Engine::LogLevel::Error || level == Engine::LogLevel::Assert)
        Add(Engine::TextOf(format, arguments));
    m_next->LogFormat(level, context, format, arguments);
}

void FaultsLog::LogException(const std::exception_ptr& exception, const Engine::Object* context) {
    Add(Engine::TextOf(exception));
    m_next->LogException(exception, context);
}

void FaultsLog::Add(std::string fault) {
    // Held only while the list changes, not while the next handler runs, so that handler may log
    // again without a deadlock.
    const std::lock_guard lock(m_mutex);
    m_faults.push_back(std::move(fault));
}

std::vector<std::string> FaultsLog::Take() {
    const std::lock_guard lock(m_mutex);
    return std::exchange(m_faults, {});
}

}  // namespace Harness
