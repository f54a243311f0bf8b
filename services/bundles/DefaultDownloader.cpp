#include "services/bundles/DefaultDownloader.h"

#include "core/logging/DebugLogging.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"
#include "engine/system/Jobs.h"
#include "engine/web/Web.h"
#include "services/bundles/AssetBundle.h"

#include <fmt/format.h>

#include <chrono>
#include <future>
#include <utility>

namespace Corvane {

namespace {

template <class T>
bool IsThere(const std::future<T>& result) {
    return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

std::future<bool> InBackground(std::function<bool()> work) {
    const auto task = std::make_shared<std::packaged_task<bool()>>(std::move(work));
    Current().GetJobs().Run([task] { (*task)(); });
    return task->get_future();
}

}  // namespace

// Checks the cache first, then downloads.
class AssetBundleManager::DefaultDownloader::Entry : public IHandle {
public:
    Entry(DefaultDownloader& owner, std::string address, std::string name, BundleFile file,
          BundleOperation ends)
        : downloader(&owner),
          url(std::move(address)),
          operation(std::move(ends)),
          m_name(std::move(name)),
          m_file(std::move(file)),
          m_opened(InBackground([cached = m_file] { return cached.Open(); })) {}

    bool Update() {  // returns whether it has ended
        try {
            return Step();
        } catch (const std::exception& error) {
            return Fail(error.what());
        }
    }

    bool Cancel() override {
        const auto found = downloader->downloadMap.find(url);
        if (found == downloader->downloadMap.end() || found->second.get() != this)
            return false;
        const std::shared_ptr<Entry> held = found->second;
        downloader->downloadMap.erase(found);
        DebugLogging::LogWarning<DefaultDownloader>(fmt::format("Downloader cancelled: {}", url));
        if (m_answer.valid())
            Current().Keep<Web>().Cancel(m_call);
        operation.OnCancel();
        return true;
    }

private:
    bool Step() {
        if (m_answer.valid()) {
            if (!IsThere(m_answer))
                return false;
            const WebAnswer answer = m_answer.get();
            if (answer.end != WebAnswer::End::Completed)
                return Fail(answer.error.empty() ? std::string(NameOf(answer.end)) : answer.error);
            if (answer.status != 200)
                return Fail(fmt::format("{} {}", answer.status, answer.reason));
            m_opened = InBackground([file = m_file, bytes = answer.body] {
                file.Keep(bytes);
                return true;
            });
        }
        if (!IsThere(m_opened))
            return false;
        if (!m_opened.get()) {
            Ask();
            return false;
        }
        DebugLogging::Log<DefaultDownloader>(fmt::format("Downloader complete: {}", url));
        operation.OnComplete(std::make_shared<AssetBundle>(m_name, m_file.Folder()));
        return true;
    }

    void Ask() {
        const auto answer = std::make_shared<std::promise<WebAnswer>>();
        m_answer = answer->get_future();
        WebRequest request;
        request.url = url;
        request.seconds = 0;
        m_call = Current().Keep<Web>().Start(
            std::move(request), [answer](WebAnswer given) { answer->set_value(std::move(given)); });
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
    std::future<bool> m_opened;       // opening the file, from the cache or after the download
    std::future<WebAnswer> m_answer;  // valid during the download
    Web::Call m_call = 0;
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
    return downloadMap[url] =
               std::make_shared<Entry>(*this, url, assetBundleName, file, std::move(operation));
}

void AssetBundleManager::DefaultDownloader::Update() {
    for (const auto& [url, entry] : std::map(downloadMap)) {
        if (entry->Update())
            downloadMap.erase(url);
    }
}

}  // namespace Corvane
