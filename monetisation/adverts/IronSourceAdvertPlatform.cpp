/*
 * Turns the calls of the advert manager into calls of the network, and the network's events back
 * into answers. An advert moves from m_requestMap to m_loadedSet when it has loaded, and from
 * there to m_displayMap when it is shown; a banner stops at m_loadedSet, as it appears by itself.
 * Answers take their entry out of the map before calling back, so a second event for the same
 * advert finds nothing. Initialise has to succeed first, because it sets the manager that runs the
 * routines and registers the listeners. Update must run regularly for the end of placement limits
 * to be noticed.
 */
#include "monetisation/adverts/IronSourceAdvertPlatform.h"

#include "core/logging/DebugLogging.h"
#include "monetisation/adverts/AdvertManager.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

// Returns a copy, so the result doesn't depend on the lifetime of the placement passed in.
std::string Or(const std::string& placement, const char* otherwise) {
    return placement.empty() ? otherwise : placement;
}

// Reduces the positions to two: the left and right variants lose their side, and Center becomes
// Bottom.
AdNetwork::BannerPosition PositionFor(BannerPosition position) {
    switch (position) {
        case BannerPosition::Top:
        case BannerPosition::TopLeft:
        case BannerPosition::TopRight:
            return AdNetwork::BannerPosition::Top;
        case BannerPosition::Bottom:
        case BannerPosition::BottomLeft:
        case BannerPosition::BottomRight:
        case BannerPosition::Center:
            return AdNetwork::BannerPosition::Bottom;
    }
    // Reached only by a value that no case lists. The switch has no default, so a compiler can
    // warn when a new position is added to the enumeration.
    throw NotImplemented(fmt::format("Banner position: {}: is not yet implemented", NameOf(position)));
}

}  // namespace

void IronSourceAdvertPlatform::Log(const std::string& text) {
    DebugLogging::Log<IronSourceAdvertPlatform>(text);
}

void IronSourceAdvertPlatform::LogError(const std::string& text) {
    DebugLogging::LogError<IronSourceAdvertPlatform>(text);
}

// ---- Start and settings

bool IronSourceAdvertPlatform::Initialise(AdvertManager& advertManager, const std::string& appKey,
                                          const std::string&, const std::string&, const std::string&,
                                          const std::string&, std::function<void(bool)> onInitialised) {
    // Only a successful start blocks another call. After a missing network or an empty key,
    // m_initialised is still false and Initialise may be called again.
    if (m_initialised)
        throw InvalidOperation("Initialise: Already initialised");
    if (!m_network) {
        Log("There is no advert network on this device");
    } else if (!appKey.empty()) {
        // Must be set before the ListenTo methods run, because they dereference m_manager for each
        // listener they add.
        m_manager = &advertManager;
        m_network->init(appKey);
        m_network->shouldTrackNetworkState(true);
        m_network->setAdaptersDebug(true);
        ListenToBanners();
        ListenToInterstitials();
        ListenToRewardedVideos();
        m_initialised = true;
    }
    // Called on every path that doesn't throw, also when nothing was started, and before
    // Initialise returns. m_initialised is already final here, so the callback sees the right
    // value from Initialised().
    if (onInitialised)
        onInitialised(m_initialised);
    return m_initialised;
}

// Keeps a copy for GdprConsentGiven, which doesn't ask the network. Requires a network, as
// m_network is used without a check.
void IronSourceAdvertPlatform::SetGdprConsentGiven(bool given) {
    m_gdprConsentGiven = given;
    m_network->setConsent(given);
}

void IronSourceAdvertPlatform::SetCcpaDoNotSell(bool doNotSell) {
    m_ccpaDoNotSell = doNotSell;
    // The setting is passed on as text, not as a boolean.
    m_network->setMetaData("do_not_sell", doNotSell ? "true" : "false");
}

// Shows no dialog and leaves both consent values as they are. It answers during the call, so the
// caller must be ready for the action to run before this returns.
void IronSourceAdvertPlatform::RequestGdprConsent(Action onComplete) {
    if (onComplete)
        onComplete();
}

void IronSourceAdvertPlatform::OnApplicationPause(bool paused) {
    m_network->onApplicationPause(paused);
}

void IronSourceAdvertPlatform::SetUserId(const std::string& userId) {
    if (m_network)
        m_network->setUserId(userId);
}

void IronSourceAdvertPlatform::SetSegment(bool paying, double value, const std::string& customSegment) {
    Log(fmt::format("SetSegment: paying: {}: value: {}", paying, value));
    // The paying flag is passed as a number: 1 for paying, 0 for not paying.
    if (m_network)
        m_network->setSegment({customSegment, paying ? 1 : 0, value});
}

