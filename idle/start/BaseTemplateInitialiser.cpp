/*
 * Brings up the services of the game in a fixed order and then hands them out through getters.
 * OnInitialise does most of this, and later entries rely on earlier ones: the configuration, the
 * first-session flag and the save manager come before the code that reads them. Loading of the
 * scene is held back until the purchase manager has settled. The rest builds on those services:
 * choosing the player's segment, passing deep links to listeners, and showing a splash that can
 * offer an error report if the start fails.
 */
#include "idle/start/BaseTemplateInitialiser.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/SceneManager.h"
#include "core/text/Locale.h"
#include "core/text/UriExtensions.h"
#include "data/device/ApplicationHelper.h"
#include "data/device/EmailHelper.h"
#include "data/device/ScreenCaptureManager.h"
#include "data/files/CacheManager.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/base/Text.h"
#include "engine/classes/Classes.h"
#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"
#include "engine/system/Logger.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/experiments/BaseTemplateExperimentManager.h"
#include "idle/experiments/GameExperimentManager.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "idle/monetisation/GameStoreManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/segments/MetaDataStorageTemplate.h"
#include "idle/start/LogoSplash.h"
#include "services/KeyboardManager.h"
#include "services/LocalNotificationManager.h"
#include "services/social/SocialManager.h"
#include "services/touch/TouchManager.h"
#include "ui/model/rendering/UiRenderTextureManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <typeinfo>

