#include "engine/system/Folders.h"

#include "engine/base/Error.h"

#include <cstdlib>
#include <filesystem>

namespace Engine {
namespace {

namespace files = std::filesystem;

constexpr const char* Name = "scrapyard";

files::path UserFolder(const char* variable, const char* belowHome) {
    const char* given = std::getenv(variable);
    if (given && *given == '/')
        return files::path(given) / Name;
    const char* home = std::getenv("HOME");
    if (!home || !*home)
        throw Error(std::string("There is no home folder: set HOME or start with --data DIR"));
    return files::path(home) / belowHome / Name;
}

// Searches beside the program and in its parent folders, as in the source tree.
files::path ShippedContent() {
    std::error_code error;
    for (files::path folder = files::read_symlink("/proc/self/exe", error).parent_path();
         folder.has_relative_path(); folder = folder.parent_path()) {
        if (files::is_directory(folder / "content" / "tables", error))
            return folder / "content";
    }
    throw Error("The game's content folder is missing");
}

std::string Absolute(const files::path& path) {
    std::string text = files::absolute(path).lexically_normal().string();
    while (text.size() > 1 && text.back() == '/')
        text.pop_back();
    return text;
}

}  // namespace

std::string Folders::UsersData() {
    return Absolute(UserFolder("XDG_DATA_HOME", ".local/share"));
}

Folders::Folders(const std::optional<std::string>& data, const std::optional<std::string>& content) {
    m_data = data ? Absolute(*data) : UsersData();
    m_cache = Absolute(data ? files::path(*data) / "Cache" : UserFolder("XDG_CACHE_HOME", ".cache"));
    m_content = Absolute(content ? files::path(*content) : ShippedContent());
}

}  // namespace Engine
