/*
 * Describes an advert network as an abstract interface: commands go in through virtual methods,
 * and results come back through the public events of the same object. Load and show calls return
 * nothing, so a caller subscribes to the events first and then learns from them whether a call
 * worked. Consent, user and segment data go in through setters of their own.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"

#include <string>

namespace Corvane {

// An advert mediation network. It loads rewarded videos automatically and reports their availability;
// interstitials and banners are loaded on request. Events are raised on the main thread, possibly during a
// call. The reward event of a video may arrive after it was closed.
class AdNetwork {
public:
    enum class BannerSize { Banner };
    // Not the same as Corvane::BannerPosition, which has seven values and starts with Bottom as 0.
    // Here Bottom is 2, so a position has to be mapped by name and cannot be cast.
    enum class BannerPosition { Top = 1, Bottom = 2 };
    struct Segment {
        std::string segmentName;
        int isPaying = 0;   // 0 or 1
        double iapt = 0.0;  // the player's total spending so far
    };
    struct Error {
        std::string description;
    };
    struct Placement {
        std::string placementName;
        std::string rewardName;
        int rewardAmount = 0;
    };

    virtual ~AdNetwork() = default;
    virtual void init(const std::string& appKey) = 0;
    virtual void shouldTrackNetworkState(bool track) = 0;
    virtual void setAdaptersDebug(bool enabled) = 0;
    virtual void setUserId(const std::string& userId) = 0;
    virtual void setSegment(const Segment& segment) = 0;
    virtual void setConsent(bool consent) = 0;
    virtual void setMetaData(const std::string& key, const std::string& value) = 0;
    virtual void onApplicationPause(bool paused) = 0;

    virtual void loadInterstitial() = 0;
    virtual void showInterstitial(const std::string& placement) = 0;
    virtual bool isInterstitialPlacementCapped(const std::string& placement) = 0;

    // Can be asked at any time, while onRewardedVideoAvailabilityChangedEvent tells of changes.
    // Videos have no load method here, unlike interstitials and banners.
    virtual bool isRewardedVideoAvailable() = 0;
    virtual void showRewardedVideo(const std::string& placement) = 0;
    virtual bool isRewardedVideoPlacementCapped(const std::string& placement) = 0;

    virtual void loadBanner(BannerSize size, BannerPosition position, const std::string& placement) = 0;
    virtual void destroyBanner() = 0;
    virtual void displayBanner() = 0;
    virtual void hideBanner() = 0;
    virtual bool isBannerPlacementCapped(const std::string& placement) = 0;

    Event<> onBannerAdLoadedEvent;
    Event<Error> onBannerAdLoadFailedEvent;
    Event<> onBannerAdClickedEvent;
    Event<> onBannerAdScreenPresentedEvent;
    Event<> onBannerAdScreenDismissedEvent;
    Event<> onBannerAdLeftApplicationEvent;

    Event<> onInterstitialAdReadyEvent;
    Event<Error> onInterstitialAdLoadFailedEvent;
    Event<> onInterstitialAdShowSucceededEvent;
    Event<Error> onInterstitialAdShowFailedEvent;
    Event<> onInterstitialAdClickedEvent;
    Event<> onInterstitialAdOpenedEvent;
    Event<> onInterstitialAdClosedEvent;

    Event<> onRewardedVideoAdOpenedEvent;
    Event<> onRewardedVideoAdClosedEvent;
    Event<bool> onRewardedVideoAvailabilityChangedEvent;
    Event<> onRewardedVideoAdStartedEvent;
    Event<> onRewardedVideoAdEndedEvent;
    // Closing is no proof that a reward was missed, so a listener that settles the result at
    // onRewardedVideoAdClosedEvent has to allow for this one coming later.
    Event<Placement> onRewardedVideoAdRewardedEvent;
    Event<Error> onRewardedVideoAdShowFailedEvent;
    Event<Placement> onRewardedVideoAdClickedEvent;
};

}  // namespace Corvane
