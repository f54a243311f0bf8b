/*
 * Reports the life of an advert, from its request to the click or reward, and measures the time
 * since the request. The calls are linked by two sets and a map keyed by advert type: a request
 * fills them, a failure marks the type, and loading or serving clears what is finished.
 * AddRequestDuration reads this state for the events in between, so each caller must update the
 * failure mark before calling it. Interstitials and rewarded videos have a short name and send
 * further design, debug and monetisation events; other types stop after the custom events.
 */
#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <fmt/format.h>

namespace Template {
namespace {

constexpr double RewardedVideoDelay = 3.0;
constexpr int InterstitialMilestone = 20;
// Numbers of watched videos, over all sessions, that are reported. The count rises by one at a
// time, so none of them is skipped.
const std::set<int> VideoRewardMilestones{1, 5, 25, 50, 80, 100};

// Covers each declared type without a default case, so a compiler can warn about a new one; a
// value outside the enumeration reaches the throw.
std::string EventNameOf(AdType type, const std::string& what) {
    switch (type) {
        case AdType::Interstitial:
            return "cv_ad_interstitial_" + what;
        case AdType::OfferWall:
            return "cv_ad_offerwall_" + what;
        case AdType::VideoReward:
            return "cv_ad_rewarded_" + what;
        case AdType::Banner:
            return "cv_ad_banner_" + what;
    }
    throw NotImplemented(NameOf(type));
}

// Only full-screen adverts have one.
std::string ShortNameOf(AdType type) {
    if (type == AdType::Interstitial)
        return "FS";
    return type == AdType::VideoReward ? "RV" : "";
}

// Gives the last part of the event name. The status comes first: the reason matters only when the
// status is Default, and an error is "failed" whatever the reason.
std::string OutcomeOf(AdvertServedStatus status, AdvertUnavailableReason unavailableReason) {
    switch (status) {
        case AdvertServedStatus::Error:
            return "failed";
        case AdvertServedStatus::Cancelled:
            return "closed";
        case AdvertServedStatus::Default:
            if (unavailableReason == AdvertUnavailableReason::None)
                return "shown";
            if (unavailableReason == AdvertUnavailableReason::Unavailable)
                return "not_loaded";
            // Other reasons use their own enumerator name in lower case, so a new reason brings a
            // new event name without a change here.
            return LowerAscii(NameOf(unavailableReason));
    }
    throw NotImplemented(NameOf(status));
}

}  // namespace

// Retries after a failure are measured from the first request.
void TemplateAnalyticsManager::AddRequestDuration(AdType type, EventData& eventData, bool remove) {
    // With a request at 10 s, a failure at 12 s, a second request at 15 s and loading at 18 s, the
    // failure reports 2000 and the loading 8000 milliseconds.
    const auto requested = m_advertRequestTime.find(type);
    if (requested != m_advertRequestTime.end()) {
        const double seconds = Current().GetClock().RealTime() - requested->second;
        // Whole milliseconds, with the rest cut off: 1.2345 seconds become 1234.
        eventData.Set("time_taken", static_cast<int>(seconds * 1000.0));
    }
    const bool hasFailed = m_advertFailedSet.contains(type);
    // The time can be present even here, because a failed request keeps it after its entry in the
    // requested set is gone. The warning tells such an event from a regular one.
    if (!m_advertRequestedSet.contains(type)) {
        eventData.Set("warning",
                      hasFailed ? "Advert was not requested after failure" : "Advert was not requested");
        return;
    }
    if (hasFailed)
        eventData.Set("warning", "Advert request failed");
    if (!remove)
        return;
    m_advertRequestedSet.erase(type);
    // After a failure the time stays, so that the next request continues the same measurement.
    if (!hasFailed)
        m_advertRequestTime.erase(type);
}

void TemplateAnalyticsManager::LogAdvertRequested(AdType type) {
    LogCustomEvent(EventNameOf(type, "requested"));
    m_advertRequestedSet.insert(type);
    // While a failure is marked, the first request's time is kept. Otherwise a repeated request
    // starts the measurement again.
    if (!m_advertFailedSet.contains(type))
        m_advertRequestTime[type] = Current().GetClock().RealTime();
}

void TemplateAnalyticsManager::LogAdvertLoaded(AdType type) {
    // Has to come before AddRequestDuration, which would otherwise attach the failure warning to a
    // successful load.
    m_advertFailedSet.erase(type);
    EventData eventData;
    AddRequestDuration(type, eventData);
    // Passed without a move because the time is read from the same data below.
    LogCustomEvent(EventNameOf(type, "loaded"), eventData);
    const Value* timeTaken = eventData.Find("time_taken");
    // The pointer is null when no request time was known, and then there is nothing to report in
    // the design format.
    if (timeTaken && !ShortNameOf(type).empty())
        LogDesignEvent({ShortNameOf(type) + "_Loaded", timeTaken->Text()});
}

void TemplateAnalyticsManager::LogAdvertRequestFailed(AdType type, const std::string& message) {
    EventData eventData;
    eventData.SetText("message", message);
    // Marked before AddRequestDuration, so this event already carries the warning. The request
    // stays open, since nothing is removed here.
    m_advertFailedSet.insert(type);
    AddRequestDuration(type, eventData);
    LogCustomEvent(EventNameOf(type, "request_failed"), std::move(eventData));
    if (!ShortNameOf(type).empty())
        LogDebugEvent(fmt::format("{} request error: {}", ShortNameOf(type), message));
}

void TemplateAnalyticsManager::LogAdvertStarted(AdType type, AdvertServedReason,
                                                const std::string& placement) {
    EventData eventData;
    AddRequestDuration(type, eventData);
    eventData.SetText("placement", placement);
    LogCustomEvent(EventNameOf(type, "started"), std::move(eventData));
}

void TemplateAnalyticsManager::LogAdvertServed(AdType type, AdvertServedReason reason,
                                               AdvertServedStatus status,
                                               AdvertUnavailableReason unavailableReason,
                                               const std::string& message, const std::string& placement) {
    // The name is worked out before any state changes, so an unknown type or status throws without
    // leaving a request half removed.
    const std::string eventName = EventNameOf(type, OutcomeOf(status, unavailableReason));
    const bool isShown =
        status == AdvertServedStatus::Default && unavailableReason == AdvertUnavailableReason::None;
    const bool isMissing =
        status == AdvertServedStatus::Default && unavailableReason == AdvertUnavailableReason::Unavailable;
    // The exchange runs only if the first condition holds, so a cancelled or failed advert does
    // not use up the single "ads_enabled" event.
    if ((isShown || isMissing) && !std::exchange(m_loggedAdvertsEnabled, true))
        LogCustomEvent("ads_enabled", {{"parameter", "1"}});

    EventData eventData;
    // An attempt without an unavailable reason ends the request, even when it was cancelled or
    // failed. If the advert was unavailable, the request stays open and its time keeps running.
    AddRequestDuration(type, eventData, unavailableReason == AdvertUnavailableReason::None);
    eventData.SetText("message", message);
    eventData.SetText("placement", placement);
    LogCustomEvent(eventName, std::move(eventData));
    if (type != AdType::Banner)
        LogCustomEvent("cv_full_screen_ad_served");

    const std::string shortName = ShortNameOf(type);
    if (shortName.empty())
        return;
    if (isShown) {
        // An empty placement is dropped by LogDesignEvent, which leaves just the short name and
        // the reason.
        LogDesignEvent({shortName, NameOf(reason), placement});
        LogMilestones(type);
    } else if (status == AdvertServedStatus::Error) {
        LogDebugEvent(fmt::format("{} display error: {}", shortName, message));
    }
}

// Needs an interstitial or a rewarded video: any other type would be counted as an interstitial
// and have an empty name. The fifth video, watched on the first day, sends "RV", "RV_x5" and
// "RV_24".
void TemplateAnalyticsManager::LogMilestones(AdType type) {
    const std::string shortName = ShortNameOf(type);
    LogMonetisationEvent(shortName);
    const bool isVideo = type == AdType::VideoReward;
    // Counts in the save game, so milestones are reached across sessions. It must run once for
    // each advert shown.
    const int count = CountUp(isVideo ? VideoRewardCountKey : InterstitialCountKey);
    // Videos have several milestones, interstitials just the 20th.
    if (isVideo ? VideoRewardMilestones.contains(count) : count == InterstitialMilestone)
        LogMonetisationEvent(shortName + "_x" + std::to_string(count));
    if (IsWithinFirstDay())
        LogMonetisationEvent(shortName + "_24");
}

void TemplateAnalyticsManager::LogAdvertClicked(AdType type) {
    LogCustomEvent(EventNameOf(type, "clicked"));
    const std::string shortName = ShortNameOf(type);
    if (shortName.empty())
        return;
    LogDesignEvent({shortName + "_Clicked"});
    LogMonetisationEvent(shortName + "_Clicked");
    // The first day is measured from the first launch, not by calendar date.
    if (IsWithinFirstDay())
        LogMonetisationEvent(shortName + "_24_Clicked");
}

void TemplateAnalyticsManager::LogAdvertRewardGiven(AdType type, const std::string& reward, double amount) {
    EventData eventData;
    eventData.SetText("reward", reward);
    eventData.Set("amount", amount);
    LogCustomEvent(EventNameOf(type, "reward"), std::move(eventData));
}

void TemplateAnalyticsManager::LogInterstitialBlocker(bool shown) {
    LogCustomEvent(std::string("cv_ad_interstitial_blocker_") + (shown ? "shown" : "closed"));
}

void TemplateAnalyticsManager::LogRewardedAdvertButtonDelay(const std::string& placement, double delay) {
    // Exactly 3 seconds is not yet a delay. The delay itself becomes the value of the event.
    if (delay > RewardedVideoDelay)
        LogDesignEvent(delay, {"RV_Delayed", placement});
}

}  // namespace Template
