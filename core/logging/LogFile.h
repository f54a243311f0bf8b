#pragma once

#include "core/Namespaces.h"
#include "engine/system/Logger.h"

#include <memory>
#include <mutex>
#include <string>

namespace Corvane {

// Writes every line that reaches it to a file too, at once. When that fails it warns one time; the game never
// hears of it.
class LogFile : public LogHandler {
public:
    explicit LogFile(std::string path) : m_path(std::move(path)) {}
    void SetNext(std::shared_ptr<LogHandler> next);  // who gets the lines after it

    void LogFormat(LogLevel level, const Object* context, std::string_view format,
                   std::span<const std::string> arguments) override;
    void LogException(const std::exception_ptr& exception, const Object* context) override;

private:
    void Append(const std::string& line);
    std::shared_ptr<LogHandler> Next();

    const std::string m_path;
    std::shared_ptr<LogHandler> m_next;
    std::mutex m_mutex;
    bool m_hasFailed = false;
};

}  // namespace Corvane
