#pragma once

#include "data/files/RelativePath.h"

namespace Corvane {

// The path of a project file, relative to the project's folder.
class EnginePath : public BaseRelativePath, public PathManipulation<EnginePath, RelativePath> {
public:
    explicit EnginePath(std::string pathString) : EnginePath(std::move(pathString), typeid(EnginePath)) {}

protected:
    EnginePath(std::string pathString, const std::type_info& kind)
        : BaseRelativePath(std::move(pathString), kind) {}

private:
    friend PathManipulation;
};

// A path below a "Resources" folder, in the form in which it is loaded:
// "Resources/Configuration/AppConfig.asset" becomes "Configuration/AppConfig".
class ResourcesPath : public EnginePath {
public:
    explicit ResourcesPath(std::string pathString)
        : EnginePath(std::move(pathString), typeid(ResourcesPath)) {}

    std::string GetAsString() const override;
    ResourcesPath GetDirectory() const { return ResourcesPath(GetDirectoryString()); }
};

}  // namespace Corvane
