#pragma once

#include "core/assets/AssetManager.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

using AssetsByName = std::map<std::string, Ref<Object>>;

// Names to load together, each once.
class AssetNameGathering {
public:
    void Add(const std::string& assetName);  // an empty one is left out
    bool Remove(const std::string& assetName);
    void RemoveRange(const std::vector<std::string>& assetNamesToRemove);

    // Completes once, with what has arrived, when every load has ended. A name that cannot be loaded is
    // reported before.
    AssetManager::Parent LoadAssets(AssetManager& assetManager,
                                    DefaultAsynchronousOperationOf<const AssetsByName&> callbacks) const;

private:
    std::vector<std::string> assetNames;
};

}  // namespace Corvane
