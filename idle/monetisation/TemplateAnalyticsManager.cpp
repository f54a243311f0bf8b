/*
 * Turns calls from the game into named analytics events and keeps the session count. The event
 * functions choose a name and parameters and end in LogCustomEvent of the base class, many by way
 * of LogDesignEvent, which numbers its texts. OnInitialise and OnPause both lead to BeginSession,
 * which counts up a number in the save game. A pause also stores the end time that the next start
 * reads to work out the absence. OnActivate and OnDeactivate connect and disconnect the logging of
 * deep links and must stay paired.
 */
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include "core/logging/DebugLogging.h"
#include "core/timing/UnixTime.h"
#include "data/device/DeviceHelper.h"
#include "data/storage/SaveGameManager.h"
#include "engine/running/Runtime.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/start/BaseTemplateInitialiser.h"

#include <fmt/format.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <limits>

namespace Template {
namespace {

// Sessions 1 to 249 send a session event; from the 250th on only the stored count goes up.
constexpr int MaximumSessionLogCount = 250;
constexpr int SafeExperimentValueLength = 10;
double RealTime() {
    return Current().GetClock().RealTime();
}

// Decides whether an experiment's variant may be attached to other events. "VariantB12" has
// exactly 10 characters and passes, while "blue-2" fails because of the hyphen. An empty text
// passes, since there is nothing to reject.
bool IsShortAndPlain(const std::string& text) {
    const auto characters = icu::UnicodeString::fromUTF8(text);
    // The length is in UTF-16 units, not in bytes, so an accented letter that takes two bytes in
    // UTF-8 still counts once.
    if (characters.length() > SafeExperimentValueLength)
        return false;
    for (int index = 0; index < characters.length(); ++index) {
        // Letters of any script are accepted. A character outside the basic plane is seen here as
        // two surrogates, which are neither letters nor digits, so it is rejected.
        if (!u_isalpha(characters[index]) && !u_isdigit(characters[index]))
            return false;
    }
    return true;
}

// Returns the name of a value that becomes part of an event name. A number cast to the enumeration
// without being one of its entries throws, so no event with a made-up name is sent.
template <class E>
std::string KnownName(E value) {
    const auto& entries = NamesOf<E>().Entries();
    if (std::ranges::find(entries, static_cast<long long>(value), &Enumeration::Entry::value) ==
        entries.end())
        throw NotImplemented(NameOf(value));
    return NameOf(value);
}

}  // namespace

void TemplateAnalyticsManager::Log(const std::string& text) {
    DebugLogging::Log<TemplateAnalyticsManager>(text);
}

// The initialiser has to be a BaseTemplateInitialiser. With another type the cast to a reference
// throws std::bad_cast instead of giving null.
BaseTemplateInitialiser& TemplateAnalyticsManager::TemplateInitialiser() const {
    return dynamic_cast<BaseTemplateInitialiser&>(*GetInitialiser());
}

SaveGameManager& TemplateAnalyticsManager::GetSaveGameManager() const {
    return *TemplateInitialiser().GetSaveGameManager();
}

std::string TemplateAnalyticsManager::GetPlayerId() const {
    return TemplateInitialiser().DeviceId();
}

void TemplateAnalyticsManager::AddCommonParameters(EventData& eventData) const {
    eventData.Set("Session_Count", SessionCount());
}

// Adds one to a stored counter and returns the new value. It does not call Save itself.
int TemplateAnalyticsManager::CountUp(std::string_view key) {
    // Limiting the old value to one below the maximum before adding keeps the sum from
    // overflowing: a counter at the maximum stays there.
    const int count = std::min(GetSaveGameManager().GetInt(key), std::numeric_limits<int>::max() - 1) + 1;
    GetSaveGameManager().SetInt(key, count);
    return count;
}

// ---- Sessions

void TemplateAnalyticsManager::OnInitialise() {
    AnalyticsManager::OnInitialise();
    // The presence of the key, not its value, tells whether the first launch has been reported.
    if (!GetSaveGameManager().HasKey(FirstLaunchKey)) {
        LogFirstLaunch();
        GetSaveGameManager().SetInt(FirstLaunchKey, EpochSeconds());
        // Saved at once, so that the event is not sent a second time if the game ends before the
        // next save.
        GetSaveGameManager().Save();
    }
    // A start always opens a session, however short the absence was. With an end time of 1000 and
    // a start at 1600, 600 seconds are reported. Without a stored end time SessionEndTime falls
    // back to now, which makes the absence about 0.
    BeginSession(RealEpochSeconds() - SessionEndTime());
}

// Both ways into a session, the start and a late return, come through here, so the count and the
// per-session state change together. The time away in seconds becomes the value of the event.
void TemplateAnalyticsManager::BeginSession(double timeAway) {
    const int session = CountUp(SessionCountKey);
    m_sessionGameCount = 0;
    if (session < MaximumSessionLogCount)
        LogDesignEvent(timeAway, {"Session", std::to_string(session)});
}

// Leaving and returning arrive as two calls. The first notes the time twice: in a member for a
// return to the running game, and as epoch time in the save game for a later start.
void TemplateAnalyticsManager::OnPause(bool paused) {
    AnalyticsManager::OnPause(paused);
    if (paused) {
        m_applicationPauseTime = RealTime();
        Log(fmt::format("OnPause(true): Real time: {}", m_applicationPauseTime));
        GetSaveGameManager().SetDouble(SessionEndTimeKey, RealEpochSeconds());
        return;
    }
    const double timeAway = RealTime() - m_applicationPauseTime;
    Log(fmt::format("OnPause(false): Away time: {}", timeAway));
    // An absence of exactly the timeout still continues the session: with 60 seconds, 60.0 returns
    // here and 60.1 goes on.
    if (timeAway <= SessionTimeout())
        return;
    // Raised before BeginSession, so listeners still read the count of the session that has ended.
    sessionEndedEvent();
    BeginSession(timeAway);
    Log(fmt::format("OnPause(false): Incremented SessionCount to: {}", SessionCount()));
}

int TemplateAnalyticsManager::SessionCount() const {
    return GetSaveGameManager().GetInt(SessionCountKey);
}

// Falls back to the current time, so a player without a stored pause does not appear to have been
// away since the epoch.
double TemplateAnalyticsManager::SessionEndTime() const {
    return GetSaveGameManager().GetDouble(SessionEndTimeKey, RealEpochSeconds());
}

// Negative when the device's clock has been set back to before the first launch.
int TemplateAnalyticsManager::SecondsSinceFirstLaunch() const {
    // Held in 64 bits so that the subtraction below is not done in int. Without a stored launch
    // the result is about 0.
    const std::int64_t first = GetSaveGameManager().GetInt(FirstLaunchKey, EpochSeconds());
    constexpr std::int64_t most = std::numeric_limits<int>::max();
    // The lower limit is minus the maximum, not the minimum of int, because IsWithinFirstDay takes
    // the absolute value and the minimum has no positive counterpart.
    return static_cast<int>(std::clamp(EpochSeconds() - first, -most, most));
}

int TemplateAnalyticsManager::DaysSinceFirstLaunch() const {
    // Integer division rounds toward zero: one second short of a day is still day 0, and so is a
    // clock set back by less than a day.
    return SecondsSinceFirstLaunch() / SecondsPerDay;
}

bool TemplateAnalyticsManager::IsWithinFirstDay() const {
    // The absolute value makes a clock set back by less than a day count as the first day, but not
    // one set back by more.
    return std::abs(SecondsSinceFirstLaunch()) < SecondsPerDay;
}

// ---- Links into the game

void TemplateAnalyticsManager::OnActivate(bool firstActivation) {
    AnalyticsManager::OnActivate(firstActivation);
    // OnDeactivate has to name the same object and function to remove this registration. It also
    // undoes the steps in reverse, so the base class is activated first and deactivated last.
    TemplateInitialiser().RegisterDeepLinkAction(this, &TemplateAnalyticsManager::LogDeepLink);
}

void TemplateAnalyticsManager::OnDeactivate() {
    TemplateInitialiser().UnregisterDeepLinkAction(this, &TemplateAnalyticsManager::LogDeepLink);
    AnalyticsManager::OnDeactivate();
}

AttributionService::Settings TemplateAnalyticsManager::AttributionSettings() const {
    const auto& service = TemplateInitialiser().GetRuntimeConfiguration()->singular;
    return {service.apiKey, service.apiSecret};
}

// Only hands the link to the initialiser. The event comes from LogDeepLink, which is registered
// there while this manager is active.
void TemplateAnalyticsManager::OnDeepLink(const std::string& deepLink) {
    TemplateInitialiser().RegisterDeepLink(deepLink);
}

// Reports the link twice, as an event of its own and in the numbered design format, where the flag
// is written as text.
void TemplateAnalyticsManager::LogDeepLink(const std::string& uri, bool first) {
    LogCustomEvent("Deep_Link", {{"URL", uri}, {"First", first}});
    LogDesignEvent({"DeepLink", uri, first ? "True" : "False"});
}

// ---- Shared event formats

void TemplateAnalyticsManager::LogDesignEvent(EventData eventData,
                                              const std::vector<std::string>& parameters) {
    // Counts only the texts that are used, so the keys have no gaps: "FS", "" and "menu" become 0
    // = "FS" and 1 = "menu". A caller whose later texts depend on their position must therefore
    // not pass an empty one before them.
    int number = 0;
    for (const std::string& parameter : parameters) {
        if (!parameter.empty())
            eventData.Set(std::to_string(number++), parameter);
    }
    LogCustomEvent(DesignEventName, std::move(eventData), false);
}

void TemplateAnalyticsManager::LogDesignEvent(const std::vector<std::string>& parameters) {
    LogDesignEvent(EventData(), parameters);
}

void TemplateAnalyticsManager::LogDesignEvent(double value, const std::vector<std::string>& parameters) {
    // The value is narrowed to float, which holds whole numbers exactly only up to 16777216;
    // 16777217 is reported as 16777216.
    LogDesignEvent(EventData{{ValueParameterKey, static_cast<float>(value)}}, parameters);
}

void TemplateAnalyticsManager::LogMonetisationEvent(const std::string& eventName, const Value& eventValue) {
    EventData eventData{{FirstParameterKey, eventName}};
    // An event without a value lacks the second parameter altogether instead of carrying an empty
    // one.
    if (!eventValue.IsNone())
        eventData.Set(SecondParameterKey, eventValue);
    LogCustomEvent(MonetisationEventName, std::move(eventData));
}

void TemplateAnalyticsManager::LogResourceEvent(Flow flow, const std::string& itemType,
                                                const std::string& itemId, double amount,
                                                const std::string& currency) {
    // The flow is sent by its enumerator name, and the amount is narrowed to float as in the
    // design events.
    LogCustomEvent(ResourceEventName, {{FlowTypeParameterKey, NameOf(flow)},
                                       {ItemTypeParameterKey, itemType},
                                       {ItemIdParameterKey, itemId},
                                       {AmountParameterKey, static_cast<float>(amount)},
                                       {CurrencyParameterKey, currency}});
}

void TemplateAnalyticsManager::LogDebugEvent(const std::string& message) {
    LogCustomEvent(DebugEventName, {{ValueParameterKey, message}});
}

void TemplateAnalyticsManager::LogGameEvent(const std::string& eventKey, const EventData& eventData) {
    LogCustomEvent(eventKey, eventData);
}

// ---- The player and the game

void TemplateAnalyticsManager::LogFirstLaunch() {
    LogCustomEvent("First_Launch", DeviceHelper::Data());
}

// The variant always becomes part of the event name, but it is remembered for LogStartMinigame
// only if it is short and plain.
void TemplateAnalyticsManager::LogExperiment(const std::string& experimentName,
                                             const std::string& experimentValue) {
    if (IsShortAndPlain(experimentValue))
        m_safeExperimentMap.Set(experimentName, experimentValue);
    LogCustomEvent(experimentName + "_" + experimentValue);
}

void TemplateAnalyticsManager::LogExperimentLegacy(const std::string& experimentName,
                                                   const std::string& experimentValue) {
    LogCustomEvent(experimentName + "_Experiment_" + experimentValue);
}

void TemplateAnalyticsManager::LogStartMinigame(float timeInMenu, const std::string& environment) {
    EventData eventData{{"Time_In_Menu", timeInMenu}};
    eventData.SetText("Env_Level", environment);
    // Every remembered variant is added under the name of its experiment, so games can be compared
    // by variant. Experiments have to be logged before the game starts to be included.
    for (const auto& [experiment, variant] : m_safeExperimentMap.Values())
        eventData.Set(experiment, variant);
    LogCustomEvent("Start_MiniGame", std::move(eventData));
    ++m_sessionGameCount;
}

void TemplateAnalyticsManager::LogProgressionStartGame() {
    LogCustomEvent(ProgressionEventName, {{StatusParameterKey, "Start"}, {FirstParameterKey, "game"}}, false);
}

// Uses the same event name and first parameter as the start, so the two differ by status: "Start"
// against "Complete" or "Fail".
void TemplateAnalyticsManager::LogProgressionStopGame(bool completed, int score,
                                                      const std::string& levelName) {
    EventData eventData{{StatusParameterKey, completed ? "Complete" : "Fail"}, {FirstParameterKey, "game"}};
    eventData.SetText(SecondParameterKey, levelName);
    eventData.Set(ScoreParameterKey, score);
    LogCustomEvent(ProgressionEventName, std::move(eventData), false);
}

void TemplateAnalyticsManager::LogBonusOffered(const std::string& bonusDescription) {
    LogCustomEvent("Bonus_Offered", {{"Bonus_Description", bonusDescription}});
}

void TemplateAnalyticsManager::LogBonusAccepted(const std::string& bonusDescription) {
    LogCustomEvent("Bonus_Accepted", {{"Bonus_Description", bonusDescription}});
}

void TemplateAnalyticsManager::LogContinue(ContinueState state, ContinueReason reason) {
    // The state forms the event name, for example "Continue_Offered", and is therefore checked;
    // the reason is only a parameter.
    LogCustomEvent("Continue_" + KnownName(state), {{"Continue_Reason", NameOf(reason)}});
}

void TemplateAnalyticsManager::LogPromotion(PromotionState state, const std::string& name,
                                            const std::string& assetId) {
    LogCustomEvent("Promotion_" + KnownName(state), {{"Promotion_Game", name}, {"Asset_Id", assetId}});
}

void TemplateAnalyticsManager::LogPaused(std::optional<float> timeInMenu) {
    // A missing time leaves the parameter out, so it stays distinct from a time of 0.
    LogCustomEvent("Game_Background", timeInMenu ? EventData{{"Time_In_Menu", *timeInMenu}} : EventData());
}

void TemplateAnalyticsManager::LogStreaksPage(int promotionCount, int gameCount, int streakDays) {
    LogCustomEvent(
        "Streaks_Page",
        {{"Promo_Games", promotionCount}, {"Played_Games", gameCount}, {"Streak_Days", streakDays}});
}

// ---- The idle game

void TemplateAnalyticsManager::LogOpportunityOffer(const std::string& placement) {
    LogCustomEvent("OpportunityOffered", {{"Placement", placement}});
}

void TemplateAnalyticsManager::LogOpportunityAccepted(const std::string& placement, int time) {
    LogCustomEvent("OpportunityAccepted", {{"Placement", placement}, {"TimeTaken", time}});
}

void TemplateAnalyticsManager::LogIdleUpgrade(const std::string& type, const std::string& upgradeName,
                                              int level, double cost) {
    // The cost is the value of the event. A stored level of 0 is reported as "1".
    LogDesignEvent(cost, {type, upgradeName, std::to_string(level + 1)});
}

// Sends three events because a design event has room for one value. They share the level text, by
// which they can be matched.
void TemplateAnalyticsManager::LogIdleLevelUp(int level, double reward, double softCurrency,
                                              double hardCurrency) {
    const std::string shownLevel = std::to_string(level + 1);
    LogDesignEvent(reward, {"LevelUp", shownLevel});
    LogDesignEvent(softCurrency, {"LevelUpSoft", shownLevel});
    LogDesignEvent(hardCurrency, {"LevelUpHard", shownLevel});
}

void TemplateAnalyticsManager::LogIdleWorldAvailable(int world) {
    LogDesignEvent({"World", std::to_string(world + 1)});
}

void TemplateAnalyticsManager::LogIdleSelectWorld(int world) {
    LogDesignEvent({"SelectWorld", std::to_string(world + 1)});
}

// ---- The stores

void TemplateAnalyticsManager::LogPurchase(
    const TemplateStoreManager::Product& product, int currencyRemaining,
    const std::map<TemplateStoreManager::ProductClass, int>& remainingProductCountMap) {
    EventData eventData{
        {"Product", product.Id()}, {"Product_Class", NameOf(product.Class())}, {"Coins", currencyRemaining}};
    // Adds one parameter for each product class in the map, named after the class; a class that
    // the caller leaves out is not reported as 0.
    for (const auto& [productClass, count] : remainingProductCountMap)
        eventData.Set(NameOf(productClass) + "_Products_Left", count);
    LogCustomEvent("Purchase", std::move(eventData));
}

void TemplateAnalyticsManager::LogStoreOpened(TemplateStoreManager::ProductClass productClass) {
    LogCustomEvent("Store_Opened", {{"Product_Class", NameOf(productClass)}});
}

// ---- Requests to the player

void TemplateAnalyticsManager::LogRequest(const Value& type) {
    LogDesignEvent({"Request", type.Text()});
}

void TemplateAnalyticsManager::LogRequestIgnored(const Value& type) {
    LogDesignEvent({"RequestIgnored", type.Text()});
}

void TemplateAnalyticsManager::LogRequestDenied(const Value& type) {
    LogDesignEvent({"RequestDenied", type.Text()});
}

void TemplateAnalyticsManager::LogRequestAccepted(const Value& type, std::optional<bool> enabled) {
    // An unset state is sent as "unknown" because an empty text would be dropped, and the event
    // would then have one part less.
    LogDesignEvent({"RequestAccepted", type.Text(), enabled ? Value(*enabled).Text() : "unknown"});
}

void TemplateAnalyticsManager::LogRequestDisabled(const Value& type) {
    LogDesignEvent({"RequestDisabled", type.Text()});
}

}  // namespace Template
