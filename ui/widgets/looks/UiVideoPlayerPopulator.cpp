/*
 * Sends three kinds of source to one video player: a path or address, a cache entry, and a clip.
 * Web addresses become cache entries; a complete one plays at once, another is fetched by a
 * routine that waits frame by frame while a job writes and checks the file. Each new source first
 * passes through AbortCache, which stops the fetch of the one before. The player's events are
 * passed on to the node or logged.
 */
#include "ui/widgets/looks/UiVideoPlayerPopulator.h"

#include "core/logging/DebugLogging.h"
#include "data/files/File.h"
#include "data/files/NewFile.h"
#include "engine/running/Runtime.h"
#include "engine/system/Jobs.h"
#include "engine/video/VideoFile.h"
#include "engine/video/VideoPlayer.h"
#include "engine/web/WebDownload.h"

#include <fmt/format.h>

#include <chrono>
#include <future>
#include <memory>
#include <utility>

namespace Corvane {
namespace {

// Writes a download into the cache on another thread. Only what can be played is kept.
std::future<void> Keep(const CacheUrl& cacheUrl, std::string video) {
    // A packaged_task can be moved but not copied, so the job's lambda shares it through a
    // pointer. The task also carries an exception from the job into the future.
    const auto keep = std::make_shared<std::packaged_task<void()>>([cacheUrl, video = std::move(video)] {
        const SystemPath path = cacheUrl.DownloadPath();
        NewFile(path, video).Commit();
        // Opened as a video before the entry is marked complete, so an exception here leaves it
        // unmarked.
        VideoFile(path.GetAsString());
        // A mark that fails is accepted if the entry is complete all the same.
        if (!cacheUrl.MarkComplete() && !cacheUrl.Complete())
            throw Error(fmt::format("{} cannot be written", cacheUrl.Path().GetAsString()));
    });
    std::future<void> kept = keep->get_future();
    Current().GetJobs().Run([keep] { (*keep)(); });
    return kept;
}

}  // namespace

bool UiVideoPlayerPopulator::Setup() {
    if (!data || !FindWidget(videoPlayer))
        return false;
    data->url.onChanged.Add(this, &UiVideoPlayerPopulator::OnUrlChanged);
    data->cacheUrl.onChanged.Add(this, &UiVideoPlayerPopulator::OnCacheUrlChanged);
    data->videoClip.onChanged.Add(this, &UiVideoPlayerPopulator::OnVideoClipChanged);
    videoPlayer->Prepared.Add(this, &UiVideoPlayerPopulator::OnPrepareCompleted);
    videoPlayer->EndReached.Add(this, &UiVideoPlayerPopulator::OnEndReached);
    videoPlayer->Failed.Add(this, &UiVideoPlayerPopulator::OnFailed);
    return true;
}

void UiVideoPlayerPopulator::Shutdown() {
    data->url.onChanged.Remove(this, &UiVideoPlayerPopulator::OnUrlChanged);
    data->cacheUrl.onChanged.Remove(this, &UiVideoPlayerPopulator::OnCacheUrlChanged);
    data->videoClip.onChanged.Remove(this, &UiVideoPlayerPopulator::OnVideoClipChanged);
}

void UiVideoPlayerPopulator::OnUrlChanged(const std::string&, const std::string& to) {
    if (to.starts_with("http://") || to.starts_with("https://")) {
        // The former value is not read there, so an empty entry will do.
        OnCacheUrlChanged(CacheUrl(), CacheUrl(to));
        return;
    }
    AbortCache();
    PlayFile(to);
}

void UiVideoPlayerPopulator::OnVideoClipChanged(const Ref<VideoClip>&, const Ref<VideoClip>& to) {
    AbortCache();
    videoPlayer->SetClip(to);
    videoPlayer->Play();
}

void UiVideoPlayerPopulator::OnCacheUrlChanged(const CacheUrl&, const CacheUrl& to) {
    AbortCache();
    if (to.Empty()) {
        videoPlayer->Stop();
    } else if (to.Complete()) {
        PlayFile(to.Path().GetAsString());
        // Set after AbortCache has emptied it, and only for a file that was in the cache already.
        // Fetch leaves it empty, so a fresh download that cannot be played is logged and not
        // fetched again without end.
        m_fromCache = to;
    } else if (to.ClearIncomplete()) {
        webRequest = StartRoutine(Fetch(to));
    }
}

void UiVideoPlayerPopulator::AbortCache() {
    webRequest.Stop();
    m_fromCache = CacheUrl();
}

void UiVideoPlayerPopulator::PlayFile(const std::string& path) {
    videoPlayer->SetFile(path);
    videoPlayer->Play();
}

// Takes the entry by value, because the coroutine goes on after its caller has returned and a
// reference could dangle by then.
Routine UiVideoPlayerPopulator::Fetch(CacheUrl cacheUrl) {
    WebDownload download(cacheUrl.Url());
    while (!download.IsDone())
        co_await NextFrame();
    try {
        std::future<void> kept = Keep(cacheUrl, download.Take());
        // A wait of zero seconds only asks for the state, so the frame is not held up by the job.
        while (kept.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
            co_await NextFrame();
        // Rethrows what the job threw, so that the handler below logs it and nothing is played.
        kept.get();
        PlayFile(cacheUrl.Path().GetAsString());
    } catch (const std::exception& error) {
        DebugLogging::LogError<UiVideoPlayerPopulator>(
            fmt::format("Error downloading:{}: {}", cacheUrl.Url(), error.what()));
    }
}

void UiVideoPlayerPopulator::OnPrepareCompleted(VideoPlayer&) {
    DebugLogging::Log<UiVideoPlayerPopulator>("OnPrepareCompleted");
    data->OnVideoClipReady();
}

void UiVideoPlayerPopulator::OnEndReached(VideoPlayer&) {
    DebugLogging::Log<UiVideoPlayerPopulator>("OnEndReached");
    data->OnVideoEndReached();
}

void UiVideoPlayerPopulator::OnFailed(VideoPlayer& source, const std::string& reason) {
    DebugLogging::LogError<UiVideoPlayerPopulator>(
        fmt::format("Error playing {}: {}", source.File(), reason));
    if (m_fromCache.Empty())
        return;
    // The file in the cache is damaged.
    const CacheUrl damaged = std::exchange(m_fromCache, CacheUrl());
    File::Delete(damaged.Path());
    webRequest = StartRoutine(Fetch(damaged));
}

}  // namespace Corvane
