/*
 * Binds one path to the static functions of Directory and File, storing nothing else, so each
 * query asks the disk again.
 */
#pragma once

#include "data/files/Directory.h"

namespace Corvane {

// Repeated queries about one folder.
class DirectoryInfo {
public:
    explicit DirectoryInfo(SystemPath path) : info(std::move(path)) {}

    bool Exists() const { return Directory::Exists(info); }
    FileAttributes Attributes() const { return File::GetAttributes(info); }
    void SetAttributes(FileAttributes attributes) const { File::SetAttributes(info, attributes); }

private:
    SystemPath info;
};

}  // namespace Corvane