// ---- Events of the network

void IronSourceAdvertPlatform::ListenToBanners() {
    AdNetwork& network = *m_network;
    network.onBannerAdLoadedEvent.Add(*m_manager, [this] {
        Log("OnBannerAdLoaded");
        // A banner can load without a request: ReloadBanner loads it again without an entry in
        // m_requestMap. That is why a missing request is only logged here, whereas for
        // interstitials it is an error.
        if (!CompleteRequest(AdType::Banner))
            Log("OnBannerAdLoaded: No matching request");
    });
    network.onBannerAdLoadFailedEvent.Add(*m_manager, [this](const AdNetwork::Error& error) {
        if (!FailRequest(AdType::Banner, error.description))
            Log("OnBannerAdLoadFailed: No matching request");
    });
    network.onBannerAdClickedEvent.Add(*m_manager, [this] {
        Log("OnBannerAdClicked");
        ClickedEvent(AdType::Banner);
    });
    network.onBannerAdScreenPresentedEvent.Add(*m_manager, [] { Log("OnBannerAdScreenPresented"); });
    network.onBannerAdScreenDismissedEvent.Add(*m_manager, [] { Log("OnBannerAdScreenDismissed"); });
    network.onBannerAdLeftApplicationEvent.Add(*m_manager, [] { Log("OnBannerAdLeftApplication"); });
}

void IronSourceAdvertPlatform::ListenToInterstitials() {
    AdNetwork& network = *m_network;
    network.onInterstitialAdReadyEvent.Add(*m_manager, [this] {
        Log("OnInterstitialAdReady");
        if (!CompleteRequest(AdType::Interstitial))
            LogError("OnInterstitialAdReady: No corresponding request found");
    });
    network.onInterstitialAdLoadFailedEvent.Add(*m_manager, [this](const AdNetwork::Error& error) {
        if (!FailRequest(AdType::Interstitial, error.description))
            LogError("OnInterstitialAdLoadFailed: No corresponding request found");
    });
    // Only checks that a display is in progress. The entry in m_displayMap stays until the
    // interstitial is closed or fails to show.
    network.onInterstitialAdShowSucceededEvent.Add(*m_manager, [this] {
        Log("OnInterstitialAdShowSucceeded");
        if (!DisplayingAdOfType(AdType::Interstitial))
            LogError("OnInterstitialAdShowSucceeded: Not currently showing an interstitial");
    });
    network.onInterstitialAdShowFailedEvent.Add(*m_manager, [this](const AdNetwork::Error& error) {
        if (!FailDisplay(AdType::Interstitial, error.description))
            LogError("OnInterstitialAdShowFailed: Not currently showing an interstitial");
    });
    network.onInterstitialAdClickedEvent.Add(*m_manager, [this] {
        Log("OnInterstitialAdClicked");
        ClickedEvent(AdType::Interstitial);
    });
    network.onInterstitialAdOpenedEvent.Add(*m_manager, [] { Log("OnInterstitialAdOpened"); });
    network.onInterstitialAdClosedEvent.Add(*m_manager, [this] {
        Log("OnInterstitialAdClosed");
        if (!CompleteDisplay(AdType::Interstitial))
            LogError("OnInterstitialAdClosed: Not currently showing an interstitial");
    });
}

void IronSourceAdvertPlatform::ListenToRewardedVideos() {
    AdNetwork& network = *m_network;
    network.onRewardedVideoAdOpenedEvent.Add(*m_manager, [this] {
        Log("OnRewardedVideoAdOpened");
        if (!DisplayingAdOfType(AdType::VideoReward))
            LogError("OnRewardedVideoAdOpened: Not currently showing a rewarded video");
    });
    network.onRewardedVideoAdClosedEvent.Add(*m_manager, [this] {
        Log("OnRewardedVideoAdClosed");
        // The display isn't completed at once, because the entry in m_displayMap must still be
        // there for a reward event that follows the closing.
        m_manager->StartRoutine(CloseVideoReward());
    });
    network.onRewardedVideoAvailabilityChangedEvent.Add(
        *m_manager, [this](bool available) { OnRewardedVideoAvailabilityChanged(available); });
    network.onRewardedVideoAdStartedEvent.Add(*m_manager, [] { Log("OnRewardedVideoAdStarted"); });
    network.onRewardedVideoAdEndedEvent.Add(*m_manager, [] { Log("OnRewardedVideoAdEnded"); });
    network.onRewardedVideoAdRewardedEvent.Add(*m_manager, [this](const AdNetwork::Placement& placement) {
        Log(fmt::format("OnRewardedVideoAdRewarded: placementName: {}: rewardName: {}: rewardAmount: {}",
                        placement.placementName, placement.rewardName, placement.rewardAmount));
        // Looked up without removing it: the reward doesn't end the display, the closing does.
        const auto display = m_displayMap.find(AdType::VideoReward);
        if (display != m_displayMap.end())
            display->second.CallRewardGiven(placement.rewardName, placement.rewardAmount);
        else
            LogError("OnRewardedVideoAdRewarded: Not currently showing a rewarded video");
    });
    network.onRewardedVideoAdShowFailedEvent.Add(*m_manager, [this](const AdNetwork::Error& error) {
        if (!FailDisplay(AdType::VideoReward, error.description))
            LogError("OnRewardedVideoAdShowFailed: Not currently showing a rewarded video");
    });
    network.onRewardedVideoAdClickedEvent.Add(*m_manager, [this](const AdNetwork::Placement&) {
        Log("OnRewardedVideoAdClicked");
        ClickedEvent(AdType::VideoReward);
    });
}

