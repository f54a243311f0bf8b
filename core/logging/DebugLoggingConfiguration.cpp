/*
 * Applies stored logging choices to DebugLogging. Activate first puts the optional log file behind
 * the category filter, then changes the flags of the listed categories; if the file cannot be
 * prepared, a warning is logged and the flags are still applied.
 */
#include "core/logging/DebugLoggingConfiguration.h"

#include "core/logging/DebugLogging.h"
#include "core/logging/LogFile.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"

#include <fmt/format.h>

#include <filesystem>

namespace Corvane {
namespace {

// Keeps the log file of the previous run.
void Rotate(const std::filesystem::path& path) {
    std::filesystem::create_directories(path.parent_path());
    // The rename replaces an older .old file, so at most one previous log remains.
    if (std::filesystem::exists(path))
        std::filesystem::rename(path, path.string() + ".old");
}

}  // namespace

void DebugLoggingConfiguration::Activate() {
    // A second activation must not rename the file in use or chain another LogFile.
    if (logToFile && !m_writesFile) {
        const std::string path = Current().GetFolders().Data() + "/Corvane/DebugLogging.log";
        try {
            Rotate(path);
            const auto file = std::make_shared<LogFile>(path);
            file->SetNext(DebugLogging::EmbedHandler(file));
            m_writesFile = true;
        } catch (const std::exception& error) {
            DebugLogging::LogWarning<DebugLoggingConfiguration>(
                fmt::format("No log file is written: {}", error.what()));
        }
    }
    // Comes before the lists, so that naming this category in logEnabledCategoryList shows its
    // plain lines again.
    DebugLogging::EnableCategory(DebugLogging::Uncategorised, LogLevel::Log, false);
    for (const std::string& category : logEnabledCategoryList)
        DebugLogging::EnableCategory(category, LogLevel::Log);
    for (const std::string& category : warningDisabledCategoryList)
        DebugLogging::EnableCategory(category, LogLevel::Warning, false);
    for (const std::string& category : errorDisabledCategoryList)
        DebugLogging::EnableCategory(category, LogLevel::Error, false);
}

}  // namespace Corvane
