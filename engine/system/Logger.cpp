/*
 * Each Write turns its text into a format with arguments and gives them to the current handler,
 * which decides what becomes of them. Console, the default, expands them with TextOf and prints to
 * stderr. The mutex guards only the handler pointer, not the call, so handlers may run on several
 * threads at once.
 */
#include "engine/system/Logger.h"

#include "engine/base/Text.h"
#include "engine/objects/Object.h"

#include <cstdio>

namespace Engine {
namespace {

// Writes each line with a single call, so that lines from different threads do not mix.
class Console : public LogHandler {
public:
    void LogFormat(LogLevel level, const Object* context, std::string_view format,
                   std::span<const std::string> arguments) override {
        const char* name = level == LogLevel::Error     ? "Error: "
                           : level == LogLevel::Assert  ? "Assert: "
                           : level == LogLevel::Warning ? "Warning: "
                                                        : "";
        Print(name, TextOf(format, arguments), context);
    }
    void LogException(const std::exception_ptr& exception, const Object* context) override {
        Print("Exception: ", TextOf(exception), context);
    }

private:
    static void Print(const char* level, const std::string& text, const Object* context) {
        const std::string about = context ? context->ObjectName() + ": " : "";
        std::fprintf(stderr, "%s%s%s\n", level, about.c_str(), text.c_str());
    }
};

}  // namespace

Logger::Logger() : m_handler(std::make_shared<Console>()) {}

// Returns a shared copy, which keeps the handler alive through a call even if SetHandler replaces
// it meanwhile.
std::shared_ptr<LogHandler> Logger::Handler() const {
    const std::lock_guard lock(m_mutex);
    return m_handler;
}

void Logger::SetHandler(std::shared_ptr<LogHandler> handler) {
    const std::lock_guard lock(m_mutex);
    // Null brings back a console, so m_handler is never null and callers need no check.
    m_handler = handler ? std::move(handler) : std::make_shared<Console>();
}

void Logger::Write(LogLevel level, std::string_view text, const Object* context) {
    // The text travels as an argument and not as the format, so braces in it are printed as they
    // are. The array lives only until LogFormat returns; a handler that keeps the arguments must
    // copy them.
    const std::string arguments[] = {std::string(text)};
    Handler()->LogFormat(level, context, "{0}", arguments);
}

void Logger::Write(LogLevel level, std::string_view category, std::string_view text, const Object* context) {
    const std::string arguments[] = {std::string(category), std::string(text)};
    Handler()->LogFormat(level, context, "{0}: {1}", arguments);
}

void Logger::WriteException(const std::exception_ptr& exception, const Object* context) {
    Handler()->LogException(exception, context);
}

// Walks through the format once: "{0}: {1}" with "Net" and "lost" gives "Net: lost". Inserted text
// is not searched for places again. A place has a single digit; "{10}", or an index without an
// argument, is copied literally.
std::string TextOf(std::string_view format, std::span<const std::string> arguments) {
    std::string text;
    while (!format.empty()) {
        const bool isPlace = format.size() >= 3 && format[0] == '{' && format[1] >= '0' && format[1] <= '9' &&
                             format[2] == '}';
        const std::size_t index = isPlace ? static_cast<std::size_t>(format[1] - '0') : 0;
        if (isPlace && index < arguments.size()) {
            text += arguments[index];
            format.remove_prefix(3);
        } else {
            text += format.front();
            format.remove_prefix(1);
        }
    }
    return text;
}

// Rethrowing is how the type behind the pointer is found. A null pointer and a thrown value that
// is not a std::exception both end at the last line.
std::string TextOf(const std::exception_ptr& exception) {
    try {
        if (exception)
            std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
    }
    return "Something was thrown that is not an exception";
}

}  // namespace Engine
