/*
 * Keeps loaded assets by name and asks the asset manager only for names it does not hold yet.
 * LoadAssets wraps the caller's completion so that results are stored before the caller sees them.
 * The reset counter ties each request to the state of the cache in which it was made.
 */
#include "core/assets/AssetCache.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/operations/HandleHelper.h"

#include <fmt/format.h>

namespace Corvane {

Ref<AssetCache> AssetCache::Create(Initialiser& initialiser) {
    const auto cache = CreateAsset<AssetCache>();
    cache->assetManager = initialiser.GetManager<AssetManager>();
    return cache;
}

// Cancelling only ends the last load, so assets that arrive after a reset are ignored here.
AssetManager::Handle AssetCache::LoadAssets(AssetNameGathering assetNames,
                                            DefaultAsynchronousOperationOf<const AssetsByName&> callbacks) {
    std::vector<std::string> present;
    for (const auto& [name, _] : assetsByName)
        present.push_back(name);
    // Names stored with a null asset count as present too, so they are not requested again.
    assetNames.RemoveRange(present);
    const auto completion = std::exchange(callbacks.completionAction, {});
    // The counter is copied at the request: one made at 0 finds 1 after a reset and neither stores
    // its assets nor calls the caller.
    callbacks.completionAction.Add(*this, [this, completion, resets = m_resets](const AssetsByName& loaded) {
        if (resets != m_resets)
            return;
        for (const auto& [name, asset] : loaded) {
            DebugLogging::Log<AssetCache>(fmt::format("OnAssetsLoaded(): assetName={}, asset={}", name,
                                                      (asset ? asset->ObjectName() : "null")));
            // An entry that is already there wins, because emplace does not replace it.
            assetsByName.emplace(name, asset);
        }
        completion(loaded);
        loadHandle = nullptr;
    });
    loadHandle = assetNames.LoadAssets(*assetManager, std::move(callbacks));
    return loadHandle;
}

Object* AssetCache::Find(const std::string& assetName) const {
    const auto found = assetsByName.find(assetName);
    return found == assetsByName.end() ? nullptr : found->second.Get();
}

void AssetCache::Reset() {
    EngineAssetObject::Reset();
    // Counted before the cancellation, so a completion that runs during it is already out of date.
    ++m_resets;
    HandleHelper::CancelAndMakeDefault(loadHandle);
    assetsByName.clear();
}

void AssetCache::Dispose() {
    Reset();
    EngineAssetObject::Dispose();
}

}  // namespace Corvane
