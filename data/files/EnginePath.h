#pragma once

#include "data/files/RelativePath.h"

namespace Corvane {

// A file of the project, from its folder on.
class EnginePath : public BaseRelativePath, public PathManipulation<EnginePath, RelativePath> {
public:
    explicit EnginePath(std::string pathString) : EnginePath(std::move(pathString), typeid(EnginePath)) {}

protected:
    EnginePath(std::string pathString, const std::type_info& kind)
        : BaseRelativePath(std::move(pathString), kind) {}

private:
    friend PathManipulation;
};

// One below a folder "Resources", under whose name it is loaded: "Resources/Configuration/AppConfig.asset" is
// "Configuration/AppConfig".
class ResourcesPath : public EnginePath {
public:
    explicit ResourcesPath(std::string pathString)
        : EnginePath(std::move(pathString), typeid(ResourcesPath)) {}

    std::string GetAsString() const override;
    ResourcesPath GetDirectory() const { return ResourcesPath(GetDirectoryString()); }
};

}  // namespace Corvane
