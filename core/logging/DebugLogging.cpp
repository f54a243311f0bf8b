/*
 * Filters log lines by category and level before they reach the handler that was installed
 * earlier. While a game runs, Write first makes sure that a Handler sits in the current logger,
 * then sends the line through the logger of the thread. The Handler looks up the flags of the
 * category and passes the line on or drops it; exceptions skip this test. One mutex guards its
 * flags and its link to the next handler, and it is released before that handler is called.
 */
#include "core/logging/DebugLogging.h"

#include "core/IDebugLogType.h"
#include "core/TypeHelper.h"
#include "engine/classes/Classes.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

namespace Corvane {

// ---- Flags

DebugLogging::LogTypeFlags::LogTypeFlags(bool allSet) : m_bits(allSet ? 0x1F : 0) {}

void DebugLogging::LogTypeFlags::Set(LogLevel level, bool enabled) {
    // Level n owns bit n. Clearing level 2 from 0x1F leaves 0x1B, and the mask keeps a level above
    // 4 from setting a bit.
    const unsigned bit = 1u << static_cast<unsigned>(level);
    m_bits = enabled ? m_bits | (bit & 0x1F) : m_bits & ~bit;
}

bool DebugLogging::LogTypeFlags::Get(LogLevel level) const {
    return (m_bits >> static_cast<unsigned>(level)) & 1u;
}

// ---- The filter

DebugLogging::Handler::Handler(std::set<std::string, std::less<>> categories,
                               std::shared_ptr<LogHandler> next)
    : categorySet(std::move(categories)), defaultHandler(std::move(next)) {}

std::shared_ptr<LogHandler> DebugLogging::Handler::Next() const {
    const std::lock_guard lock(m_mutex);
    return defaultHandler;
}

std::shared_ptr<LogHandler> DebugLogging::Handler::Embed(std::shared_ptr<LogHandler> handler) {
    // The caller gets the handler that was next so far and has to forward to it, or that one
    // receives nothing more.
    const std::lock_guard lock(m_mutex);
    return std::exchange(defaultHandler, std::move(handler));
}

void DebugLogging::Handler::EnableCategory(std::string_view category, LogLevel level, bool enabled) {
    LogTypeFlags flags;
    {
        // The lock covers just the lookup, because the other overload locks the same non-recursive
        // mutex. A category without an entry starts with no flags.
        const std::lock_guard lock(m_mutex);
        const auto found = enabledCategoryMap.find(category);
        if (found != enabledCategoryMap.end())
            flags = found->second;
    }
    flags.Set(level, enabled);
    EnableCategory(category, flags, false);
}

void DebugLogging::Handler::EnableCategory(std::string_view category, LogTypeFlags flags, bool additive) {
    const std::lock_guard lock(m_mutex);
    const auto found = enabledCategoryMap.find(category);
    // Empty flags remove the entry, even when additive is set; CategoryEnabled reads a missing
    // entry as all levels off.
    if (flags.Empty()) {
        if (found != enabledCategoryMap.end())
            enabledCategoryMap.erase(found);
        return;
    }
    if (found == enabledCategoryMap.end())
        enabledCategoryMap.emplace(category, flags);
    else if (additive)
        found->second.Add(flags);
    else
        found->second = flags;
}

bool DebugLogging::Handler::CategoryEnabled(std::string_view category, LogLevel level) const {
    const std::lock_guard lock(m_mutex);
    // A name outside categorySet, which is fixed at construction, is judged by the flags of
    // Uncategorised, even if the map has an entry for it.
    const auto found = enabledCategoryMap.find(categorySet.contains(category) ? category : Uncategorised);
    return found != enabledCategoryMap.end() && found->second.Get(level);
}

void DebugLogging::Handler::LogFormat(LogLevel level, const Object* context, std::string_view format,
                                      std::span<const std::string> arguments) {
    // The first of two or more arguments is taken as the category; a line with fewer counts as
    // uncategorised. Next() returns a shared pointer, so the handler survives the call even if
    // Embed replaces it meanwhile.
    if (CategoryEnabled(arguments.size() >= 2 ? std::string_view(arguments[0]) : Uncategorised, level))
        Next()->LogFormat(level, context, format, arguments);
}

void DebugLogging::Handler::LogException(const std::exception_ptr& exception, const Object* context) {
    Next()->LogException(exception, context);
}

// ---- Logging

std::shared_ptr<DebugLogging::Handler> DebugLogging::RegisterHandler() {
    Logger& logger = Current().GetLogger();
    const std::shared_ptr<LogHandler> present = logger.Handler();
    if (auto handler = std::dynamic_pointer_cast<Handler>(present))
        return handler;

    const auto categories = Categories();
    const auto handler = std::make_shared<Handler>(categories, present);
    // A Handler with an empty map drops every line, so this category is opened before the
    // installation to let the message below through. The loop then hides its plain lines again, as
    // it is one of the categories.
    handler->EnableCategory(internalCategory, LogTypeFlags(true), false);
    logger.SetHandler(handler);
    logger.Write(LogLevel::Log, internalCategory, "Registered handler");
    LogTypeFlags flags(true);
    flags.Set(LogLevel::Log, false);
    for (const std::string& category : categories)
        handler->EnableCategory(category, flags, false);
    // The loop has just hidden the plain lines of Uncategorised too; this shows them again.
    handler->EnableCategory(Uncategorised, LogLevel::Log, true);
    return handler;
}

std::set<std::string, std::less<>> DebugLogging::Categories() {
    const Classes& classes = Current().GetClasses();
    std::set<std::string, std::less<>> categories{std::string(Uncategorised), std::string(internalCategory)};
    for (const ClassInfo* type : classes.Implementers(KeyOf<IDebugLogType>()))
        categories.insert(type->FullName());
    for (const std::string& name : classes.LogCategories()) {
        if (name == Uncategorised || name == internalCategory) {
            // Goes straight to the logger, because LogError would come back here through
            // RegisterHandler. Both reserved names are already in the set, so the insertion below
            // changes nothing for them.
            Current().GetLogger().Write(LogLevel::Error, internalCategory,
                                        fmt::format("Cannot use {} as a category name", name));
        }
        categories.insert(name);
    }
    return categories;
}

void DebugLogging::Write(LogLevel level, std::string_view category, std::string_view message) {
    if (IsRunning())
        RegisterHandler();
    const std::shared_ptr<Logger> logger = LoggerOfThread();
    // Without a filter, before the first line and after the end of a game, plain lines stay hidden too.
    if (level != LogLevel::Log || std::dynamic_pointer_cast<Handler>(logger->Handler()))
        logger->Write(level, category, message);
}

void DebugLogging::Log(std::string_view category, std::string_view message) {
    Write(LogLevel::Log, category, message);
}

void DebugLogging::LogWarning(std::string_view category, std::string_view message) {
    Write(LogLevel::Warning, category, message);
}

void DebugLogging::LogError(std::string_view category, std::string_view message) {
    Write(LogLevel::Error, category, message);
}

void DebugLogging::LogException(const std::exception_ptr& exception) {
    LoggerOfThread()->WriteException(exception);
}

std::string DebugLogging::GetLogCategory(const std::type_info& type) {
    // The name has to equal the one that Categories() takes from ClassInfo, or the filter treats
    // the line as uncategorised.
    const std::string name = TypeHelper::FullName(type);
    return name.find('<') == std::string::npos ? name : std::string(Uncategorised);
}

void DebugLogging::EnableCategory(std::string_view category, LogLevel level, bool enabled) {
    RegisterHandler()->EnableCategory(category, level, enabled);
}

void DebugLogging::EnableCategorySet(const std::set<std::string, std::less<>>& categories, LogTypeFlags flags,
                                     bool additive) {
    const std::shared_ptr<Handler> handler = RegisterHandler();
    for (const std::string& category : categories)
        handler->EnableCategory(category, flags, additive);
}

std::shared_ptr<LogHandler> DebugLogging::EmbedHandler(std::shared_ptr<LogHandler> handler) {
    // The Handler stays in front, so the embedded one receives just the lines that pass the
    // filter, and the exceptions. It must not be null, since it is called without a check.
    return RegisterHandler()->Embed(std::move(handler));
}

}  // namespace Corvane
