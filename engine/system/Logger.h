#pragma once

#include <exception>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <string_view>

namespace Engine {

class Object;

enum class LogLevel { Error, Assert, Warning, Log, Exception };

// Receives log lines, from any thread.
class LogHandler {
public:
    virtual ~LogHandler() = default;

    // With a category, the format is "{0}: {1}" and the arguments are category and message; without one it is
    // "{0}" with the message alone. The context may be null.
    virtual void LogFormat(LogLevel level, const Object* context, std::string_view format,
                           std::span<const std::string> arguments) = 0;
    virtual void LogException(const std::exception_ptr& exception, const Object* context) = 0;
};

// All logging goes through this class, which passes each line to its handler, by default the console. To
// filter or copy lines, install a handler that wraps the current one.
class Logger {
public:
    Logger();

    std::shared_ptr<LogHandler> Handler() const;
    void SetHandler(std::shared_ptr<LogHandler> handler);

    void Write(LogLevel level, std::string_view text, const Object* context = nullptr);
    void Write(LogLevel level, std::string_view category, std::string_view text,
               const Object* context = nullptr);
    void WriteException(const std::exception_ptr& exception, const Object* context = nullptr);

private:
    mutable std::mutex m_mutex;
    std::shared_ptr<LogHandler> m_handler;
};

std::string TextOf(std::string_view format,
                   std::span<const std::string> arguments);  // "{0}" is the first one
std::string TextOf(const std::exception_ptr& exception);

}  // namespace Engine
