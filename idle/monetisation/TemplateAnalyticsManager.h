/*
 * Offers the game its reporting functions and holds the state that takes more than one call to
 * build up: the current session and the progress of advert requests by type. Advert calls are
 * expected in the order requested, loaded or failed, started, served; a missing request is not
 * refused but noted as a warning in the event. Counters that must outlast a run are kept in the
 * save game under the keys declared here, while the other fields start afresh with each object.
 */
#pragma once

#include "idle/monetisation/AdvertServed.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/monetisation/TemplateStoreManager.h"
#include "monetisation/adverts/AdType.h"
#include "monetisation/analytics/AnalyticsManager.h"

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {
class SaveGameManager;
}

namespace Template {

class BaseTemplateInitialiser;

// Has a function for every event that the game reports, which defines the event's name and format. It also
// counts sessions and watched adverts. Levels are passed as stored, starting at 0, and reported starting at
// 1.
class TemplateAnalyticsManager : public AnalyticsManager {
public:
    // The enumerator names of these four types are sent as event names or parameters, so renaming
    // one changes the reported data.
    enum class Flow { Sink, Source };
    NESTED_ENUMERATION(Flow, Sink, Source)
    enum class PromotionState { Served, Clicked };
    NESTED_ENUMERATION(PromotionState, Served, Clicked)
    enum class ContinueState { Offered, Claimed };
    NESTED_ENUMERATION(ContinueState, Offered, Claimed)
    enum class ContinueReason { Interval, Score, IntervalAndScore };
    NESTED_ENUMERATION(ContinueReason, Interval, Score, IntervalAndScore)

    static constexpr std::string_view SessionCountKey = "Analytics_Session_Count";
    // Holds the epoch time of the first launch. With another key, existing players would be
    // reported as new.
    static constexpr std::string_view FirstLaunchKey = "Analytics_First_Launch";
    // Written at each pause and read at the next start.
    static constexpr std::string_view SessionEndTimeKey = "SessionEndTime";
    // This counter and the next cover all sessions and decide when LogMilestones reports a
    // milestone.
    static constexpr std::string_view InterstitialCountKey = "Analytics_Interstitial_Count";
    static constexpr std::string_view VideoRewardCountKey = "Analytics_VideoReward_Count";

    // ---- Sessions. A new one begins at each start, and after an absence of more than a minute.
    int SessionCount() const;
    // Holds until the second session begins, which can happen without a restart when the player
    // returns after a long absence.
    bool FirstSession() const { return SessionCount() == 1; }
    double SessionEndTime() const;  // in epoch seconds; now when there was none
    // Limited to the range of int, and negative if the clock was set back.
    int SecondsSinceFirstLaunch() const;
    int DaysSinceFirstLaunch() const;
    // Raised on the return from a long absence, before the new session is counted. Neither the
    // pause itself nor a start raises it.
    Event<> sessionEndedEvent;

    // ---- Shared event formats
    void LogDesignEvent(const std::vector<std::string>& parameters);  // skips empty ones
    // The value is sent as a float next to the numbered texts.
    void LogDesignEvent(double value, const std::vector<std::string>& parameters);
    // Without a value only the name is sent.
    void LogMonetisationEvent(const std::string& eventName, const Value& eventValue = {});
    void LogResourceEvent(Flow flow, const std::string& itemType, const std::string& itemId, double amount,
                          const std::string& currency);
    void LogDebugEvent(const std::string& message);
    void LogGameEvent(const std::string& eventKey, const EventData& eventData = {});

    // ---- The player and the game
    void LogFirstLaunch();
    // Call this before LogStartMinigame, which adds the short, plain variants seen so far.
    void LogExperiment(const std::string& experimentName, const std::string& experimentValue);
    void LogExperimentLegacy(const std::string& experimentName, const std::string& experimentValue);
    void LogStartMinigame(float timeInMenu, const std::string& environment = {});
    void LogProgressionStartGame();
    void LogProgressionStopGame(bool completed, int score, const std::string& levelName = {});
    void LogBonusOffered(const std::string& bonusDescription);
    void LogBonusAccepted(const std::string& bonusDescription);
    // Throws if the state is not a declared enumerator, as does LogPromotion.
    void LogContinue(ContinueState state, ContinueReason reason);
    void LogPromotion(PromotionState state, const std::string& name, const std::string& assetId);
    void LogPaused(std::optional<float> timeInMenu = {});
    void LogStreaksPage(int promotionCount, int gameCount, int streakDays);

