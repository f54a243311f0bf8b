#pragma once

#include "data/files/RelativePath.h"

namespace Corvane {

// A place on the disk: absolute, without "." and "..". What lies there need not exist.
class SystemPath : public BasePath, public PathManipulation<SystemPath, RelativePath> {
public:
    explicit SystemPath(std::string pathString);

    static SystemPath CreateFullPath(const RelativePath& relativePath);  // from the current folder on
    static SystemPath CurrentPath();
    static SystemPath DataPath();  // what the game is shipped with
    static SystemPath ProjectPath() { return DataPath().AppendRelativePath(".."); }
    static SystemPath StreamingAssetsPath() { return DataPath(); }
    static SystemPath TemporaryCachePath();  // may be emptied at any time

    // The player's folder, and those in it that are there as soon as somebody asks.
    static SystemPath GetPersistentDataPath(const std::string& category);
    static SystemPath PersistentDataPath();
    static SystemPath LogPath();

private:
    friend PathManipulation;
};

}  // namespace Corvane
