/*
 * Passes requests for services on to the initialiser and answers which adverts are on and which
 * privacy rules apply. Service getters go through RequireInitialiser, which validates the manager
 * before it uses the pointer, so they need a live initialiser. The advert switches combine an
 * experiment's flag with the player's segment, while the privacy answers depend on how far the
 * advert manager has come. The list of notification channels is opened here and is filled and
 * closed by the notification code of the same class.
 */
#include "idle/manager/BaseTemplateGameManager.h"

#include "core/logging/DebugLogging.h"
#include "core/text/Locale.h"
#include "data/device/ApplicationHelper.h"
#include "idle/configuration/TemplateConfiguration.h"
#include "idle/experiments/BaseTemplateExperimentManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

namespace Template {

void BaseTemplateGameManager::OnInitialise() {
    Manager::OnInitialise();
    // An engaged but empty list means that channels can be registered. RegisterNotificationChannel
    // throws while the optional has no value, so this has to run before a derived class registers
    // one.
    notificationChannelList.emplace();
}

// ---- Services

BaseTemplateInitialiser* BaseTemplateGameManager::TemplateInitialiser() const {
    // Passes a null on to the caller, unlike RequireInitialiser. Code that can run around the
    // shutdown, such as ShowBusy, has to use this one and test the result.
    return GetInitialiserAs<BaseTemplateInitialiser>();
}

BaseTemplateInitialiser& BaseTemplateGameManager::RequireInitialiser() const {
    // Has to come before the dereference, because TemplateInitialiser can return null.
    ValidateManager();
    return *TemplateInitialiser();
}

SaveGameManager* BaseTemplateGameManager::GetSaveGameManager() const {
    return RequireInitialiser().GetSaveGameManager();
}

TemplateSaveGameManager* BaseTemplateGameManager::GetTemplateSaveGameManager() const {
    return RequireInitialiser().GetTemplateSaveGameManager();
}

TemplateAnalyticsManager* BaseTemplateGameManager::GetAnalyticsManager() const {
    return RequireInitialiser().GetAnalyticsManager();
}

AdvertManager* BaseTemplateGameManager::GetAdvertManager() const {
    return RequireInitialiser().GetAdvertManager();
}

TemplateDataManager* BaseTemplateGameManager::GetDataManager() const {
    return RequireInitialiser().DataManager();
}

TemplateIapManager* BaseTemplateGameManager::GetIapManager() const {
    return RequireInitialiser().GetIapManager();
}

BaseTemplateExperimentManager* BaseTemplateGameManager::GetExperimentManager() const {
    return RequireInitialiser().BaseExperimentManager();
}

GameExperimentManager* BaseTemplateGameManager::GetGameExperimentManager() const {
    return RequireInitialiser().GetGameExperimentManager();
}

TouchManager* BaseTemplateGameManager::GetTouchManager() const {
    return RequireInitialiser().GetTouchManager();
}

SocialManager* BaseTemplateGameManager::GetSocialManager() const {
    return RequireInitialiser().GetSocialManager();
}

const Ref<RuntimeConfiguration>& BaseTemplateGameManager::GetRuntimeConfiguration() const {
    return RequireInitialiser().GetRuntimeConfiguration();
}

const Ref<TemplateConfiguration>& BaseTemplateGameManager::GetTemplateConfiguration() {
    // Fetched at the first call and then kept, which is why this getter is not const. The result
    // refers to the member itself, so it must not be used after the manager is gone.
    if (!cachedTemplateConfiguration)
        cachedTemplateConfiguration = TemplateConfiguration::GetInstance();
    return cachedTemplateConfiguration;
}

void BaseTemplateGameManager::RestartTemplate() {
    RequireInitialiser().Restart();
}

std::string BaseTemplateGameManager::DebugInfoText() const {
    // Segment "b" and bundle version "1.2.0" give "b/v1.2.0".
    return RequireInitialiser().Segment() + "/v" + ApplicationHelper::BundleVersion();
}

// ---- Adverts

bool BaseTemplateGameManager::AdvertsSupported() const {
    return GetAdvertManager()->Available();
}

bool BaseTemplateGameManager::NoAdsMode() const {
    return GetIapManager()->NoAdsPurchased();
}

bool BaseTemplateGameManager::IapInitialised() const {
    return GetIapManager()->Initialised();
}

bool BaseTemplateGameManager::AdvertsDisabled() const {
    // Reads the experiment alone. A purchase that removes adverts is not considered here,
    // NoAdsMode answers that.
    return GetExperimentManager()->AdvertsDisabled->Value();
}

// The segment is recalculated on each call, so it is checked last.
bool BaseTemplateGameManager::IsSwitchedOn(const Variable<bool>& enabled,
                                           const WildcardVariable& except) const {
    // The exception wins over the switch: with the flag true and a segment that matches "except",
    // the result is true && !true, so false. With the flag false, the segment is not calculated at
    // all.
    return enabled.Value() && !except.Compare(RequireInitialiser().Segment());
}

bool BaseTemplateGameManager::BannersEnabled() const {
    const BaseTemplateExperimentManager& experiments = *GetExperimentManager();
    // Each advert format has its own flag and its own excluded segment, so one format can be off
    // for a segment while the others stay on.
    return IsSwitchedOn(*experiments.BannersEnabled, *experiments.BannersDisabledSegment);
}

bool BaseTemplateGameManager::InterstitialsEnabled() const {
    const BaseTemplateExperimentManager& experiments = *GetExperimentManager();
    return IsSwitchedOn(*experiments.InterstitialsEnabled, *experiments.InterstitalsDisabledSegment);
}

bool BaseTemplateGameManager::RewardedVideosEnabled() const {
    const BaseTemplateExperimentManager& experiments = *GetExperimentManager();
    return IsSwitchedOn(*experiments.RewardedVideosEnabled, *experiments.RewardedVideoDisabledSegment);
}

// ---- Privacy. Until the advert manager has an answer, the region decides.

bool BaseTemplateGameManager::GdprApplicable() const {
    const AdvertManager& adverts = *GetAdvertManager();
    // Without an available advert manager the answer is false, even inside the region. With one
    // that is available but not yet activated, the locale answers, and after activation the advert
    // manager does. The result can therefore change during a run and should be asked for again
    // rather than stored.
    return adverts.Available() && (adverts.Activated() ? adverts.GdprApplicable() : Locale::GdprRegion());
}

bool BaseTemplateGameManager::CcpaApplicable() const {
    const AdvertManager& adverts = *GetAdvertManager();
    // Follows the same three cases as GdprApplicable but is evaluated independently of it.
    return adverts.Available() && (adverts.Activated() ? adverts.CcpaApplicable() : Locale::CcpaRegion());
}

bool BaseTemplateGameManager::InitialiseAdvertManager(std::function<void()> onComplete,
                                                      std::function<void()> onFailed) {
    DebugLogging::Log<BaseTemplateGameManager>("Calling AdvertManager.Activate()");
    // Both callbacks are optional for callers, so Activate can receive empty functions. The result
    // is that of Activate and is returned before a later completion is known.
    return GetAdvertManager()->Activate(std::move(onComplete), std::move(onFailed));
}

}  // namespace Template
