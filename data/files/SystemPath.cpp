/*
 * Turns text into absolute, normalised paths and derives the engine's standard folders from them.
 * The factories here all end in the constructor, so the same clean-up applies to each result.
 */
#include "data/files/SystemPath.h"

#include "data/files/Directory.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"

#include <filesystem>

namespace Corvane {

SystemPath::SystemPath(std::string path) : BasePath(std::move(path), typeid(SystemPath), false) {
    // A relative path is resolved against the current folder once, here. Normalising works on the
    // text alone: "/a/b/.." becomes "/a/", which has no file name and is cut to "/a". The root "/"
    // has no relative part and stays.
    std::filesystem::path full = std::filesystem::absolute(pathString).lexically_normal();
    // Normalising a trailing ".." leaves a separator at the end.
    if (pathString.ends_with('.') && !full.has_filename() && full.has_relative_path())
        full = full.parent_path();
    pathString = full.string();
}

SystemPath SystemPath::CreateFullPath(const RelativePath& relativePath) {
    return SystemPath(relativePath.GetAsString());
}

SystemPath SystemPath::CurrentPath() {
    return SystemPath(std::filesystem::current_path().string());
}

SystemPath SystemPath::DataPath() {
    return SystemPath(Current().GetFolders().Content());
}

SystemPath SystemPath::TemporaryCachePath() {
    return SystemPath(Current().GetFolders().Cache());
}

// Does not create the folder itself; PersistentDataPath and LogPath do that before they return.
SystemPath SystemPath::GetPersistentDataPath(const std::string& category) {
    return SystemPath(Current().GetFolders().Data()).AppendRelativePath(category);
}

SystemPath SystemPath::PersistentDataPath() {
    const SystemPath path = GetPersistentDataPath("Data");
    Directory::EnsureExists(path);
    return path;
}

SystemPath SystemPath::LogPath() {
    const SystemPath path = GetPersistentDataPath("Logs");
    Directory::EnsureExists(path);
    return path;
}

}  // namespace Corvane