void IronSourceAdvertPlatform::OnRewardedVideoAvailabilityChanged(bool available) {
    Log(fmt::format("OnRewardedVideoAvailabilityChanged: Available: {}", available));
    // Has to come first. CompleteRequest adds the video to m_loadedSet, so the check below then
    // also clears an old mark in m_unloadedSet. Example: a loaded video becomes unavailable and is
    // requested again; when it returns, the request is answered and HasAdOfType is true again.
    const bool isAnswer = available && CompleteRequest(AdType::VideoReward);
    // Only a loaded video is marked, which keeps m_unloadedSet a subset of m_loadedSet. Changes
    // during a display leave no mark, because DisplayAd has already removed the video from
    // m_loadedSet.
    if (m_loadedSet.contains(AdType::VideoReward)) {
        if (available)
            m_unloadedSet.erase(AdType::VideoReward);
        else
            m_unloadedSet.insert(AdType::VideoReward);
    } else if (available && !isAnswer) {
        Log("OnRewardedVideoAvailabilityChanged: Rewarded Video available, but not yet requested. "
            "Next call to RequestAd() will complete instantly");
    }
    // After an answered request this repeats the true that CompleteRequest has just sent.
    // Listeners have to tolerate repeated values.
    AvailabilityEvent(AdType::VideoReward, available);
}

// ---- Requests

bool IronSourceAdvertPlatform::IsAdOfTypeSupported(AdType adType) const {
    return adType == AdType::Interstitial || adType == AdType::VideoReward || adType == AdType::Banner;
}

bool IronSourceAdvertPlatform::HasAdOfType(AdType adType) const {
    return m_loadedSet.contains(adType) && !m_unloadedSet.contains(adType);
}

// Refusals throw before anything is stored, so neither action is called for them. A video that was
// loaded but has become unavailable may be requested again, since HasAdOfType is false for it.
void IronSourceAdvertPlatform::RequestAd(AdType adType, Action complete, ErrorAction failed) {
    Log(fmt::format("RequestAd: adType: {}", NameOf(adType)));
    const auto refuse = [&](const char* reason) {
        throw InvalidOperation(fmt::format("Advert of type: {}{}", NameOf(adType), reason));
    };
    if (!IsAdOfTypeSupported(adType))
        refuse(": is not supported");
    if (IsAdOfTypeRequested(adType))
        refuse(": is already being requested");
    if (HasAdOfType(adType))
        refuse(": has already been loaded");
    if (DisplayingAdOfType(adType))
        refuse(": is already being displayed");

    // Stored before the network is called, because an answer that arrives during that call must
    // find its request.
    m_requestMap[adType] = {std::move(complete), std::move(failed)};
    // There is no load call for rewarded videos. If one is available, a routine answers the
    // request; if not, the request waits until the network reports that a video has become
    // available.
    if (adType == AdType::Interstitial)
        m_network->loadInterstitial();
    else if (adType == AdType::Banner)
        LoadBanner();
    else if (m_network->isRewardedVideoAvailable())
        m_manager->StartRoutine(LoadVideoReward());
}

// Delays the answer by a frame, so that RequestAd returns before the action is called. If an
// availability event answers first, the request is gone and the action isn't called twice.
Routine IronSourceAdvertPlatform::LoadVideoReward() {
    Log("LoadVideoReward: Delay started");
    co_await NextFrame();
    Log("LoadVideoReward: Delay ended");
    if (!CompleteRequest(AdType::VideoReward))
        LogError("LoadVideoReward called without a request");
}

