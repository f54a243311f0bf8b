#pragma once

#include "core/EngineAssetObject.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

// Every bundle there is, with its version and the bundles that it needs.
class AssetBundleManifest : public EngineAssetObject {
public:
    struct Bundle {
        std::string hash;  // the first 32 digits of its file's SHA-256
        std::vector<std::string> dependencies;
        RECORD(hash, dependencies)
    };

    const Bundle& Get(const std::string& name) const;  // an error for an unknown one
    // Direct and indirect ones, each before those that need it. The bundle itself is the last.
    std::vector<std::string> WithDependencies(const std::string& name) const;

private:
    FIELDS(EngineAssetObject, bundles)

    std::map<std::string, Bundle> bundles;
};

}  // namespace Corvane
