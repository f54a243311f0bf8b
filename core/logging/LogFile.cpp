/*
 * Appends log lines and exceptions to a file and hands each call on to the next handler, if one is
 * set. One mutex guards the writing, the link to that handler and the failure flag.
 */
#include "core/logging/LogFile.h"

#include <fmt/format.h>

#include <fstream>
#include <utility>

namespace Corvane {

void LogFile::SetNext(std::shared_ptr<LogHandler> next) {
    const std::lock_guard lock(m_mutex);
    m_next = std::move(next);
}

// Null between the installation and SetNext, when other threads may already log.
std::shared_ptr<LogHandler> LogFile::Next() {
    const std::lock_guard lock(m_mutex);
    return m_next;
}

void LogFile::LogFormat(LogLevel level, const Object* context, std::string_view format,
                        std::span<const std::string> arguments) {
    constexpr const char* Names[] = {"Error", "Assert", "Warning", "Log", "Exception"};
    // A line without a format or arguments is left out of the file but still forwarded.
    if (!format.empty() && !arguments.empty())
        Append(fmt::format("{}: {}", Names[static_cast<int>(level)], TextOf(format, arguments)));
    if (const auto next = Next())
        next->LogFormat(level, context, format, arguments);
}

void LogFile::LogException(const std::exception_ptr& exception, const Object* context) {
    Append(fmt::format("Exception: {}", TextOf(exception)));
    if (const auto next = Next())
        next->LogException(exception, context);
}

void LogFile::Append(const std::string& line) {
    const std::lock_guard lock(m_mutex);
    std::ofstream file(m_path, std::ios::app | std::ios::binary);
    // The exchange runs just after a failed write: the first failure yields false and goes on to
    // the warning, later ones return here.
    if ((file << line << '\n').flush() || std::exchange(m_hasFailed, true))
        return;
    const std::string warning[] = {"The log file " + m_path + " cannot be written"};
    // Reads m_next directly, because Next() would lock the mutex already held.
    if (m_next)
        m_next->LogFormat(LogLevel::Warning, nullptr, "{0}", warning);
}

}  // namespace Corvane
