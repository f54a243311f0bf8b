#pragma once

#include "core/EngineAssetObject.h"
#include "core/assets/AssetNameGathering.h"
#include "engine/objects/SceneObjectLookups.h"

#include <fmt/format.h>

#include <string>

namespace Corvane {

class Initialiser;

// Finds assets that are already loaded.
class IAssetCacheQuerying {
public:
    virtual ~IAssetCacheQuerying() = default;
    virtual bool Contains(const std::string& assetName) const = 0;

    // Null when it is missing or destroyed; an error when it is of another class.
    template <class T>
    T* TryGetAsset(const std::string& assetName) const {
        Object* asset = Find(assetName);
        T* typed = dynamic_cast<T*>(asset);
        if (asset && !typed)
            throw InvalidCast(fmt::format("The asset \"{}\" is of another class", assetName));
        return typed;
    }
    template <class T>
    T* GetAsset(const std::string& assetName) const {
        if (!Contains(assetName))
            throw KeyNotFound(fmt::format("The asset \"{}\" is not loaded", assetName));
        return TryGetAsset<T>(assetName);
    }
    // Finds a component of a template.
    template <class T>
    T* GetComponent(const std::string& assetName) const {
        const auto* prefab = GetAsset<SceneObject>(assetName);
        return prefab ? prefab->Get<T>() : nullptr;
    }
    template <class T>
    T* TryGetComponent(const std::string& assetName) const {
        return Contains(assetName) ? GetComponent<T>(assetName) : nullptr;
    }

protected:
    virtual Object* Find(const std::string& assetName) const = 0;
};

// Keeps loaded assets by name until it is reset.
class AssetCache : public EngineAssetObject, public IAssetCacheQuerying {
public:
    static Ref<AssetCache> Create(Initialiser& initialiser);

    // Loads the assets that are not in the cache yet.
    AssetManager::Handle LoadAssets(AssetNameGathering assetNames,
                                    DefaultAsynchronousOperationOf<const AssetsByName&> callbacks);
    bool Contains(const std::string& assetName) const override { return assetsByName.contains(assetName); }

    void Reset() override;
    void Dispose() override;

protected:
    Object* Find(const std::string& assetName) const override;

private:
    FIELDS(EngineAssetObject)

    BackRef<AssetManager> assetManager;
    AssetManager::Handle loadHandle;  // null when nothing is loading
    int m_resets = 0;
    AssetsByName assetsByName;
};

}  // namespace Corvane
