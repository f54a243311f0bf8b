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

// Where log lines go. Called from any thread.
class LogHandler {
public:
    virtual ~LogHandler() = default;

    // A line with a category comes as the format "{0}: {1}" with the category and the message, one without as
    // "{0}" with the message alone. The context may be null.
    virtual void LogFormat(LogLevel level, const Object* context, std::string_view format,
                           std::span<const std::string> arguments) = 0;
    virtual void LogException(const std::exception_ptr& exception, const Object* context) = 0;
};

// The one place through which everything is logged. It hands each line to its handler, at first the console.
// To filter or copy the lines, take the present handler, wrap it and install the wrapper.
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
