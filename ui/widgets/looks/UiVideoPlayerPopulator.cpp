#include "ui/widgets/looks/UiVideoPlayerPopulator.h"

#include "core/logging/DebugLogging.h"
#include "data/files/Directory.h"
#include "data/files/File.h"
#include "engine/video/VideoFile.h"
#include "engine/video/VideoPlayer.h"
#include "engine/web/WebDownload.h"

#include <fmt/format.h>

namespace Corvane {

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
    } else if (to.ClearIncomplete()) {
        webRequest = StartRoutine(Fetch(to));
    }
}

void UiVideoPlayerPopulator::PlayFile(const std::string& path) {
    videoPlayer->SetFile(path);
    videoPlayer->Play();
}

Routine UiVideoPlayerPopulator::Fetch(CacheUrl cacheUrl) {
    WebDownload download(cacheUrl.Url());
    while (!download.IsDone())
        co_await NextFrame();
    try {
        Directory::CreateDirectory(cacheUrl.Path().GetDirectory());
        File::WriteAllBytes(cacheUrl.DownloadPath(), download.Take());
        VideoFile(cacheUrl.DownloadPath().GetAsString());  // only what can be played is kept
        if (cacheUrl.MarkComplete())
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
}

}  // namespace Corvane
