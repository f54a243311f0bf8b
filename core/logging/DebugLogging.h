#pragma once

#include "core/Namespaces.h"
#include "engine/system/Logger.h"

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <string_view>
#include <typeinfo>

namespace Corvane {

// Logs by category: the full name of a class, or a custom name. Known categories hide plain lines by default
// and show warnings and errors; unknown ones show everything. Can be called from any thread.
class DebugLogging {
public:
    static constexpr std::string_view Uncategorised = "<Uncategorised>";
    static constexpr std::string_view internalCategory = "Corvane.DebugLogging";

    struct LogTypeFlags {
        explicit LogTypeFlags(bool allSet = false);
        void Set(LogLevel level, bool enabled);
        bool Get(LogLevel level) const;
        bool Empty() const { return m_bits == 0; }
        void Add(LogTypeFlags other) { m_bits |= other.m_bits; }

    private:
        unsigned m_bits;
    };

    // Wraps the previous handler and passes on only what the category allows.
    class Handler : public LogHandler {
    public:
        Handler(std::set<std::string, std::less<>> categories, std::shared_ptr<LogHandler> next);

        std::shared_ptr<LogHandler> Embed(std::shared_ptr<LogHandler> handler);
        void EnableCategory(std::string_view category, LogLevel level, bool enabled);
        void EnableCategory(std::string_view category, LogTypeFlags flags, bool additive);
        bool CategoryEnabled(std::string_view category, LogLevel level) const;

        void LogFormat(LogLevel level, const Object* context, std::string_view format,
                       std::span<const std::string> arguments) override;
        void LogException(const std::exception_ptr& exception, const Object* context) override;

    private:
        std::shared_ptr<LogHandler> Next() const;

        const std::set<std::string, std::less<>> categorySet;
        mutable std::mutex m_mutex;
        std::map<std::string, LogTypeFlags, std::less<>> enabledCategoryMap;
        std::shared_ptr<LogHandler> defaultHandler;
    };

    static void Log(std::string_view category, std::string_view message);
    static void LogWarning(std::string_view category, std::string_view message);
    static void LogError(std::string_view category, std::string_view message);
    // Logs under the category of T, even if the owner is of another class.
    template <class T>
    static void Log(std::string_view message) {
        Log(GetLogCategory(typeid(T)), message);
    }
    template <class T>
    static void LogWarning(std::string_view message) {
        LogWarning(GetLogCategory(typeid(T)), message);
    }
    template <class T>
    static void LogError(std::string_view message) {
        LogError(GetLogCategory(typeid(T)), message);
    }
    static void LogException(const std::exception_ptr& exception);

    // Class templates have no category of their own.
    static std::string GetLogCategory(const std::type_info& type);

    static void EnableCategory(std::string_view category, LogLevel level, bool enabled = true);
    static void EnableCategorySet(const std::set<std::string, std::less<>>& categories, LogTypeFlags flags,
                                  bool additive = false);
    static std::shared_ptr<LogHandler> EmbedHandler(std::shared_ptr<LogHandler> handler);
    static std::set<std::string, std::less<>> Categories();

private:
    static std::shared_ptr<Handler> RegisterHandler();
    static void Write(LogLevel level, std::string_view category, std::string_view message);
};

// The category for operations without an owner.
struct OperationLog {
    static constexpr std::string_view Category = "Corvane.AsynchronousOperation";
};

}  // namespace Corvane
