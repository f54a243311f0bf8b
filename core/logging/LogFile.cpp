#include "core/logging/LogFile.h"

#include <fstream>

namespace Corvane {

void LogFile::LogFormat(Engine::LogLevel level, const Engine::Object* context, std::string_view format,
                        std::span<const std::string> arguments) {
    constexpr const char* Names[] = {"Error", "Assert", "Warning", "Log", "Exception"};
    if (!format.empty() && !arguments.empty())
        Append(std::string(Names[static_cast<int>(level)]) + ": " + Engine::TextOf(format, arguments));
    m_next->LogFormat(level, context, format, arguments);
}

void LogFile::LogException(const std::exception_ptr& exception, const Engine::Object* context) {
    Append("Exception: " + Engine::TextOf(exception));
    m_next->LogException(exception, context);
}

void LogFile::Append(const std::string& line) {
    const std::lock_guard lock(m_mutex);
    std::ofstream file(m_path, std::ios::app | std::ios::binary);
    if ((file << line << '\n').flush() || std::exchange(m_hasFailed, true))
        return;
    const std::string warning[] = {"The log file " + m_path + " cannot be written"};
    m_next->LogFormat(Engine::LogLevel::Warning, nullptr, "{0}", warning);
}

}  // namespace Corvane
