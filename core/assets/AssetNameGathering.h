#pragma once

#include "core/assets/AssetManager.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

using AssetsByName = std::map<std::string, Ref<Object>>;

// A set of asset names to load together.
class AssetNameGathering {
public:
    void Add(const std::string& assetName);  // ignores an empty name
    bool Remove(const std::string& assetName);
    void RemoveRange(const std::vector<std::string>& assetNamesToRemove);

    // Completes once, with everything that was loaded, when all loads have ended. Failures of single assets
    // are reported before that.
    AssetManager::Handle LoadAssets(AssetManager& assetManager,
                                    DefaultAsynchronousOperationOf<const AssetsByName&> callbacks) const;

private:
    static void Log(const std::string& text);

    std::vector<std::string> assetNames;
};

}  // namespace Corvane
