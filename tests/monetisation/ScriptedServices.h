/*
 * Simulates the analytics, attribution and advert services without any backend behind them. Calls
 * whose order or arguments matter become short lines of text in a list, which a test drains with
 * Take and compares with the lines it expects. Identifiers, settings and the tracking state are
 * kept in public fields instead, so they never show up in that list. In the other direction, a
 * test drives the game by calling the stored link handlers or by changing the video availability,
 * which raises an event.
 */
#pragma once

#include "monetisation/adverts/AdNetwork.h"
#include "monetisation/analytics/AnalyticsService.h"
#include "monetisation/analytics/AttributionService.h"
#include "services/OutsideServices.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <set>
#include <string>
#include <utility>
#include <vector>

// Simulated services that a desktop does not have. Tests install them before the first frame, trigger their
// events and check the calls that they received.
namespace Scripted {

using Told = std::vector<std::string>;

class Analytics : public Corvane::AnalyticsService {
public:
    void Initialize() override { Tell("Initialize"); }
    void SetEnabledEventSubmission(bool enabled) override { Tell("SetEnabledEventSubmission {}", enabled); }
    // Kept as state rather than told, so the lines from Take do not contain the id and a test
    // reads it from customId.
    void SetCustomId(const std::string& id) override { customId = id; }
    void SetCustomDimension01(const std::string& dimension) override { Tell("Experiment {}", dimension); }
    void SetCustomDimension02(const std::string& dimension) override { Tell("Segment {}", dimension); }
    void NewProgressionEvent(ProgressionStatus status, const std::vector<std::string>& progression,
                             std::optional<int> score) override {
        // Progression parts are joined with colons and a score follows after a space, so the parts
        // "1" and "2" with a score of 50 end in "1:2 50". Without a score nothing is added, not
        // even the space.
        Tell("{} {}{}", Engine::NameOf(status), fmt::join(progression, ":"),
             score ? fmt::format(" {}", *score) : "");
    }
    void NewResourceEvent(ResourceFlowType flowType, const std::string& currency, float amount,
                          const std::string& itemType, const std::string& itemId) override {
        Tell("{} {} {} {}:{}", Engine::NameOf(flowType), amount, currency, itemType, itemId);
    }
    void NewDesignEvent(const std::string& eventId, std::optional<float> value) override {
        // The check is for the presence of a value, not for zero, so a value of 0 is still told as
        // " 0".
        Tell("{}{}", eventId, value ? fmt::format(" {}", *value) : "");
    }
    // The severity is dropped, so a test can check the message but not how grave it was.
    void NewErrorEvent(ErrorSeverity, const std::string& message) override { Tell("Error {}", message); }

    // Hands over the lines and leaves the list empty, so each call returns just what was told
    // since the one before, in order.
    Told Take() { return std::exchange(told, {}); }
    std::string customId;

private:
    // With C++20, fmt checks the text against the types of the values while compiling, so a
    // placeholder without a value breaks the build rather than a test run.
    template <class... Values>
    void Tell(fmt::format_string<Values...> text, Values&&... values) {
        told.push_back(fmt::format(text, std::forward<Values>(values)...));
    }
    Told told;
};

class Attribution : public Corvane::AttributionService {
public:
    void InitializeSingularSDK(const Settings& given) override { settings = given; }
    void TrackingOptIn() override {}
    void ResumeAllTracking() override { isTracking = true; }
    void StopAllTracking() override { isTracking = false; }
    void SetCustomUserId(const std::string& id) override { customId = id; }
    // The handler is only stored. A test calls deferredLink itself to act out an arriving link,
    // which must wait until the game has set it, because calling an empty std::function throws.
    void SetDeferredDeepLinkHandler(std::function<void(std::string)> handler) override {
        deferredLink = handler;
    }
    void SetSingularLinkHandler(std::function<void(SingularLinkParams)> handler) override {
        resolvedLink = handler;
    }
    void Event(const std::string& name) override { told.push_back(name); }
    void Event(const std::string& name, const std::string& attribute, const Engine::Value& value) override {
        // An event with an attribute becomes one line such as "name attribute=text", with the
        // value in its text form.
        told.push_back(name + " " + attribute + "=" + value.Text());
    }

    Told Take() { return std::exchange(told, {}); }
    Settings settings;
    // Holds the outcome of the latest resume or stop call; it starts as false, so true proves that
    // tracking was resumed.
    bool isTracking = false;
    std::string customId;
    std::function<void(std::string)> deferredLink;
    std::function<void(SingularLinkParams)> resolvedLink;

private:
    Told told;
};

class Network : public Corvane::AdNetwork {
public:
    void init(const std::string& appKey) override { Tell("init " + appKey); }
    void shouldTrackNetworkState(bool) override {}
    void setAdaptersDebug(bool) override {}
    // The parameter hides the field of the same name, so this-> is needed to reach the field.
    void setUserId(const std::string& userId) override { this->userId = userId; }
    void setSegment(const Segment& segment) override { Tell("setSegment " + segment.segmentName); }
    void setConsent(bool consent) override { Tell(consent ? "setConsent true" : "setConsent false"); }
    void setMetaData(const std::string& key, const std::string& value) override { Tell(key + "=" + value); }
    void onApplicationPause(bool paused) override { Tell(paused ? "pause" : "resume"); }

    void loadInterstitial() override { Tell("loadInterstitial"); }
    void showInterstitial(const std::string& placement) override { Tell("showInterstitial " + placement); }
    // Questions about caps are counted in capChecks instead of being told, so they do not disturb
    // the expected list of calls.
    bool isInterstitialPlacementCapped(const std::string& placement) override { return IsCapped(placement); }
    bool isRewardedVideoAvailable() override { return hasVideo; }
    void showRewardedVideo(const std::string& placement) override { Tell("showRewardedVideo " + placement); }
    bool isRewardedVideoPlacementCapped(const std::string& placement) override { return IsCapped(placement); }
    void loadBanner(BannerSize, BannerPosition position, const std::string& placement) override {
        // A position other than Top is told as bottom, and the banner size is not recorded.
        Tell((position == BannerPosition::Top ? "loadBanner top " : "loadBanner bottom ") + placement);
    }
    void destroyBanner() override { Tell("destroyBanner"); }
    void displayBanner() override { Tell("displayBanner"); }
    void hideBanner() override { Tell("hideBanner"); }
    bool isBannerPlacementCapped(const std::string& placement) override { return IsCapped(placement); }

    // The flag changes before the event is raised, so a listener that asks
    // isRewardedVideoAvailable gets the new answer. The event is raised even if the value stays
    // the same; writing hasVideo directly changes the answer without an event.
    void SetVideoAvailable(bool available) {
        hasVideo = available;
        onRewardedVideoAvailabilityChangedEvent(available);
    }
    Told Take() { return std::exchange(told, {}); }

    bool hasVideo = false;
    std::set<std::string> cappedPlacements;
    // Shared by interstitials, rewarded videos and banners, and not reset by Take, so a test
    // compares it with an earlier reading.
    int capChecks = 0;
    std::string userId;

private:
    void Tell(std::string what) { told.push_back(std::move(what)); }
    bool IsCapped(const std::string& placement) {
        ++capChecks;
        return cappedPlacements.contains(placement);
    }
    Told told;
};

}  // namespace Scripted
