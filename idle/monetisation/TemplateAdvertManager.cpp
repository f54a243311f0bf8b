/*
 * Sets up the advert platform from the game's configuration and purchases, and reports clicks on
 * adverts to analytics. ActivatePlatform builds the platform and hands over its ownership;
 * DeactivatePlatform takes back the click handler that was added there.
 */
#include "idle/monetisation/TemplateAdvertManager.h"

#include "core/operations/ExecutionManager.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/configuration/TemplateConfiguration.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/start/BaseTemplateInitialiser.h"
#include "monetisation/adverts/IronSourceAdvertPlatform.h"
#include "services/OutsideServices.h"

namespace Template {

BaseTemplateInitialiser& TemplateAdvertManager::TemplateInitialiser() const {
    // Throws std::bad_cast if the initialiser is not a BaseTemplateInitialiser.
    return dynamic_cast<BaseTemplateInitialiser&>(*GetInitialiser());
}

std::unique_ptr<IAdvertPlatform> TemplateAdvertManager::ActivatePlatform(
    std::function<void(bool)> onActivated) {
    auto platform = std::make_unique<IronSourceAdvertPlatform>(OutsideServices::Instance().adverts);
    const BaseTemplateInitialiser& initialiser = TemplateInitialiser();
    for (const std::string& device : TemplateConfiguration::GetInstance()->adMobTestDevices)
        platform->AddTestDevice(AdTestDeviceType::AdMob, device);
    const TemplateIapManager& purchases = *initialiser.GetIapManager();
    // Test devices and segment are handed over before Initialise, which starts the platform with
    // them in place.
    platform->SetSegment(purchases.HasPurchases(), purchases.TotalPurchases(), initialiser.Segment());

    const AdvertConfiguration& ids = initialiser.GetRuntimeConfiguration()->GetAdvertConfiguration();
    // Clicks are followed only if this returns true, but the platform is returned to the caller
    // either way.
    if (platform->Initialise(*this, ids.advertisingIdAndroid, ids.advertisingSecretAndroid,
                             ids.bannerIdAndroid, ids.interstitialIdAndroid, ids.rewardedIdAndroid,
                             std::move(onActivated)))
        platform->ClickedEvent.Add(this, &TemplateAdvertManager::AdvertClicked);
    platform->SetUserId(initialiser.DeviceId());
    return platform;
}

void TemplateAdvertManager::DeactivatePlatform(IAdvertPlatform& advertPlatform) {
    advertPlatform.ClickedEvent.Remove(this, &TemplateAdvertManager::AdvertClicked);
}

void TemplateAdvertManager::AdvertClicked(AdType adType) {
    // Queued instead of logged inside the platform's callback. The type is captured by value,
    // since the parameter may be gone when the queued call runs.
    GetInitialiser()->GetExecutionManager()->EnqueueExecution(
        *this, [=, this] { TemplateInitialiser().GetAnalyticsManager()->LogAdvertClicked(adType); });
}

}  // namespace Template