namespace Template {

void BaseTemplateInitialiser::OnInitialise() {
    DebugLogging::Log<BaseTemplateInitialiser>("OnInitialise()");
    Locale::CultureInfo();  // initialised now, so that it stays the same for the whole run
    // Configuration and splash come before the services: LoadLogoSplash needs the configured path,
    // and OnInitialisationException can offer a report only when both are present.
    m_configuration = RuntimeConfiguration::GetInstance();
    LoadLogoSplash();
    SceneInitialiser::OnInitialise();
    CheckFirstSession();
    m_saveGameManager = AcquireManager<TemplateSaveGameManager>();
    // On the first start this stores the current time. Later it writes the stored value back
    // unchanged, so the day count in Segment keeps its origin.
    SetFirstLaunchTime(FirstLaunchTime());
    // Has to follow CheckFirstSession, because listeners receive FirstSession() along with the
    // link.
    RegisterDeviceDeepLink(IntentData());
    m_cacheManager = AcquireManager<CacheManager>();
    m_dataManager = AcquireManager<TemplateDataManager>();
    m_uiManager = AcquireManager<TemplateUiManager>();
    m_uiManager->SetDataMananger(*m_dataManager);
    m_analyticsManager = AcquireManager<TemplateAnalyticsManager>();
    m_gameExperimentManager = AcquireManager<GameExperimentManager>();
    m_socialManager = AcquireManager<SocialManager>();
    m_screenCaptureManager = AcquireManager<ScreenCaptureManager>();
    m_localNotificationManager = AcquireManager<LocalNotificationManager>();
    m_iapManager = AcquireIapManager();
    m_storeManager = AcquireManager<GameStoreManager>();
    m_keyboardManager = AcquireManager<KeyboardManager>();
    m_renderTextureManager = AcquireManager<UiRenderTextureManager>();
    m_touchManager = AcquireManager<TouchManager>();
    m_advertManager = AcquireManager<TemplateAdvertManager>();
    if (!m_iapManager->Populated())
        m_iapManager->Populate();
    // The game's experiments are initialised from the callback, so they wait for the base
    // experiment manager. A derived class must return a non-null BaseExperimentManager() by this
    // point.
    BaseExperimentManager()->Initialise([this] { m_gameExperimentManager->Initialise(); });
}

// A separate virtual step, so that a derived initialiser can supply its own kind of purchase
// manager without repeating OnInitialise.
TemplateIapManager& BaseTemplateInitialiser::AcquireIapManager() {
    return AcquireManager<TemplateIapManager>();
}

// Stored now: even if this start fails, the next one is not the first.
void BaseTemplateInitialiser::CheckFirstSession() {
    // Read before the next line writes the key, or no session would count as the first. Only the
    // presence of the key matters, not its value.
    m_isFirstSession = !Current().GetStore().HasKey(InitialiserLaunchedKey);
    PreferenceStoreHelper::SetBoolean(InitialiserLaunchedKey, true);
    Current().Save();
}

MetaDataStorageTemplate* BaseTemplateInitialiser::TemplateMetaData() const {
    return templateMetaData.Get();
}

TemplateSaveGameManager* BaseTemplateInitialiser::GetTemplateSaveGameManager() const {
    return m_saveGameManager.Get();
}

CacheManager* BaseTemplateInitialiser::GetCacheManager() const {
    return m_cacheManager.Get();
}

TemplateDataManager* BaseTemplateInitialiser::DataManager() const {
    return m_dataManager.Get();
}

ScreenCaptureManager* BaseTemplateInitialiser::GetScreenCaptureManager() const {
    return m_screenCaptureManager.Get();
}

// The same object as GetTemplateSaveGameManager returns, as the base type that SceneInitialiser
// knows.
SaveGameManager* BaseTemplateInitialiser::GetSaveGameManager() const {
    return m_saveGameManager.Get();
}

TemplateUiManager* BaseTemplateInitialiser::GetUiManager() const {
    return m_uiManager.Get();
}

TemplateAnalyticsManager* BaseTemplateInitialiser::GetAnalyticsManager() const {
    return m_analyticsManager.Get();
}

LocalNotificationManager* BaseTemplateInitialiser::GetLocalNotificationManager() const {
    return m_localNotificationManager.Get();
}

KeyboardManager* BaseTemplateInitialiser::GetKeyboardManager() const {
    return m_keyboardManager.Get();
}

TemplateIapManager* BaseTemplateInitialiser::GetIapManager() const {
    return m_iapManager.Get();
}

TemplateAdvertManager* BaseTemplateInitialiser::GetAdvertManager() const {
    return m_advertManager.Get();
}

GameExperimentManager* BaseTemplateInitialiser::GetGameExperimentManager() const {
    return m_gameExperimentManager.Get();
}

SocialManager* BaseTemplateInitialiser::GetSocialManager() const {
    return m_socialManager.Get();
}

TemplateStoreManager* BaseTemplateInitialiser::GetStoreManager() const {
    return m_storeManager.Get();
}

UiRenderTextureManager* BaseTemplateInitialiser::GetRenderTextureManager() const {
    return m_renderTextureManager.Get();
}

TouchManager* BaseTemplateInitialiser::GetTouchManager() const {
    return m_touchManager.Get();
}

// Without a stored time the result is the current time and moves on with each call; OnInitialise
// ends that by storing it.
double BaseTemplateInitialiser::FirstLaunchTime() const {
    return m_saveGameManager->GetDouble(InitialiserFirstLaunchTimeKey, Current().GetClock().LocalSeconds());
}

void BaseTemplateInitialiser::SetFirstLaunchTime(double time) {
    m_saveGameManager->SetDouble(InitialiserFirstLaunchTimeKey, time);
}

// The scene waits until the purchase service knows what the player owns, or has failed.
void BaseTemplateInitialiser::PrepareLoadAssets(std::function<void(bool success)> completionAction) {
    StartRoutine(WaitForIap(std::move(completionAction)));
}

// The action is taken by value, so that the coroutine owns it while it is suspended between
// frames.
Routine BaseTemplateInitialiser::WaitForIap(std::function<void(bool success)> completionAction) {
    // Checked once per frame. Each of the three states ends the wait, so loading also goes on
    // without purchases when the service is unavailable or delayed.
    while (!m_iapManager->Initialised() && !m_iapManager->Unavailable() && !m_iapManager->Delayed())
        co_await NextFrame();
    SceneInitialiser::PrepareLoadAssets(std::move(completionAction));
}

// ---- The player's segment

std::string BaseTemplateInitialiser::Segment() const {
    const auto tiers = templateMetaData->GetDataStorage<MetaDataStorageTemplateSegmentTier>();
    const auto tier = std::ranges::find(tiers, Locale::Region(), [](const auto& row) { return row->region; });
    // A region without a row gives an empty tier, which only segment rows with an empty tier
    // accept.
    const std::string segmentTier = tier == tiers.end() ? "" : (*tier)->tier;

    const auto segments = templateMetaData->GetDataStorage<MetaDataStorageTemplateSegment>();
    // Each variant is collected once, so the draw does not favour those with more rows: rows a, b,
    // b give a and b equal entries.
    std::vector<std::string> variants;
    for (const auto& row : segments) {
        if (std::ranges::find(variants, row->Variant()) == variants.end())
            variants.push_back(row->Variant());
    }
    // May draw a variant and store it, although Segment is const.
    const std::string segmentVariant = GetSegmentVariant(variants);

    const double sinceFirstLaunch = Current().GetClock().LocalSeconds() - FirstLaunchTime();
    // Counts periods of 24 hours since the first launch, not calendar days: 90000 seconds give
    // 1.04, cut to 1, hence day 2. The maximum keeps the result at 1 or more if the clock has been
    // set back.
    const int day = static_cast<int>(std::max(0.0, sinceFirstLaunch) / 86400.0) + 1;
    const std::map<int, int> adverts = m_advertManager->DailyVideoRewardCount();
    const int secondsSinceAdvert = static_cast<int>(m_advertManager->TimeSinceVideoRewardComplete());
    // The order of the table decides: the first row that accepts the player wins, even if later
    // ones would too.
    const auto segment = std::ranges::find_if(segments, [&](const auto& row) {
        return row->CheckRequirements(segmentTier, segmentVariant, day, m_iapManager->HasPurchases(), adverts,
                                      secondsSinceAdvert);
    });
    return segment == segments.end() ? "default" : (*segment)->Id();
}

std::string BaseTemplateInitialiser::GetSegmentVariant(const std::vector<std::string>& variants) const {
    std::vector<std::string> candidates;
    std::ranges::copy_if(variants, std::back_inserter(candidates),
                         [](const auto& one) { return !one.empty(); });
    const std::string stored = m_saveGameManager->GetString(InitialiserSegmentVariantKey);
    // A stored variant is kept as long as the table still contains it; one that has been removed
    // is drawn anew. Without candidates nothing is drawn or written, and the stored text, possibly
    // empty, is returned.
    if (candidates.empty() || std::ranges::find(candidates, stored) != candidates.end())
        return stored;
    const std::string& drawn =
        candidates[Current().GetRandom().Range(0, static_cast<int>(candidates.size()))];
    m_saveGameManager->SetString(InitialiserSegmentVariantKey, drawn);
    return drawn;
}

// ---- Links and the device

void BaseTemplateInitialiser::RegisterDeviceDeepLink(const std::string& url) {
    DebugLogging::Log<BaseTemplateInitialiser>(fmt::format("RegisterDeviceDeepLink: {}", url));
    // An ordinary start has no link and must not reach the check for an absolute link in
    // RegisterDeepLink, which would log an exception.
    if (!url.empty())
        RegisterDeepLink(url);
}

void BaseTemplateInitialiser::RegisterDeepLink(const std::string& url) {
    const std::string scheme = m_configuration->DeepLinkScheme();
    DebugLogging::Log<BaseTemplateInitialiser>(fmt::format("RegisterDeepLink: {}: Scheme: {}", url, scheme));
    // Logged rather than thrown, so that a malformed link does not abort OnInitialise, which comes
    // through here with the launch link.
    if (!UriExtensions::IsAbsolute(url)) {
        return DebugLogging::LogException(
            std::make_exception_ptr(ArgumentError(fmt::format("\"{}\" is not a link", url))));
    }
    if (!EqualIgnoringCase(url.substr(0, url.find(':')), scheme))
        return;
    // Repeated links are kept too, so a listener that registers later receives each of them again.
    deepLinkList.push_back(url);
    Guard(this, [&] { OnDeepLink(url, FirstSession()); });
}

std::string BaseTemplateInitialiser::IntentData() const {
    const std::string& link = Current().GetDevice().launchLink;
    DebugLogging::Log<BaseTemplateInitialiser>(fmt::format("Intent Data: {}", link));
    return link;
}

std::string BaseTemplateInitialiser::DeviceId() const {
    const std::string& id = Current().GetDevice().id;
    DebugLogging::Log<BaseTemplateInitialiser>(fmt::format("Android ID: {}", id));
    return id;
}

bool BaseTemplateInitialiser::ApplicationInstalled(const std::string& applicationIdentifier,
                                                   const std::string& deepLinkIdentifier) const {
    DebugLogging::Log<BaseTemplateInitialiser>(
        fmt::format("ApplicationInstalled: applicationIdentifier: {}: deepLinkIdentifier: {}",
                    applicationIdentifier, deepLinkIdentifier));
    const bool isInstalled = Current().GetDevice().isInstalled(applicationIdentifier);
    DebugLogging::Log<BaseTemplateInitialiser>(isInstalled ? "Found application: " + applicationIdentifier
                                                           : "Application: " + applicationIdentifier +
                                                                 ": was not found");
    return isInstalled;
}

// ---- The splash

void BaseTemplateInitialiser::LoadLogoSplash() {
    const std::string& path = m_configuration->logoSplashPrefab;
    // A missing splash is not fatal: it gives a warning and logoSplash stays null, which is why
    // its users test it first. The scene gets a copy, so UnloadLogoSplash destroys that and not
    // the loaded original.
    if (const auto original = Current().GetResources().Load<LogoSplash>(path)) {
        logoSplash = Copy(*original);
    } else {
        Current().Warn(fmt::format("There is no LogoSplash \"{}\"", path), this);
    }
}

void BaseTemplateInitialiser::UnloadLogoSplash() {
    if (!logoSplash)
        return;
    Destroy(&logoSplash->GetSceneObject());
    // The reference is cleared before ReleaseUnused, so that it does not keep the splash in use.
    // It also makes a second call return at once.
    logoSplash = nullptr;
    Current().GetResources().ReleaseUnused();
}

// An override changes the text on the splash only; SendReport builds its subject from
// BundleVersion itself.
std::string BaseTemplateInitialiser::VersionText() const {
    return "v" + ApplicationHelper::BundleVersion();
}

void BaseTemplateInitialiser::OnActivate() {
    SceneInitialiser::OnActivate();
    if (logoSplash)
        logoSplash->SetVersionText(VersionText());
}

namespace {

// Rethrowing is the way to reach the object behind an exception_ptr, which must not be null here.
// Because error is a reference, typeid yields the actual derived type. Anything not derived from
// std::exception is left to TextOf.
std::string TypeAndTextOf(const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        return ReadableName(typeid(error)) + ": " + error.what();
    } catch (...) {
        return TextOf(exception);
    }
}

}  // namespace

