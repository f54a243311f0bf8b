#include "core/assets/AssetCache.h"

#include "core/managers/Initialiser.h"
#include "core/operations/HandleHelper.h"

namespace Corvane {

Engine::Ref<AssetCache> AssetCache::Create(Initialiser& initialiser) {
    const auto cache = Engine::CreateAsset<AssetCache>();
    cache->assetManager = initialiser.GetManager<AssetManager>();
    return cache;
}

// Cancelling ends only the last load, so what arrives after a reset is left out here.
AssetManager::Parent AssetCache::LoadAssets(AssetNameGathering assetNames,
                                            DefaultAsynchronousOperationOf<const AssetsByName&> callbacks) {
    for (const auto& [name, _] : assetsByName)
        assetNames.Remove(name);
    const auto completion = std::exchange(callbacks.completionAction, {});
    callbacks.completionAction.Add(*this, [this, completion, resets = m_resets](const AssetsByName& loaded) {
        if (resets != m_resets)
            return;
        assetsByName.insert(loaded.begin(), loaded.end());
        completion(loaded);
        loadHandle = nullptr;
    });
    loadHandle = assetNames.LoadAssets(*assetManager, std::move(callbacks));
    return loadHandle;
}

Engine::Object* AssetCache::Find(const std::string& assetName) const {
    const auto found = assetsByName.find(assetName);
    return found == assetsByName.end() ? nullptr : found->second.Get();
}

void AssetCache::Reset() {
    EngineAssetObject::Reset();
    ++m_resets;
    HandleHelper::CancelAndMakeDefault(loadHandle);
    assetsByName.clear();
}

void AssetCache::Dispose() {
    Reset();
    EngineAssetObject::Dispose();
}

}  // namespace Corvane
