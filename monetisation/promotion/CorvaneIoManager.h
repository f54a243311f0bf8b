#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"
#include "engine/classes/Fields.h"
#include "engine/classes/Marks.h"

#include <cstddef>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

class CacheUrl;
class RestManager;

// The connection to the maker's server. It downloads videos of the maker's other games once a day and chooses
// which one to show, reports installs that came from such a video, and uploads how often videos were seen and
// clicked. Reports that cannot be sent are stored and sent in a later session.
class CorvaneIoManager : public Manager {
public:
    static constexpr const char* PlatformCode = "G";
    static constexpr std::string_view SingularLinkId = "slink";  // links of the attribution service

    // A promoted game.
    class Video {
    public:
        int CreativeId = 0;
        std::string Url, LinkUrl;
        std::string ApplicationIdentifier, DestinationId;

        bool Valid() const;     // whether it can be shown; the server's list may contain anything
        CacheUrl File() const;  // throws when it is not valid

        // Only set while it is displayed.
        std::function<void()> ImpressionAction, ClickedAction;

    private:
        RECORD(CreativeId, Url, LinkUrl, ApplicationIdentifier, DestinationId)
        static void marks(Marks& on);
    };
    using VideoPointer = std::shared_ptr<Video>;

    struct Install {
        std::string Id, SourceId;
        int CreativeId = 0;
        RECORD(Id, SourceId, CreativeId)
        static void marks(Marks& on);
    };

    class Metrics;

    CorvaneIoManager();
    ~CorvaneIoManager() override;

    Event<const Video&> CrossPromotionIsAvailable;
    Event<const Video*> CrossPromotionHasFinished;  // null when none was shown

    const VideoPointer& CurrentVideo() const { return currentVideo; }
    void ShowCrossPromotion(VideoPointer video);
    void HideCrossPromotion();
    VideoPointer GetNextCrossPromotion();  // chooses one; null when it should not be shown
    bool Blocked() const;
    bool ApplicationInstalled(const VideoPointer& video);
    double DisplayTime() const { return m_displayTime; }  // when the current one was shown, in epoch seconds

    void FetchVideoList();
    void PushInstall(const std::string& install, std::function<void()> onFailed = {});
    void PushMetrics();

    void OnDeepLink(const std::string& link, bool firstSession);

    void OnInitialise() override;
    void OnRegister() override;
    void OnActivate(bool firstActivation) override;
    void OnDeactivate() override;
    void OnPause(bool paused) override;

protected:
    virtual double AdvertShownTime() const = 0;  // when the last advert ended, in real time
    virtual bool CrossPromotionEnabled() const = 0;
    virtual void OnSessionStart();

    // Settings of the template: the server's address, the game's id there, and how long videos are blocked
    // after a session start, after a video, and after an advert.
    virtual std::string ServerUrl() const = 0;
    virtual std::string DeepLinkIdentifier() const = 0;
    virtual double BlockTime() const = 0;
    virtual double AdvertBlockTime() const = 0;
    virtual bool IsInstalled(const Video& video) const = 0;
    virtual void ListenToDeepLinks(bool listen) = 0;

private:
    FIELDS(Manager)

    class Requests;

    static void Log(const std::string& text);
    std::string DecodeDeepLink(const std::string& link) const;  // returns the install to report; empty: none
    void SetCurrentVideo(VideoPointer video);
    void SetVideoList(const std::vector<Video>& videos);

    double blockStartTime = 0.0;
    double m_displayTime = 0.0;
    std::vector<VideoPointer> videoList;
    std::size_t m_unfit = 0;  // videos in a row that cannot be shown; when it is all, none is looked at
    VideoPointer currentVideo;
    std::map<VideoPointer, bool> installedMap;  // refreshed after each pause
    BackRef<RestManager> m_restManager;
    std::unique_ptr<Requests> m_requests;  // exists while the manager is active and has a server
    std::unique_ptr<Metrics> metrics;
};

}  // namespace Corvane
