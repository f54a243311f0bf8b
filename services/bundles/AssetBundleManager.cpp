/*
 * Downloads bundles on demand and serves load requests from them over several frames. Setup queues
 * a request for the manifest, whose arrival queues one for the mapping; with both present the
 * manager is ready. Frame updates the downloader and then the pending requests, of which there is
 * one per asset name. A bundle's state follows from the maps that hold its name: downloading,
 * pausing after a failure, or open. The callbacks of a download move it between them, so
 * TryGetAssetBundle can simply be called again until it returns the bundle.
 */
#include "services/bundles/AssetBundleManager.h"

#include "core/logging/DebugLogging.h"
#include "core/notifications/NotificationDownloadOfAssetBundlesFailed.h"
#include "data/device/ApplicationHelper.h"
#include "engine/running/Runtime.h"
#include "services/bundles/AssetBundle.h"
#include "services/bundles/AssetBundleManifest.h"
#include "services/bundles/AssetBundleMapping.h"
#include "services/bundles/DefaultDownloader.h"
#include "services/bundles/LoadRequest.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace Corvane {

// ---- Set-up

void AssetBundleManager::Created() {
    Manager::Created();
    Turn(false);
}

void AssetBundleManager::Setup(const std::string& baseUrl, std::uint32_t crc) {
    Setup<DefaultDownloader>(baseUrl, crc);
}

void AssetBundleManager::Setup(const std::string& baseUrl, std::uint32_t crc,
                               std::unique_ptr<IDownloader> with) {
    // The downloader doubles as the sign that Setup has run, so a second call throws before it
    // changes anything.
    if (downloader)
        throw InvalidOperation("Asset Bundle Manager has already been set up");
    url = baseUrl;
    manifestCrc = crc;
    downloader = std::move(with);
    DebugLogging::Log<AssetBundleManager>(
        fmt::format("Starting asset bundle manager: URL: {}: Manifest CRC: {}", baseUrl, crc));
    // Both assets use ordinary requests although the manager is not ready, as their bundle names
    // are fixed. The mapping's bundle is looked up in the manifest, so its request must start
    // after manifest is set.
    LoadAsset(ManifestAssetName, KeyOf<AssetBundleManifest>(), {[this](Object* loadedManifest) {
                  DebugLogging::Log<AssetBundleManager>("Manifest loaded from asset bundle");
                  manifest = dynamic_cast<AssetBundleManifest*>(loadedManifest);
                  LoadAsset(MappingAssetName, KeyOf<AssetBundleMapping>(), {[this](Object* loadedMapping) {
                                mapping = dynamic_cast<AssetBundleMapping*>(loadedMapping);
                            }});
              }});
    Turn(true);
}

void AssetBundleManager::SetDownloadErrorHandler(IErrorHandler* downloadErrorHandler) {
    // Replacing a handler takes two calls: null first, then the new one.
    if (errorHandler && downloadErrorHandler)
        throw InvalidOperation("Download error handler has already been set");
    errorHandler = downloadErrorHandler;
}

void AssetBundleManager::OnShutdown() {
    for (const auto& request : PendingRequests())
        request->OnCancel();
    // Emptied before the downloads are cancelled: their callbacks go through the pending requests
    // and ask for dependencies, which throws while the manager is not ready.
    loadRequestMap.clear();
    // Cancelling erases the download's entry through its callback, hence the copy.
    for (const auto& [_, download] : std::map(assetBundleDownloadMap)) {
        if (download)
            download->Cancel();
    }
    for (const auto& [name, bundle] : assetBundleMap) {
        DebugLogging::Log<AssetBundleManager>(fmt::format("Unloading AssetBundle: {}", name));
        bundle->Unload();
    }
    assetBundleMap.clear();
    Manager::OnShutdown();
}

// ---- Look-up

std::string AssetBundleManager::ManifestAssetBundleName() const {
    return ApplicationHelper::CurrentPlatformName();
}

void AssetBundleManager::RequireReady() const {
    if (!Ready())
        throw InvalidOperation("AssetBundleManager is not yet ready");
}

bool AssetBundleManager::ContainsAsset(const std::string& assetName) const {
    RequireReady();
    std::string name;
    return TryGetAssetBundleName(assetName, name);
}

bool AssetBundleManager::TryGetAssetBundleName(const std::string& assetName, std::string& name) const {
    // The two set-up assets are answered before the check, because they are needed to become
    // ready.
    if (assetName == ManifestAssetName) {
        name = ManifestAssetBundleName();
        return true;
    }
    if (assetName == MappingAssetName) {
        name = MappingAssetBundleName;
        return true;
    }
    if (!Ready())
        throw InvalidOperation(
            "Cannot get an asset name before the asset mapping data has been loaded. Check 'Ready' before "
            "loading assets.");
    const auto found = mapping->assetBundleMapping.find(assetName);
    if (found == mapping->assetBundleMapping.end())
        return false;
    name = found->second.bundleName;
    return true;
}

// With the extension json, the asset data_cars is the file data_cars.json. Other than the two
// set-up assets, the name must be in the mapping, or at throws.
std::string AssetBundleManager::FileOf(const std::string& assetName) const {
    if (assetName == ManifestAssetName || assetName == MappingAssetName)
        return assetName;
    const std::string& extension = mapping->assetBundleMapping.at(assetName).extension;
    return extension.empty() ? assetName : assetName + "." + extension;
}

std::vector<std::string> AssetBundleManager::GetAssetBundleDependencies(const std::string& assetName) const {
    RequireReady();
    std::string name;
    if (!TryGetAssetBundleName(assetName, name))
        throw InvalidOperation(
            fmt::format("Invalid call to GetAssetBundleDependencies: Asset: {}: not found", assetName));
    return WithDependencies(name);
}

