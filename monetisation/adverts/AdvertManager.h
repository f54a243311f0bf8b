#pragma once

#include "core/managers/Manager.h"
#include "core/operations/SafeActions.h"
#include "monetisation/adverts/IAdvertPlatform.h"

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

class SaveGameManager;

// Adverts of four types over one network, which the class below creates. The first Activate starts the
// network; when consent has been settled the manager is ready, and only then adverts are requested and shown.
// Whatever the network reports, from whatever thread, reaches the caller in a later frame, and never after
// the manager has been deactivated.
class AdvertManager : public Manager {
public:
    using Action = IAdvertPlatform::Action;
    using ErrorAction = IAdvertPlatform::ErrorAction;
    using RewardAction = IAdvertPlatform::RewardAction;

    static constexpr std::string_view TrackingWindowListKey = "AdvertManager_TrackingWindowList";
    static constexpr std::string_view RewardedVideoCompleteKey = "AdvertManager_RewardedVideoComplete";
    static constexpr int HoursInDay = 24;
    static constexpr int HoursInWeek = 168;

    // An hour in which rewarded videos were watched.
    struct TrackingWindow {
        int EpochHour = 0;
        int RewardedCount = 0;
        RECORD(EpochHour, RewardedCount)
    };

    // Whether there is a network at all. The first call is complete when the manager is ready.
    bool Activate(Action onComplete = {}, Action onFailed = {});
    bool Available() const { return m_available; }
    bool Activated() const { return m_activated; }
    bool Failed() const { return m_failed; }
    bool Ready() const { return m_ready; }

    // ---- Consent. All but CcpaApplicable need a network.
    void UpdateConsent(bool ageConfirmed, bool consentGiven);
    void RequestConsent();  // asked by the network itself
    void UpdateCcpa(bool doNotSell);
    bool GdprApplicable() const;  // once activated
    bool CcpaApplicable() const;

    // ---- Requests
    bool CanRequestAdvert(AdType type) const;
    bool RequestAdvert(AdType type, Action onComplete = {},
                       ErrorAction onFailed = {});       // false: nothing will come
    int RequestCount() const { return m_requestCount; }  // those that have not been answered
    bool RequestingAdvert(AdType adType) const;
    bool HasAdvert(AdType adType) const;
    // Whether the network holds the placement back. Then the action runs once when it no longer does.
    bool AdvertCapped(AdType adType, const std::string& placement = {}, Action onUncapped = {});

    // ---- Display. One of the first three actions ends it; false: none will come.
    bool DisplayAdvert(AdType adType, Action completeAction, Action cancelledAction, ErrorAction failedAction,
                       RewardAction rewardGiven = {}, const std::string& placement = {});
    bool DisplayingAdvert(AdType type) const;
    void HideBannerAdvert(bool hide = true);
    bool BannerAdvertHidden() const { return m_bannerAdvertHidden; }
    void SetBannerPosition(BannerPosition bannerPosition);

    // ---- The rewarded videos that the player has watched
    double VideoRewardCompleteTime() const;  // of the last one, in epoch seconds; 0 when there was none
    void SetVideoRewardCompleteTime(double time);
    double TimeSinceVideoRewardComplete() const;
    std::map<int, int> DailyVideoRewardCount();  // 0: in the last 24 hours, 1: in the 24 hours before
    void TrackDebugAdvert(AdType type);          // counts one that no network has shown
    static int EpochHour() { return EpochSeconds() / 3600; }

    // ---- The advertising identifier, asked for anew at each resume. A desktop has none.
    bool IdentifierSupported() const { return m_identifierSupported; }
    bool IdentifierReady() const { return m_identifierReady; }
    const std::optional<std::string>& Identifier() const { return m_identifier; }
    bool TrackingEnabled() const { return m_trackingEnabled; }
    Subscription RegisterIdentifierReadyAction(
        Action action);  // at once when it is ready, and at every answer
    void UnregisterIdentifierReadyAction(Subscription subscription) {
        m_identifierReadyAction.Remove(subscription);
    }

    // Each runs once: now, when that state is reached, or never.
    void RegisterActivatedAction(Action action);
    void RegisterFailedAction(Action action);
    void RegisterReadyAction(Action action);

    Event<AdType, bool> AdvertHasBecomeAvailable;  // only when that changes
    Event<bool> BannerAdvertHasToggled;            // whether it is visible now
    Event<AdType> AdvertHasCompleted;              // one was watched to its end

    void OnInitialise() override;
    void OnDeactivate() override;
    void OnShutdown() override;
    void OnPause(bool paused) override;

protected:
    // Creates the network, sets it up and starts it; the network reports to the action whether it has
    // started.
    virtual std::unique_ptr<IAdvertPlatform> ActivatePlatform(std::function<void(bool)> onActivated) = 0;
    virtual void DeactivatePlatform(IAdvertPlatform& advertPlatform) = 0;

    SaveGameManager& GetSaveGameManager() const;
    void Frame() override;

private:
    FIELDS(Manager)

    std::shared_ptr<ExecutionQueue> Queue() const;
    void OnActivateResult(bool result, const Action& onComplete, const Action& onFailed);
    void OnAvailability(AdType type, bool available);
    void SetReady();
    void Refresh();
    void SetIdentifier(std::optional<std::string> identifier, bool tracking);

    std::vector<TrackingWindow>& TrackingWindowList();
    void CountRewardedVideo();
    void StoreTrackingWindows();

    std::unique_ptr<IAdvertPlatform> m_platform;
    bool m_alreadyActivated = false;
    bool m_available = false, m_activated = false, m_failed = false, m_ready = false;
    int m_requestCount = 0;
    bool m_bannerAdvertHidden = false;
    std::set<AdType> m_advertHasBecomeAvailableSet;

    std::map<int, SafeActions>
        m_calls;  // requests, displays and capped placements that the network may answer
    int m_lastCall = 0;
    SafeActions m_reports;  // what the network tells of itself

    Event<> m_activatedAction, m_failedAction, m_readyAction;
    Event<bool> m_onActivateComplete;

    bool m_identifierReady = false, m_identifierSupported = false, m_trackingEnabled = false;
    std::optional<std::string> m_identifier;
    SafeActions m_identifierRequest;
    Event<> m_identifierReadyAction;

    std::optional<std::vector<TrackingWindow>> m_cachedTrackingWindowList;
};

}  // namespace Corvane
