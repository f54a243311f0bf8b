#pragma once

#include "services/bundles/AssetBundleManager.h"

namespace Engine {
class AssetLoad;
}

namespace Corvane {

// An asset being loaded, shared by everyone who has requested it.
class AssetBundleManager::LoadRequest : public std::enable_shared_from_this<LoadRequest> {
public:
    using Operation = DefaultAsynchronousOperationOf<Object*>;

    explicit LoadRequest(std::string assetName) : AssetName(std::move(assetName)) {}

    std::shared_ptr<IHandle> Add(TypeKey type, Operation operation);
    bool Update(AssetBundleManager& manager);  // returns whether it has ended
    bool OnCancel();

    const std::string AssetName;

private:
    struct LoadEntry;

    bool Step(AssetBundleManager& manager);
    void Deliver(LoadEntry& entry, Object& loaded) const;
    bool Fail(const std::string& text);

    std::shared_ptr<AssetBundle> assetBundle;
    std::shared_ptr<AssetLoad> request;
    std::string m_path;  // the asset's path for the engine's resources
    std::vector<std::shared_ptr<LoadEntry>> loadEntryList;
    bool finished = false;
};

}  // namespace Corvane
