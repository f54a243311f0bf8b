/*
 * Settles where the game finds its shipped files and keeps the player's data. The constructor
 * makes both paths absolute and searches for the content only when no folder is given. It creates
 * nothing on disk; Make does that for the data folder.
 */
#include "engine/system/Folders.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

#include <cstdlib>
#include <filesystem>
#include <system_error>

namespace Engine {
namespace {

namespace files = std::filesystem;

// Searches beside the program and in its parent folders, as in the source tree.
files::path ShippedContent() {
    std::error_code error;
    // For /opt/game/bin/run, this tries /opt/game/bin, /opt/game and /opt. The root has no
    // relative path, which ends the loop, and neither has the empty path left by a link that
    // cannot be read.
    for (files::path folder = files::read_symlink("/proc/self/exe", error).parent_path();
         folder.has_relative_path(); folder = folder.parent_path()) {
        if (files::is_directory(folder / "content" / "tables", error))
            return folder / "content";
    }
    throw Error("The game's content folder is missing");
}

std::string Absolute(const files::path& path) {
    std::string text = files::absolute(path).lexically_normal().string();
    // Normalising keeps a trailing slash, so "/a/../b/" is still "/b/" here. The size check
    // preserves the root.
    while (text.size() > 1 && text.back() == '/')
        text.pop_back();
    return text;
}

}  // namespace

std::string Folders::UsersData(const std::string& program) {
    const char* given = std::getenv("XDG_DATA_HOME");
    // XDG requires an absolute path, so a relative one is passed over.
    if (given && *given == '/')
        return Absolute(files::path(given) / program);
    const char* home = std::getenv("HOME");
    if (!home || !*home)
        throw Error("There is no home folder: set HOME or start with --data DIR");
    return Absolute(files::path(home) / ".local/share" / program);
}

void Folders::Make(const std::string& data) {
    std::error_code error;
    files::create_directories(data, error);
    if (error)
        throw Error(fmt::format(
            "The game did not start, because it cannot make the folder for your progress: {}.\n"
            "The folder is {}",
            error == std::errc::file_exists ? "a link in its path leads nowhere" : error.message(), data));
}

Folders::Folders(const std::optional<std::string>& data, const std::optional<std::string>& content)
    : m_data(data ? Absolute(*data) : ""),
      m_content(Absolute(content ? files::path(*content) : ShippedContent())) {}

const std::string& Folders::Data() const {
    // The constructor stores an empty text when no folder was given.
    if (m_data.empty())
        throw InvalidOperation("The game was given no data folder");
    return m_data;
}

}  // namespace Engine
