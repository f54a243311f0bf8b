#pragma once

#include "core/IDebugLogType.h"
#include "engine/running/Routine.h"
#include "monetisation/adverts/AdNetwork.h"
#include "monetisation/adverts/PlatformActions.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace Corvane {

// Connects one advert network to the advert manager, which owns this object. It tracks which adverts are
// requested, loaded and displayed, so that every request and display is answered exactly once, regardless of
// the order of the network's events. A rewarded video only counts as watched if its reward is reported no
// later than in the frame in which it is closed.
class IronSourceAdvertPlatform : public IAdvertPlatform, public IDebugLogType {
public:
    static constexpr const char* DefaultBannerPlacement = "DefaultBanner";
    static constexpr const char* DefaultInterstialPlacement = "DefaultInterstitial";
    static constexpr const char* DefaultVideoRewardPlacement = "DefaultRewardedVideo";

    // Without a network it never starts.
    explicit IronSourceAdvertPlatform(std::shared_ptr<AdNetwork> network) : m_network(std::move(network)) {}

    bool Initialise(AdvertManager& advertManager, const std::string& appKey, const std::string& securityToken,
                    const std::string& bannerId, const std::string& interstitialId,
                    const std::string& rewardedId, std::function<void(bool)> onInitialised) override;
    bool Initialised() const override { return m_initialised; }

    std::optional<bool> GdprApplicable() const override { return std::nullopt; }
    bool GdprAgeConfirmed() const override { return m_gdprAgeConfirmed; }
    void SetGdprAgeConfirmed(bool confirmed) override { m_gdprAgeConfirmed = confirmed; }
    bool GdprConsentGiven() const override { return m_gdprConsentGiven; }
    void SetGdprConsentGiven(bool given) override;
    bool CcpaDoNotSell() const override { return m_ccpaDoNotSell; }
    void SetCcpaDoNotSell(bool doNotSell) override;
    void RequestGdprConsent(Action onComplete) override;

    void Update() override;
    void OnApplicationPause(bool paused) override;
    void SetUserId(const std::string& userId) override;
    void SetSegment(bool paying, double value, const std::string& customSegment) override;
    void AddTestDevice(AdTestDeviceType, const std::string&) override {}

    bool IsAdOfTypeSupported(AdType adType) const override;
    bool IsAdOfTypeRequested(AdType adType) const override { return m_requestMap.contains(adType); }
    bool HasAdOfType(AdType adType) const override;
    bool IsAdOfTypeCapped(AdType adType, const std::string& placement, Action onUncapped) override;
    bool DisplayingAdOfType(AdType adType) const override;
    bool HidingAdOfType(AdType adType) const override { return adType == AdType::Banner && m_bannerHidden; }

    void RequestAd(AdType adType, Action complete, ErrorAction failed) override;
    void DisplayAd(AdType adType, Action adFullyWatched, Action userCancelled, ErrorAction completionError,
                   RewardAction rewardGiven, const std::string& placement) override;
    void HideAd(AdType adType, bool hidden) override;
    void CloseAd(AdType adType) override;
    BannerPosition GetBannerPosition() const override;
    void SetBannerPosition(BannerPosition position) override;
    void SetBannerPlacement(const std::string& placement) override;

private:
    static void Log(const std::string& text);
    static void LogError(const std::string& text);

    struct UncappedAction {
        Action Complete;
        std::function<bool()> CheckCap;  // whether the limit still applies
    };

    void ListenToBanners();
    void ListenToInterstitials();
    void ListenToRewardedVideos();
    void OnRewardedVideoAvailabilityChanged(bool available);

    bool CompleteRequest(AdType adType);  // false: there was no request
    bool FailRequest(AdType adType, const std::string& error);
    bool CompleteDisplay(AdType adType);
    bool FailDisplay(AdType adType, const std::string& error);
    Routine LoadVideoReward();
    Routine CloseVideoReward();

    void LoadBanner();
    void ReloadBanner();
    Routine ReloadBannerNextFrame();

    std::shared_ptr<AdNetwork> m_network;
    AdvertManager* m_manager = nullptr;  // its component runs the routines
    bool m_initialised = false;
    bool m_gdprAgeConfirmed = false, m_gdprConsentGiven = false, m_ccpaDoNotSell = false;

    std::map<AdType, PlatformRequestAction> m_requestMap;
    std::set<AdType> m_loadedSet;
    std::set<AdType> m_unloadedSet;  // loaded, but no longer available
    std::map<AdType, PlatformDisplayAction> m_displayMap;
    std::vector<UncappedAction> m_uncappedActionList;

    std::string m_bannerPlacement;
    AdNetwork::BannerPosition m_bannerPosition = AdNetwork::BannerPosition::Bottom;
    bool m_bannerHidden = false;
    RoutineHandle m_bannerReload;
};

}  // namespace Corvane