std::vector<std::string> AssetBundleManager::WithDependencies(const std::string& name) const {
    // The manifest has not arrived when its own bundle is needed, so that bundle counts as having
    // no dependencies.
    if (name == ManifestAssetBundleName())
        return {name};
    return manifest->WithDependencies(name);
}

// ---- Loading

std::shared_ptr<IHandle> AssetBundleManager::LoadAsset(const std::string& assetName, TypeKey type,
                                                       DefaultAsynchronousOperationOf<Object*> operation) {
    // A new name gets an empty entry here, filled below. Further calls for a pending asset join
    // its request.
    std::shared_ptr<LoadRequest>& request = loadRequestMap[assetName];
    if (!request)
        request = std::make_shared<LoadRequest>(assetName);
    return request->Add(type, std::move(operation));
}

// The copied shared pointers keep the requests alive while callbacks add or erase entries of the
// map.
std::vector<std::shared_ptr<AssetBundleManager::LoadRequest>> AssetBundleManager::PendingRequests() const {
    std::vector<std::shared_ptr<LoadRequest>> pending;
    for (const auto& [_, request] : loadRequestMap)
        pending.push_back(request);
    return pending;
}

void AssetBundleManager::Frame() {
    if (!downloader)
        return;
    // The downloader goes first, so a bundle completed now can serve requests in the same frame.
    if (downloader->Ready())
        downloader->Update();
    for (const auto& request : PendingRequests()) {
        if (request->Update(*this))
            loadRequestMap.erase(request->AssetName);
    }
}

// ---- Bundles

// Returns null until the bundle and its dependencies are open. Missing ones are downloaded in parallel.
std::shared_ptr<AssetBundle> AssetBundleManager::TryGetAssetBundle(const std::string& name) {
    bool isComplete = true;
    for (const std::string& needed : WithDependencies(name)) {
        if (assetBundleMap.contains(needed))
            continue;
        isComplete = false;
        const auto pause = m_pauses.find(needed);
        // A bundle that failed still counts as missing during its pause, but its download is not
        // started.
        const bool isPausing =
            pause != m_pauses.end() && Current().GetClock().UnscaledTime() < pause->second.until;
        if (!isPausing && !assetBundleDownloadMap.contains(needed))
            DownloadAssetBundle(needed);
    }
    return isComplete ? assetBundleMap.at(name) : nullptr;
}

void AssetBundleManager::DownloadAssetBundle(const std::string& name) {
    BundleOperation operation;
    operation.completionAction.Add([this, name](const std::shared_ptr<AssetBundle>& bundle) {
        assetBundleMap[name] = bundle;
        assetBundleDownloadMap.erase(name);
        m_pauses.erase(name);
    });
    operation.failedAction.Add([this, name](const IError& error) {
        error.Log();
        HandleDownloadError(name);
    });
    operation.exceptionAction.Add([this, name](const std::exception_ptr& exception) {
        DebugLogging::LogException(exception);
        HandleDownloadError(name);
    });
    operation.cancelAction.Add([this, name] {
        OnAssetBundleDownloadCancelled(name);
        assetBundleDownloadMap.erase(name);
    });
    // The callbacks must not run within Download: this assignment follows it and would put back an
    // entry that they had erased, so the bundle would still count as downloading. The manifest
    // bundle is checked by its CRC, as there is no manifest yet to give a hash.
    assetBundleDownloadMap[name] =
        name == ManifestAssetBundleName()
            ? downloader->Download(url, name, manifestCrc, std::move(operation))
            : downloader->Download(url, name, manifest->Get(name).hash, std::move(operation));
}

void AssetBundleManager::HandleDownloadError(const std::string& name) {
    if (errorHandler) {
        Trigger(NotificationDownloadOfAssetBundlesFailed());
        // The entry stays in assetBundleDownloadMap until the handler calls this function, which
        // keeps TryGetAssetBundle from starting the download again meanwhile. The Ref covers a
        // manager that is gone by then.
        errorHandler->OnError(*this, "Download of asset bundle failed: " + name,
                              [self = Ref<AssetBundleManager>(this), name] {
                                  if (self)
                                      self->assetBundleDownloadMap.erase(name);
                              });
        return;
    }
    constexpr double longest = 60.0;
    Pause& pause = m_pauses[name];
    // Failures in a row give pauses of 1, 2, 4, 8, 16, 32 and then 60 seconds, as 64 is cut to the
    // longest. A completed download erases the pause, so a later failure starts at 1 again.
    pause.seconds = std::clamp(pause.seconds * 2.0, 1.0, longest);
    pause.until = Current().GetClock().UnscaledTime() + pause.seconds;
    assetBundleDownloadMap.erase(name);
}

// Other requests that need this bundle download it again.
void AssetBundleManager::OnAssetBundleDownloadCancelled(const std::string& name) {
    // Cancels the first request, by asset name, that needs the bundle. It leaves the map if
    // OnCancel returns true.
    for (const auto& request : PendingRequests()) {
        const std::vector<std::string> needed = GetAssetBundleDependencies(request->AssetName);
        if (std::find(needed.begin(), needed.end(), name) == needed.end())
            continue;
        DebugLogging::LogWarning<AssetBundleManager>(fmt::format(
            "Dependent asset bundle download cancelled: Bundle: {}: Asset: {}", name, request->AssetName));
        if (request->OnCancel())
            loadRequestMap.erase(request->AssetName);
        return;
    }
}

}  // namespace Corvane
