#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "monetisation/adverts/AdType.h"

#include <functional>
#include <optional>
#include <string>

namespace Corvane {

class AdvertManager;

// The interface of an advert network for the advert manager. Each request and each display is answered
// exactly once, from any thread, possibly during the call.
class IAdvertPlatform {
public:
    using Action = std::function<void()>;
    using ErrorAction = std::function<void(const std::string& message)>;
    using RewardAction = std::function<void(const std::string& name, double amount)>;

    virtual ~IAdvertPlatform() = default;

    // Reports whether the network has started. Only the application id is required.
    virtual bool Initialise(AdvertManager& advertManager, const std::string& appId,
                            const std::string& securityToken, const std::string& bannerId,
                            const std::string& interstitialId, const std::string& rewardedId,
                            std::function<void(bool)> onInitialised) = 0;
    virtual bool Initialised() const = 0;

    virtual std::optional<bool> GdprApplicable() const = 0;  // nullopt: unknown
    virtual bool GdprAgeConfirmed() const = 0;
    virtual void SetGdprAgeConfirmed(bool confirmed) = 0;
    virtual bool GdprConsentGiven() const = 0;
    virtual void SetGdprConsentGiven(bool given) = 0;
    virtual bool CcpaDoNotSell() const = 0;
    virtual void SetCcpaDoNotSell(bool doNotSell) = 0;
    virtual void RequestGdprConsent(Action onComplete) = 0;

    virtual void Update() = 0;  // every frame
    virtual void OnApplicationPause(bool paused) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetSegment(bool paying, double value, const std::string& customSegment) = 0;
    virtual void AddTestDevice(AdTestDeviceType type, const std::string& deviceId) = 0;

    virtual bool IsAdOfTypeSupported(AdType adType) const = 0;
    virtual bool IsAdOfTypeRequested(AdType adType) const = 0;
    virtual bool HasAdOfType(AdType adType) const = 0;
    // The action is called once, when the limit of the placement ends.
    virtual bool IsAdOfTypeCapped(AdType adType, const std::string& placement, Action uncappedAction) = 0;
    virtual bool DisplayingAdOfType(AdType adType) const = 0;
    virtual bool HidingAdOfType(AdType adType) const = 0;

    virtual void RequestAd(AdType adType, Action complete, ErrorAction failed) = 0;
    // The reward of a video is given before its end is reported.
    virtual void DisplayAd(AdType adType, Action adFullyWatched, Action userCancelled,
                           ErrorAction completionError, RewardAction rewardGiven,
                           const std::string& placement) = 0;
    virtual void HideAd(AdType adType, bool hidden) = 0;
    virtual void CloseAd(AdType adType) = 0;
    virtual BannerPosition GetBannerPosition() const = 0;
    virtual void SetBannerPosition(BannerPosition position) = 0;
    virtual void SetBannerPlacement(const std::string& placement) = 0;

    Event<AdType> ClickedEvent;
    Event<AdType, bool> AvailabilityEvent;  // may repeat the same value
};

}  // namespace Corvane
