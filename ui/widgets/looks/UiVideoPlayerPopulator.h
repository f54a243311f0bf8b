#pragma once

#include "engine/running/Routine.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class VideoPlayer;
}

namespace Corvane {

// Plays each video that its node is given from now on. Videos from the web are downloaded first and kept; a
// kept one that has been damaged is downloaded again.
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
    void AbortCache();

    Ref<VideoPlayer> videoPlayer;
    RoutineHandle webRequest;
    CacheUrl m_fromCache;  // what plays, if it was downloaded earlier; fetched anew if it cannot be played
};

}  // namespace Corvane
