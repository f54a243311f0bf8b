/*
 * Gives paths that are not tied to a root a type of their own, built either from finished text or
 * from directories joined with the platform separator.
 */
#pragma once

#include "data/files/BasePath.h"

namespace Corvane {

class RelativePath : public BaseRelativePath, public PathManipulation<RelativePath, RelativePath> {
public:
    static constexpr char platformDirectorySeparator = LinuxDirectorySeparator;

    explicit RelativePath(std::string pathString)
        : BaseRelativePath(std::move(pathString), typeid(RelativePath)) {}
    explicit RelativePath(const std::vector<std::string>& directories)
        : RelativePath(CombineDirectories(platformDirectorySeparator, directories)) {}

private:
    friend PathManipulation;
};

}  // namespace Corvane
