/*
 * Fetches bundles for the bundle manager, with one entry per address. An entry first tries the
 * cached file in a background job. If that is missing or damaged, it downloads the bundle, then
 * stores and unpacks it in a second job. Update polls the entries without blocking, and an entry
 * reports its end through its operation: complete with an open bundle, failed, or cancelled.
 */
#include "services/bundles/DefaultDownloader.h"

#include "core/logging/DebugLogging.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"
#include "engine/system/Jobs.h"
#include "engine/web/WebDownload.h"
#include "services/bundles/AssetBundle.h"

#include <fmt/format.h>

#include <chrono>
#include <future>
#include <optional>
#include <utility>

namespace Corvane {

namespace {

// The shared pointer makes the job copyable, as a packaged_task can only be moved. An exception in
// the work is kept in the future and thrown again by get.
std::future<bool> InBackground(std::function<bool()> work) {
    const auto task = std::make_shared<std::packaged_task<bool()>>(std::move(work));
    Current().GetJobs().Run([task] { (*task)(); });
    return task->get_future();
}

}  // namespace

// Checks the cache first, then downloads.
class AssetBundleManager::DefaultDownloader::Entry : public IHandle {
public:
    // The job gets its own copy of the BundleFile, since it can outlast a cancelled entry:
    // destroying the future does not wait for it.
    Entry(DefaultDownloader& owner, std::string address, std::string name, BundleFile file,
          BundleOperation ends)
        : downloader(&owner),
          url(std::move(address)),
          operation(std::move(ends)),
          m_name(std::move(name)),
          m_file(std::move(file)),
          m_opened(InBackground([cached = m_file] { return cached.Open(); })) {}

    bool Update() {  // returns whether it has ended
        // Damage that Keep or Open finds in a job is thrown again within Step and becomes a failed
        // operation here.
        try {
            return Step();
        } catch (const std::exception& error) {
            return Fail(error.what());
        }
    }

    bool Cancel() override {
        // A handle kept after its download has ended gets false, even when a newer entry uses the
        // same address.
        const auto found = downloader->downloadMap.find(url);
        if (found == downloader->downloadMap.end() || found->second.get() != this)
            return false;
        // Keeps this entry alive after the erase. The address is free before OnCancel runs, so the
        // callback can download from it anew.
        const std::shared_ptr<Entry> held = found->second;
        downloader->downloadMap.erase(found);
        DebugLogging::LogWarning<DefaultDownloader>(fmt::format("Downloader cancelled: {}", url));
        m_download.reset();
        operation.OnCancel();
        return true;
    }

private:
    bool Step() {
        if (m_download) {
            if (!m_download->IsDone())
                return false;
            m_opened = InBackground([file = m_file, bytes = m_download->Take()] {
                file.Keep(bytes);
                return true;
            });
            m_download.reset();
        }
        if (m_opened.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
            return false;
        if (!m_opened.get()) {
            // The call to get has used up m_opened. With m_download set, the next steps replace
            // m_opened before waiting on it again.
            m_download.emplace(url, WebRequest().largestAnswer, 0.0);
            return false;
        }
        DebugLogging::Log<DefaultDownloader>(fmt::format("Downloader complete: {}", url));
        // The bundle is created here and not in the job, as its constructor changes the running
        // game's content folders.
        operation.OnComplete(std::make_shared<AssetBundle>(m_name, m_file.Folder()));
        return true;
    }

    bool Fail(const std::string& text) {
        DebugLogging::LogError<DefaultDownloader>(fmt::format("Downloader failed: {}", url));
        operation.OnFailed(LogError(DebugLogging::GetLogCategory(typeid(AssetBundleManager)),
                                    fmt::format("URL: {} Error: {}", url, text)));
        return true;
    }

    DefaultDownloader* downloader;
    const std::string url;
    BundleOperation operation;
    const std::string m_name;
    const BundleFile m_file;
    std::future<bool> m_opened;  // opening the file, from the cache or after the download
    std::optional<WebDownload> m_download;
};

std::shared_ptr<IHandle> AssetBundleManager::DefaultDownloader::Download(const std::string& baseUrl,
                                                                         const std::string& assetBundleName,
                                                                         const std::string& hash,
                                                                         BundleOperation operation) {
    return Begin(baseUrl, assetBundleName, hash, std::move(operation));
}

std::shared_ptr<IHandle> AssetBundleManager::DefaultDownloader::Download(const std::string& baseUrl,
                                                                         const std::string& assetBundleName,
                                                                         std::uint32_t crc,
                                                                         BundleOperation operation) {
    return Begin(baseUrl, assetBundleName, crc, std::move(operation));
}

std::shared_ptr<IHandle> AssetBundleManager::DefaultDownloader::Begin(const std::string& baseUrl,
                                                                      const std::string& assetBundleName,
                                                                      BundleFile::Check check,
                                                                      BundleOperation operation) {
    const std::string url = baseUrl + "/" + assetBundleName;
    if (downloadMap.contains(url))
        throw InvalidOperation(fmt::format("Already downloading from: {}", url));
    const BundleFile file(Current().GetFolders().Cache(), url, check);
    const auto* hash = std::get_if<std::string>(&check);
    DebugLogging::Log<DefaultDownloader>(
        hash ? fmt::format("Creating downloader entry: {}: Hash: {}: Cached: {}", url, *hash, file.IsCached())
             : fmt::format("Creating downloader entry: {}: CRC: {}", url, std::get<std::uint32_t>(check)));
    // The right side is evaluated first, so an Entry whose constructor throws leaves no null in
    // the map.
    return downloadMap[url] =
               std::make_shared<Entry>(*this, url, assetBundleName, file, std::move(operation));
}

void AssetBundleManager::DefaultDownloader::Update() {
    // Callbacks may change downloadMap, hence the copy. An entry that completes or fails is erased
    // after its callbacks, so starting the same address from within them throws in Begin.
    for (const auto& [url, entry] : std::map(downloadMap)) {
        if (entry->Update())
            downloadMap.erase(url);
    }
}

}  // namespace Corvane
