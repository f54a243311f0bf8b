#pragma once

#include "core/assets/AssetManager.h"
#include "core/managers/Manager.h"
#include "core/operations/AsynchronousOperation.h"
#include "core/operations/IHandle.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Corvane {

class AssetBundle;
class AssetBundleManifest;
class AssetBundleMapping;

// Loads assets from bundles that it downloads from one address. A manifest, in a bundle named after the
// platform, lists all bundles; a mapping tells which asset is in which bundle. Once both have arrived, the
// asset manager asks this manager first.
class AssetBundleManager : public Manager, public IAssetBundles {
public:
    static constexpr const char* ManifestAssetName = "AssetBundleManifest";
    static constexpr const char* MappingAssetBundleName = "assetbundle_mapping";
    static constexpr const char* MappingAssetName = "data_assetbundle_mapping";

    using BundleOperation = DefaultAsynchronousOperationOf<std::shared_ptr<AssetBundle>>;

    class IDownloader {
    public:
        virtual ~IDownloader() = default;
        virtual bool Ready() const = 0;
        virtual std::shared_ptr<IHandle> Download(const std::string& baseUrl,
                                                  const std::string& assetBundleName, const std::string& hash,
                                                  BundleOperation operation) = 0;
        virtual std::shared_ptr<IHandle> Download(const std::string& baseUrl,
                                                  const std::string& assetBundleName, std::uint32_t crc,
                                                  BundleOperation operation) = 0;
        virtual void Update() = 0;
    };
    class DefaultDownloader;

    // Call once; `crc` is that of the manifest bundle.
    void Setup(const std::string& baseUrl, std::uint32_t crc);
    template <class TDownloader>
    void Setup(const std::string& baseUrl, std::uint32_t crc) {
        Setup(baseUrl, crc, std::make_unique<TDownloader>());
    }
    // Without a handler, failed downloads are retried after increasing pauses. Null removes it.
    void SetDownloadErrorHandler(IErrorHandler* downloadErrorHandler);

    bool Ready() const override { return manifest && mapping; }
    std::string ManifestAssetBundleName() const;
    bool ContainsAsset(const std::string& assetName) const override;
    std::shared_ptr<IHandle> LoadAsset(const std::string& assetName, TypeKey type,
                                       DefaultAsynchronousOperationOf<Object*> operation) override;

    void OnShutdown() override;

protected:
    void Created() override;
    void Frame() override;

private:
    FIELDS(Manager)

    class LoadRequest;
    struct Pause {
        double seconds = 0.0;
        double until = 0.0;
    };

    void Setup(const std::string& baseUrl, std::uint32_t crc, std::unique_ptr<IDownloader> with);
    void RequireReady() const;
    bool TryGetAssetBundleName(const std::string& assetName, std::string& name) const;
    std::string FileOf(const std::string& assetName) const;
    std::vector<std::string> GetAssetBundleDependencies(const std::string& assetName) const;
    std::vector<std::string> WithDependencies(const std::string& name) const;
    std::shared_ptr<AssetBundle> TryGetAssetBundle(const std::string& name);
    void DownloadAssetBundle(const std::string& name);
    void HandleDownloadError(const std::string& name);
    void OnAssetBundleDownloadCancelled(const std::string& name);
    std::vector<std::shared_ptr<LoadRequest>> PendingRequests() const;

    std::string url;
    std::uint32_t manifestCrc = 0;
    std::unique_ptr<IDownloader> downloader;
    Ref<AssetBundleManifest> manifest;
    Ref<AssetBundleMapping> mapping;
    std::map<std::string, std::shared_ptr<LoadRequest>> loadRequestMap;      // by asset name
    std::map<std::string, std::shared_ptr<AssetBundle>> assetBundleMap;      // the open ones
    std::map<std::string, std::shared_ptr<IHandle>> assetBundleDownloadMap;  // by bundle name
    std::map<std::string, Pause> m_pauses;                                   // of failed bundles
    IErrorHandler* errorHandler = nullptr;
};

}  // namespace Corvane
