#pragma once

#include "core/EngineAssetObject.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

// Lists all bundles with their versions and dependencies.
class AssetBundleManifest : public EngineAssetObject {
public:
    struct Bundle {
        std::string hash;  // the first 32 digits of its SHA-256
        std::vector<std::string> dependencies;
        RECORD(hash, dependencies)
    };

    const Bundle& Get(const std::string& name) const;  // throws for an unknown one
    // Includes indirect dependencies. Each bundle comes after its dependencies, so the requested one is last.
    std::vector<std::string> WithDependencies(const std::string& name) const;

private:
    FIELDS(EngineAssetObject, bundles)

    std::map<std::string, Bundle> bundles;
};

}  // namespace Corvane
