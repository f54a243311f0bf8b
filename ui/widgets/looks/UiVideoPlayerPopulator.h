#pragma once

#include "engine/running/Routine.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class VideoPlayer;
}

namespace Corvane {

// Plays each video that its node is given from now on. Videos from the web are downloaded first and kept.
class UiVideoPlayerPopulator : public UiPopulatorOf<UiDataStorageNodeVideoPlayer> {
public:
    void Refresh() override {}

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeVideoPlayer>, videoPlayer)

    void OnUrlChanged(const std::string& from, const std::string& to);
    void OnCacheUrlChanged(const CacheUrl& from, const CacheUrl& to);
    void OnVideoClipChanged(const Ref<VideoClip>& from, const Ref<VideoClip>& to);
    void OnPrepareCompleted(VideoPlayer& source);
    void OnEndReached(VideoPlayer& source);
    void OnFailed(VideoPlayer& source, const std::string& reason);

    void PlayFile(const std::string& path);
    Routine Fetch(CacheUrl cacheUrl);
    void AbortCache() { webRequest.Stop(); }

    Ref<VideoPlayer> videoPlayer;
    RoutineHandle webRequest;
};

}  // namespace Corvane
