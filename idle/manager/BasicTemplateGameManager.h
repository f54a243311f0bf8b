#pragma once

#include "idle/manager/BaseTemplateGameManager.h"
#include "monetisation/adverts/AdType.h"

#include <functional>
#include <memory>
#include <string>

namespace Template {

// Decides when adverts are requested and shown, keeps the player from pressing anything while the game is
// busy, and mutes it. It also ends the start: when everything has loaded it waits a moment for adverts, sets
// the scene up, and takes the splash away once the game is ready.
class BasicTemplateGameManager : public BaseTemplateGameManager {
public:
    class BusyBlocker;  // what the two calls below return; each ends when it is disposed or let go of
    class SoundMute;
    class BusyPanel;
    class OverlayPanel;

    using Action = std::function<void()>;
    using FailedAction = std::function<void(const std::string& message)>;

    // ---- Adverts. Each tells whether one was started. If so exactly one action follows, in a later frame.

    bool ShowInterstitial(AdvertServedReason reason, Action onComplete = {}, FailedAction onFailed = {});
    virtual bool ShowVideoReward(AdvertServedReason reason, Action onComplete, Action onCancelled,
                                 FailedAction onFailed, const std::string& placement = "");
    virtual bool CanShowVideoReward(const std::string& placement = "");
    virtual bool CanShowAdvert(AdType type);
    virtual bool IsAdvertCapped(AdType type, const std::string& placement = "", Action onUncapped = {});
    bool HasAdvert(AdType type) const;

    Event<AdType, bool> AdvertAvailabilityHasChanged;
    Event<bool> VideoRewardAvailabilityHasChanged;
    Event<bool> BannerAvailabilityHasChanged;
    Event<bool> BannerVisibilityHasChanged;
    Event<> ButtonRepeatMustAbort;

    // ---- Busy and mute

    std::shared_ptr<BusyBlocker> SetBusy(bool solid = false, const std::string& message = "");
    bool Busy() const;
    std::shared_ptr<SoundMute> MuteSound();
    bool SoundMuted() const;

    virtual bool SoundEnabled() const = 0;
    virtual void SetSoundEnabled(bool enabled) = 0;

    void OnAssetLoadingComplete(IScene* scene) override;

protected:
    virtual std::string GameManagerKey() const = 0;  // before the keys of what it stores
    virtual float MaximumAdvertWaitTime() const { return 5.0f; }
    virtual bool BypassRewardedVideos() const;
    virtual bool ShowReminderNotifications() const { return false; }
    void ScheduleReminderNotifications();

    virtual void SetupScene(IScene& scene);
    virtual void SetupNotifications();
    virtual bool GetIsGameReady() { return true; }

    virtual void OnAdvertManagerAdvertAvailable(AdType type, bool available);
    virtual bool CanShowInterstitial(AdvertServedReason reason);
    virtual bool AllowRequestAdvert(AdType type) const;
    virtual bool InterstitialApplicable() const;

    void Frame() override;

private:
    FIELDS(BaseTemplateGameManager)
};

}  // namespace Template
