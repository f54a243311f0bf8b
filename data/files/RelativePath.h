#pragma once

#include "data/files/BasePath.h"

namespace Corvane {

// What is put behind another path. May be empty.
class RelativePath : public BasePath, public PathManipulation<RelativePath, RelativePath> {
public:
    static constexpr char platformDirectorySeparator = LinuxDirectorySeparator;

    explicit RelativePath(std::string pathString)
        : BasePath(std::move(pathString), typeid(RelativePath), true) {}
    explicit RelativePath(const std::vector<std::string>& directories)
        : RelativePath(CombineDirectories(platformDirectorySeparator, directories)) {}

private:
    friend PathManipulation;
};

}  // namespace Corvane