bool IronSourceAdvertPlatform::CompleteRequest(AdType adType) {
    // Extracting the entry before calling back frees the type for a new request and keeps a
    // repeated event from answering again.
    const auto request = m_requestMap.extract(adType);
    if (request.empty())
        return false;
    // Must precede the callback, so that a caller who checks HasAdOfType in it already finds the
    // advert.
    m_loadedSet.insert(adType);
    request.mapped().CallComplete();
    AvailabilityEvent(adType, true);
    return true;
}

// Leaves m_loadedSet alone and sends no availability event, since nothing was loaded. The type can
// be requested again right away.
bool IronSourceAdvertPlatform::FailRequest(AdType adType, const std::string& error) {
    const auto request = m_requestMap.extract(adType);
    if (request.empty())
        return false;
    request.mapped().CallFailed(error);
    return true;
}

// ---- Display

bool IronSourceAdvertPlatform::DisplayingAdOfType(AdType adType) const {
    // A banner is on display as soon as it is loaded, so it never has an entry in m_displayMap. A
    // hidden banner counts as displayed too.
    return adType == AdType::Banner ? HasAdOfType(adType) : m_displayMap.contains(adType);
}

void IronSourceAdvertPlatform::DisplayAd(AdType adType, Action adFullyWatched, Action userCancelled,
                                         ErrorAction completionError, RewardAction rewardGiven,
                                         const std::string& placement) {
    Log(fmt::format("DisplayAd: adType: {}: placement: {}", NameOf(adType), placement));
    if (adType == AdType::Banner) {
        throw InvalidOperation(
            "DisplayAd should not be called for banners as they are automatically displayed");
    }
    if (DisplayingAdOfType(adType))
        throw InvalidOperation(fmt::format("Ad of type: {}: is already being displayed", NameOf(adType)));
    // Checked before the erase below, so a refused video stays in m_loadedSet and can be shown
    // once the network reports it available again.
    if (m_unloadedSet.contains(adType))
        throw InvalidOperation(fmt::format("Ad type of: {}: has not been unloaded", NameOf(adType)));
    // The erase is both the test and the removal: each loaded advert can be shown once, and the
    // next display needs a new request.
    if (!m_loadedSet.erase(adType))
        throw InvalidOperation(fmt::format("Ad type of: {}: has not been loaded", NameOf(adType)));
    AvailabilityEvent(adType, false);

    const bool isVideo = adType == AdType::VideoReward;
    // Stored before the show call, because the network may report a failure or an end while that
    // call is still running.
    m_displayMap[adType] = {std::move(adFullyWatched), std::move(userCancelled), std::move(completionError),
                            std::move(rewardGiven), isVideo};
    if (isVideo) {
        Log(fmt::format("DisplayVideoReward: Calling IronSource.Agent.showRewardedVideo({})", placement));
        m_network->showRewardedVideo(Or(placement, DefaultVideoRewardPlacement));
    } else {
        Log(fmt::format("DisplayInterstitial: Calling IronSource.Agent.showInterstitial({})", placement));
        m_network->showInterstitial(Or(placement, DefaultInterstialPlacement));
    }
}

// The reward event may arrive after the video was closed.
Routine IronSourceAdvertPlatform::CloseVideoReward() {
    Log("OnRewardedVideoAdClosed: Delay started");
    co_await NextFrame();
    Log("OnRewardedVideoAdClosed: Delay ended");
    // Example: if the video closes in frame 10, its entry remains until this routine resumes in
    // frame 11, and a reward reported before then still reaches it. If the display has failed in
    // the meantime, there is nothing left to complete.
    if (!CompleteDisplay(AdType::VideoReward))
        LogError("OnRewardedVideoAdClosed: Not currently showing a rewarded video");
}

bool IronSourceAdvertPlatform::CompleteDisplay(AdType adType) {
    const auto display = m_displayMap.extract(adType);
    if (display.empty())
        return false;
    display.mapped().CallComplete();
    return true;
}

// Removes the entry, so a closing event that follows the failure can't complete the same display.
// The advert doesn't return to m_loadedSet and must be requested again.
bool IronSourceAdvertPlatform::FailDisplay(AdType adType, const std::string& error) {
    const auto display = m_displayMap.extract(adType);
    if (display.empty())
        return false;
    display.mapped().CallError(error);
    return true;
}

// ---- Limits

