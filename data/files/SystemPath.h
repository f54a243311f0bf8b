#pragma once

#include "data/files/RelativePath.h"

namespace Corvane {

// An absolute path on disk, without "." and "..". The file need not exist.
class SystemPath : public BasePath, public PathManipulation<SystemPath, RelativePath> {
public:
    explicit SystemPath(std::string pathString);

    static SystemPath CreateFullPath(const RelativePath& relativePath);  // relative to the current folder
    static SystemPath CurrentPath();
    static SystemPath DataPath();  // the shipped files
    static SystemPath ProjectPath() { return DataPath().AppendRelativePath(".."); }
    static SystemPath StreamingAssetsPath() { return DataPath(); }
    static SystemPath TemporaryCachePath();  // may be deleted at any time

    // The player's folder and its subfolders, which are created on first use.
    static SystemPath GetPersistentDataPath(const std::string& category);
    static SystemPath PersistentDataPath();
    static SystemPath LogPath();

private:
    friend PathManipulation;
};

}  // namespace Corvane