// Lets the player report the problem.
void BaseTemplateInitialiser::OnInitialisationException(const std::exception_ptr& exception) {
    SceneInitialiser::OnInitialisationException(exception);
    // The start may have failed before the configuration or splash existed. The configuration is
    // tested first because the last condition reads from it.
    if (!m_configuration || !logoSplash || m_configuration->supportEmail.empty())
        return;
    // The text is made now and captured as a string, so the exception need not be kept until the
    // report is sent.
    logoSplash->BootError([this, failure = TypeAndTextOf(exception)] { SendReport(failure); });
}

void BaseTemplateInitialiser::SendReport(const std::string& failure) const {
    const std::string& address = m_configuration->supportEmail;
    const std::string subject = "Crash report for " + Current().GetDevice().productName + " on " +
                                Current().GetDevice().system + " (v" + ApplicationHelper::BundleVersion() +
                                ")";
    DebugLogging::Log<BaseTemplateInitialiser>(
        fmt::format("OnSend: address: {}: subject: {}: body: {}", address, subject, failure));
    EmailHelper::SendEmail(address, subject, failure);
}

// ---- Restart

void BaseTemplateInitialiser::Restart() {
    // Saved first, so that the preferences are written before the change of scene begins.
    Current().Save();
    GetSceneManager()->LoadScene("Restart");
}

}  // namespace Template
