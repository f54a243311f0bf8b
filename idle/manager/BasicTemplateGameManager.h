#pragma once

#include "engine/running/Routine.h"
#include "idle/manager/BaseTemplateGameManager.h"
#include "idle/manager/DebugAdverts.h"
#include "monetisation/adverts/AdType.h"

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>

namespace Corvane {
class EventData;
class IScene;
class InputBlocker;
}  // namespace Corvane

namespace Template {

// Decides when adverts are requested and shown, blocks input while the game is busy, and mutes the sound. It
// also completes the start: when everything is loaded, it briefly waits for adverts, sets up the scene, and
// removes the splash screen once the game is ready.
//
// Each section is implemented in the source file of that name in this folder. Times are in seconds.
class BasicTemplateGameManager : public BaseTemplateGameManager {
public:
    class BusyBlocker;  // handles of SetBusy and MuteSound; they end when disposed or released
    class SoundMute;
    class BusyPanel;
    class OverlayPanel;

    using Action = std::function<void()>;
    using FailedAction = std::function<void(const std::string& message)>;

    // ---- AdvertDisplay. Each returns whether an advert was started. If so, one of the actions is called in
    // a later frame.

    // Not available shortly after another one. It counts as complete however it was closed.
    bool ShowInterstitial(AdvertServedReason reason, Action onComplete = {}, FailedAction onFailed = {});
    virtual bool ShowVideoReward(AdvertServedReason reason, Action onComplete, Action onCancelled,
                                 FailedAction onFailed, const std::string& placement = "");
    bool DisplayAdvert(AdType type, AdvertServedReason reason, Action completeAction, Action cancelledAction,
                       FailedAction failedAction, const std::string& placement = "");
    double AdvertShownTime() const { return m_advertShownTime; }  // when the last one ended, in real time

    // ---- AdvertRules

    virtual bool CanShowVideoReward(const std::string& placement = "");
    virtual bool CanShowAdvert(AdType type);
    virtual bool IsAdvertCapped(AdType type, const std::string& placement = "", Action onUncapped = {});
    bool HasAdvert(AdType type) const;
    // There are no such settings.
    bool ShowGdprSettings(Action onComplete = {}) { return (void)onComplete, false; }

    // ---- AdvertRequests, and events about their results

    bool BannerVisible();
    void SetBannerVisible(bool visible);
    // Registers a button that waits for a video. Its waiting time is reported once a video is available.
    void RegisterVideoRewardButton(const std::string& placement);
    void LogAnalytics(const std::string& eventName, const EventData& data);

    Event<AdType, bool> AdvertAvailabilityHasChanged;
    Event<bool> VideoRewardAvailabilityHasChanged;
    Event<bool> BannerAvailabilityHasChanged;
    Event<bool> BannerVisibilityHasChanged;

    // ---- BusyAndMute

    // Shows the busy panel and blocks input. The panel stays opaque and keeps its message until the last
    // handle has ended.
    std::shared_ptr<BusyBlocker> SetBusy(bool solid = false, const std::string& message = "");
    bool Busy() const { return !m_busyBlockerSet.empty(); }
    Event<> ButtonRepeatMustAbort;

    std::shared_ptr<SoundMute> MuteSound();
    bool SoundMuted() const { return !m_soundMuteSet.empty(); }
    float SoundVolume() const { return m_soundVolume; }  // when not muted
    void SetSoundVolume(float volume);

    virtual bool SoundEnabled() const = 0;
    virtual void SetSoundEnabled(bool enabled) = 0;

    void ResetBannerBackgroundColour();

    // ---- BasicTemplateGameManager: lifecycle

    void OnInitialise() override;
    void OnActivate(bool firstActivation) override;
    void OnDeactivate() override;
    void OnShutdown() override;
    void OnPause(bool paused) override;
    void OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) override;
    void OnAssetLoadingComplete(IScene* scene) override;

protected:
    virtual std::string GameManagerKey() const = 0;  // prefix of the stored keys
    virtual float MaximumAdvertWaitTime() const { return 5.0f; }
    virtual bool GetIsGameReady() { return true; }
    virtual void SetupScene(IScene& scene);

    virtual bool ShowReminderNotifications() const { return false; }
    virtual void SetupNotifications();
    void ScheduleReminderNotifications();

    virtual bool BypassRewardedVideos() const;  // grants the rewards of videos without showing them
    virtual bool CanShowInterstitial(AdvertServedReason reason);
    virtual bool AllowRequestAdvert(AdType type) const { return (void)type, false; }
    virtual bool InterstitialApplicable() const;  // whether enough time has passed
    virtual void OnAdvertManagerAdvertAvailable(AdType type, bool available);
    void ResetAdvertShownTime();

    UiManager* GetUiManager() const override;
    void Created() override;
    void Frame() override;  // sends advert requests; runs from the creation on

    bool showDebugAdverts = false;  // instead of the network's; set before OnInitialise

private:
    FIELDS(BaseTemplateGameManager, showDebugAdverts)
    friend class DebugAdverts;

    static void Log(const std::string& text);
    void RequestAdverts();
    void RequestAdvert(AdType type);
    void RequestAdvert(AdType type, float delay);
    Routine RequestAdvertDelayed(AdType type, float delay);
    bool IsAdvertBlocked(AdType type) const;
    void RefreshBanner();
    void OnVideoRewardAvailabilityChange(bool available);
    static Routine CompleteNextFrame(Action onComplete);
    Routine WaitForLoadActions(std::shared_ptr<IScene> scene);

    void ShowBusy();
    void Release(BusyBlocker& blocker);
    void Release(SoundMute& mute);

    std::shared_ptr<DebugAdverts> m_debugAdverts;  // null: real adverts

    double m_gameStartTime = 0.0;  // in real time, like the next one
    double m_advertShownTime = 0.0;
    float m_advertRequestTimer = 0.0f;
    RoutineHandle m_delayedRequest;
    int m_debugAdvertIdentifier = 0;
    std::map<std::string, double>
        m_videoRewardButtonMap;  // when each placement started to wait, in epoch seconds
    bool m_bannerHidden = false;
    bool m_previousBannerVisible = false;

    float m_soundVolume = 1.0f;
    std::set<SoundMute*> m_soundMuteSet;
    std::set<BusyBlocker*> m_busyBlockerSet;
    bool m_busySolid = false;
    std::string m_busyMessage;
};

class BasicTemplateGameManager::BusyBlocker {
public:
    BusyBlocker(BasicTemplateGameManager& manager, std::shared_ptr<InputBlocker> inputBlocker);
    ~BusyBlocker() { Dispose(); }
    BusyBlocker(const BusyBlocker&) = delete;
    BusyBlocker& operator=(const BusyBlocker&) = delete;

    void Dispose();  // can be called repeatedly

private:
    BackRef<BasicTemplateGameManager> m_manager;
    std::shared_ptr<InputBlocker> m_inputBlocker;
};

class BasicTemplateGameManager::SoundMute {
public:
    explicit SoundMute(BasicTemplateGameManager& manager) : m_manager(manager) {}
    ~SoundMute() { Dispose(); }
    SoundMute(const SoundMute&) = delete;
    SoundMute& operator=(const SoundMute&) = delete;

    void Dispose();  // can be called repeatedly

private:
    BackRef<BasicTemplateGameManager> m_manager;
};

}  // namespace Template
