#pragma once

#include "core/Namespaces.h"
#include "engine/system/Logger.h"

#include <memory>
#include <mutex>
#include <string>

namespace Corvane {

// Copies every line to a file immediately. If writing fails, it warns once and never disturbs the game.
class LogFile : public LogHandler {
public:
    explicit LogFile(std::string path) : m_path(std::move(path)) {}
    void SetNext(std::shared_ptr<LogHandler> next);  // the handler that receives the lines next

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
