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

// Manages four types of adverts from one network, which a derived class creates. The first call of Activate
// starts the network. The manager is ready once consent is settled; only then are adverts requested and
// shown. Callbacks always arrive in a later frame, on the main thread, and never after the manager is
// deactivated.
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

    // Returns whether there is a network. onComplete is called when the manager is ready.
    bool Activate(Action onComplete = {}, Action onFailed = {});
    bool Available() const { return m_available; }
    bool Activated() const { return m_activated; }
    bool Failed() const { return m_failed; }
    bool Ready() const { return m_ready; }

    // ---- Consent. All but CcpaApplicable need a network.
    void UpdateConsent(bool ageConfirmed, bool consentGiven);
    void RequestConsent();  // uses the network's own dialog
    void UpdateCcpa(bool doNotSell);
    bool GdprApplicable() const;  // valid after activation
    bool CcpaApplicable() const;

    // ---- Requests
    bool CanRequestAdvert(AdType type) const;
    bool RequestAdvert(AdType type, Action onComplete = {},
                       ErrorAction onFailed = {});       // false: neither action will be called
    int RequestCount() const { return m_requestCount; }  // unanswered requests
    bool RequestingAdvert(AdType adType) const;
    bool HasAdvert(AdType adType) const;
    // Whether the network limits this placement at the moment. If so, the action is called once when the
    // limit ends.
    bool AdvertCapped(AdType adType, const std::string& placement = {}, Action onUncapped = {});

    // ---- Display. Exactly one of the first three actions is called when it ends; none if this returns
    // false.
    bool DisplayAdvert(AdType adType, Action completeAction, Action cancelledAction, ErrorAction failedAction,
                       RewardAction rewardGiven = {}, const std::string& placement = {});
    bool DisplayingAdvert(AdType type) const;
    void HideBannerAdvert(bool hide = true);
    bool BannerAdvertHidden() const { return m_bannerAdvertHidden; }
    void SetBannerPosition(BannerPosition bannerPosition);

    // ---- History of watched rewarded videos
    double VideoRewardCompleteTime() const;  // time of the last one, in epoch seconds; 0 when there was none
    void SetVideoRewardCompleteTime(double time);
    double TimeSinceVideoRewardComplete() const;
    // Key 0: the last 24 hours, 1: the 24 hours before, and so on.
    std::map<int, int> DailyVideoRewardCount();
    void TrackDebugAdvert(AdType type);  // counts a simulated advert
    static int EpochHour() { return EpochSeconds() / 3600; }

    // ---- The advertising identifier, requested again at each resume. Desktops have none.
    bool IdentifierSupported() const { return m_identifierSupported; }
    bool IdentifierReady() const { return m_identifierReady; }
    const std::optional<std::string>& Identifier() const { return m_identifier; }
    bool TrackingEnabled() const { return m_trackingEnabled; }
    Subscription RegisterIdentifierReadyAction(
        Action action);  // immediately if known, and whenever it is received again
    void UnregisterIdentifierReadyAction(Subscription subscription) {
        m_identifierReadyAction.Remove(subscription);
    }

    // Each is called once: now, or when that state is reached.
    void RegisterActivatedAction(Action action);
    void RegisterFailedAction(Action action);
    void RegisterReadyAction(Action action);

    Event<AdType, bool> AdvertHasBecomeAvailable;  // only when the availability changes
    Event<bool> BannerAdvertHasToggled;            // whether it is visible
    Event<AdType> AdvertHasCompleted;              // watched to the end

    void OnInitialise() override;
    void OnDeactivate() override;
    void OnShutdown() override;
    void OnPause(bool paused) override;

protected:
    // Creates, configures and starts the network. The action must be called with whether it has started.
    virtual std::unique_ptr<IAdvertPlatform> ActivatePlatform(std::function<void(bool)> onActivated) = 0;
    virtual void DeactivatePlatform(IAdvertPlatform& advertPlatform) = 0;

    SaveGameManager& GetSaveGameManager() const;
    void Frame() override;

private:
    FIELDS(Manager)

    static void Log(const std::string& text);

    std::shared_ptr<ExecutionQueue> Queue() const;
    void OnActivateResult(bool result);
    void OnAvailability(AdType type, bool available);
    void SetReady();
    void Refresh();
    void SetIdentifier(std::optional<std::string> identifier, bool tracking);

    std::vector<TrackingWindow>& TrackingWindowList();
    void CountRewardedVideo();

    std::unique_ptr<IAdvertPlatform> m_platform;
    bool m_alreadyActivated = false;
    bool m_available = false, m_activated = false, m_failed = false, m_ready = false;
    int m_requestCount = 0;
    bool m_bannerAdvertHidden = false;
    std::set<AdType> m_advertHasBecomeAvailableSet;

    std::map<int, SafeActions> m_calls;  // pending callbacks of requests, displays and limited placements
    int m_lastCall = 0;
    SafeActions m_reports;  // other events of the network

    Event<> m_activatedAction, m_failedAction, m_readyAction;
    Event<bool> m_onActivateComplete;
    Action m_onFirstComplete, m_onFirstFailed;  // of the call of Activate that started the network

    bool m_identifierReady = false, m_identifierSupported = false, m_trackingEnabled = false;
    std::optional<std::string> m_identifier;
    SafeActions m_identifierRequest;
    Event<> m_identifierReadyAction;

    std::optional<std::vector<TrackingWindow>> m_cachedTrackingWindowList;
};

}  // namespace Corvane