bool IronSourceAdvertPlatform::IsAdOfTypeCapped(AdType adType, const std::string& placement,
                                                Action onUncapped) {
    // Without a placement there is no limit to look up. This comes before the type is examined, so
    // an unsupported type throws only when a placement is given.
    if (placement.empty())
        return false;
    // Captures the placement by value, because the check may be kept in m_uncappedActionList and
    // run long after this call.
    std::function<bool()> checkCap;
    switch (adType) {
        case AdType::Interstitial:
            checkCap = [this, placement] { return m_network->isInterstitialPlacementCapped(placement); };
            break;
        case AdType::VideoReward:
            checkCap = [this, placement] { return m_network->isRewardedVideoPlacementCapped(placement); };
            break;
        case AdType::Banner:
            checkCap = [this, placement] { return m_network->isBannerPlacementCapped(placement); };
            break;
        default:
            throw NotImplemented(fmt::format("Adverts of type {} have no caps", NameOf(adType)));
    }
    if (!checkCap())
        return false;
    if (onUncapped) {
        Log(fmt::format("IsAdOfTypeCapped: Placement: {}: Capped - waiting with action", placement));
        // Each call on a limited placement adds its own entry, so asking twice with an action
        // leads to two calls when the limit ends.
        m_uncappedActionList.push_back({std::move(onUncapped), std::move(checkCap)});
    }
    return true;
}

void IronSourceAdvertPlatform::Update() {
    if (m_uncappedActionList.empty())
        return;
    std::vector<UncappedAction> uncapped;
    // The list is emptied first and sorted anew: with A and C still limited and B free, A and C go
    // back into m_uncappedActionList and B into uncapped.
    for (UncappedAction& waiting : std::exchange(m_uncappedActionList, {}))
        (waiting.CheckCap() ? m_uncappedActionList : uncapped).push_back(std::move(waiting));
    // Called only after the sorting is done, so an action may call IsAdOfTypeCapped and add a new
    // entry without disturbing the loop above.
    for (const UncappedAction& waiting : uncapped)
        PlatformAction::CallAction(waiting.Complete, "Check");
}

// ---- The banner, which appears automatically when loaded

void IronSourceAdvertPlatform::LoadBanner() {
    // Uses the position and placement as they are at this moment, so changes made before a banner
    // is loaded need no reload.
    m_network->loadBanner(AdNetwork::BannerSize::Banner, m_bannerPosition,
                          Or(m_bannerPlacement, DefaultBannerPlacement));
}

void IronSourceAdvertPlatform::HideAd(AdType adType, bool hidden) {
    if (adType != AdType::Banner)
        throw InvalidOperation(fmt::format("Cannot hide advert of type: {}", NameOf(adType)));
    // Stores the new state and compares it with the old one in a single step; only a real change
    // reaches the network.
    if (hidden == std::exchange(m_bannerHidden, hidden))
        return;
    if (hidden)
        m_network->hideBanner();
    else
        m_network->displayBanner();
}

void IronSourceAdvertPlatform::CloseAd(AdType adType) {
    if (adType != AdType::Banner)
        throw InvalidOperation(fmt::format("Cannot close advert of type: {}", NameOf(adType)));
    m_network->destroyBanner();
}

BannerPosition IronSourceAdvertPlatform::GetBannerPosition() const {
    // Returns the reduced position, not the one that was set: after TopLeft this is Top, after
    // Center it is Bottom.
    return m_bannerPosition == AdNetwork::BannerPosition::Top ? BannerPosition::Top : BannerPosition::Bottom;
}

void IronSourceAdvertPlatform::SetBannerPosition(BannerPosition position) {
    // Compares the reduced positions, so going from Top to TopRight doesn't reload the banner,
    // while going from Top to Center does.
    if (PositionFor(position) != std::exchange(m_bannerPosition, PositionFor(position)))
        ReloadBanner();
}

void IronSourceAdvertPlatform::SetBannerPlacement(const std::string& placement) {
    if (placement != std::exchange(m_bannerPlacement, placement))
        ReloadBanner();
}

void IronSourceAdvertPlatform::ReloadBanner() {
    // Without a loaded banner there is nothing to replace; the next LoadBanner picks up the new
    // values.
    if (!DisplayingAdOfType(AdType::Banner))
        return;
    Log("ReloadBanner: Calling IronSource.Agent.destroyBanner()");
    m_network->destroyBanner();
    // Stops a reload that is still waiting. If position and placement both change in one frame,
    // the banner is loaded once, not twice. The second change gets this far because the banner
    // stays in m_loadedSet during a reload.
    m_bannerReload.Stop();
    m_bannerReload = m_manager->StartRoutine(ReloadBannerNextFrame());
}

Routine IronSourceAdvertPlatform::ReloadBannerNextFrame() {
    // The load follows a frame after the old banner was destroyed, and reads the settings only
    // then, so the last values set before it count.
    co_await NextFrame();
    LoadBanner();
}

}  // namespace Corvane