    void LogDeepLink(const std::string& uri, bool first);

    // ---- The idle game
    void LogOpportunityOffer(const std::string& placement);
    void LogOpportunityAccepted(const std::string& placement, int time);  // seconds since the offer
    void LogIdleUpgrade(const std::string& type, const std::string& upgradeName, int level, double cost);
    // The three amounts go out as separate events for the same level.
    void LogIdleLevelUp(int level, double reward, double softCurrency, double hardCurrency);
    void LogIdleWorldAvailable(int world);
    void LogIdleSelectWorld(int world);

    // ---- The stores
    void LogPurchase(const TemplateStoreManager::Product& product, int currencyRemaining,
                     const std::map<TemplateStoreManager::ProductClass, int>& remainingProductCountMap);
    void LogStoreOpened(TemplateStoreManager::ProductClass productClass);
    void LogTransaction(const TemplateIapManager::Receipt&) {}  // reported by the store itself

    // ---- Requests to the player. The type is an enumeration value.
    void LogRequest(const Value& type);
    void LogRequestIgnored(const Value& type);
    void LogRequestDenied(const Value& type);
    // An omitted state is reported as "unknown".
    void LogRequestAccepted(const Value& type, std::optional<bool> enabled = {});
    void LogRequestDisabled(const Value& type);

    // ---- Adverts
    void LogAdvertRequested(AdType type);
    // Clears the failure, so the next request is timed from its own start.
    void LogAdvertLoaded(AdType type);
    void LogAdvertRequestFailed(AdType type, const std::string& message);
    void LogAdvertStarted(AdType type, AdvertServedReason reason, const std::string& placement = {});
    // Reports the result of an attempt to show an advert, including failure and absence.
    // Milestones count only adverts that were really shown.
    void LogAdvertServed(AdType type, AdvertServedReason reason,
                         AdvertServedStatus status = AdvertServedStatus::Default,
                         AdvertUnavailableReason unavailableReason = AdvertUnavailableReason::None,
                         const std::string& message = {}, const std::string& placement = {});
    void LogAdvertClicked(AdType type);
    void LogAdvertRewardGiven(AdType type, const std::string& reward, double amount);
    void LogInterstitialBlocker(bool shown);
    // Delays of up to 3 seconds are not reported.
    void LogRewardedAdvertButtonDelay(const std::string& placement, double delay);  // in seconds

    // In seconds. An absence has to be longer than this to begin a new session.
    int SessionTimeout() const override { return 60; }
    std::string GetPlayerId() const override;
    void AddCommonParameters(EventData& eventData) const override;
    AttributionService::Settings AttributionSettings() const override;
    void OnDeepLink(const std::string& deepLink) override;

    void OnInitialise() override;
    void OnActivate(bool firstActivation) override;
    void OnDeactivate() override;
    void OnPause(bool paused) override;

private:
    FIELDS(AnalyticsManager)

    static void Log(const std::string& text);
    BaseTemplateInitialiser& TemplateInitialiser() const;
    SaveGameManager& GetSaveGameManager() const;
    // Takes the data by value because it adds the numbered texts before passing it on; the public
    // overloads end here.
    void LogDesignEvent(EventData eventData, const std::vector<std::string>& parameters);
    // Must run once for each session, since every call raises the stored count.
    void BeginSession(double timeAway);
    bool IsWithinFirstDay() const;
    // Adds the time since the request and any warning to the event. With remove set it also ends
    // the request.
    void AddRequestDuration(AdType type, EventData& eventData, bool remove = false);
    void LogMilestones(AdType type);
    // Stops at the largest int instead of overflowing.
    int CountUp(std::string_view key);

    // A type leaves this set only when an advert has loaded; a new request alone does not clear
    // it.
    std::set<AdType> m_advertFailedSet;     // no successful request since the last failure
    std::set<AdType> m_advertRequestedSet;  // requested but not displayed yet
    // Clock time of the first request in a series of retries. It can outlive the entry in
    // m_advertRequestedSet when the advert failed.
    std::map<AdType, double> m_advertRequestTime;
    EventData m_safeExperimentMap;  // variants with short names and plain characters
    // Taken from the engine's clock, not in epoch seconds, so it can only be compared with that
    // clock.
    double m_applicationPauseTime = 0.0;
    // Set to 0 when a session begins.
    int m_sessionGameCount = 0;
    // Keeps the "ads_enabled" event to one for each object.
    bool m_loggedAdvertsEnabled = false;
};

}  // namespace Template
