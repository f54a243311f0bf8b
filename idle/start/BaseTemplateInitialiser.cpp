#include "idle/start/BaseTemplateInitialiser.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/SceneManager.h"
#include "data/device/ApplicationHelper.h"
#include "data/device/EmailHelper.h"
#include "data/texts/Locale.h"
#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"
#include "engine/system/Logger.h"
#include "engine/system/Store.h"

namespace Template {

void BaseTemplateInitialiser::OnInitialise() {
    DebugLogging::Log<BaseTemplateInitialiser>("OnInitialise()");
    Locale::CultureInfo();  // chosen now, it stays the same for the whole run
    m_configuration = RuntimeConfiguration::GetInstance();
    LoadLogoSplash();
    SceneInitialiser::OnInitialise();
    CheckFirstSession();
    m_saveGameManager = AcquireManager<TemplateSaveGameManager>();
    SetFirstLaunchTime(FirstLaunchTime());
    m_cacheManager = AcquireManager<CacheManager>();
    m_dataManager = AcquireManager<TemplateDataManager>();
    m_screenCaptureManager = AcquireManager<ScreenCaptureManager>();
}

// Written at once: whatever happens to this start, the next one is not the first.
void BaseTemplateInitialiser::CheckFirstSession() {
    Store& store = Current().GetStore();
    m_isFirstSession = !store.HasKey(InitialiserLaunchedKey);
    PreferenceStoreHelper::SetBoolean(InitialiserLaunchedKey, true);
    store.Flush();
}

SaveGameManager* BaseTemplateInitialiser::GetSaveGameManager() const {
    return m_saveGameManager.Get();
}

double BaseTemplateInitialiser::FirstLaunchTime() const {
    return m_saveGameManager->GetDouble(InitialiserFirstLaunchTimeKey, Current().GetClock().LocalSeconds());
}

void BaseTemplateInitialiser::SetFirstLaunchTime(double time) {
    m_saveGameManager->SetDouble(InitialiserFirstLaunchTimeKey, time);
}

// ---- The splash

void BaseTemplateInitialiser::LoadLogoSplash() {
    const auto original = Current().GetResources().Load<LogoSplash>(m_configuration->logoSplashPrefab);
    logoSplash = Copy(*original);
}

void BaseTemplateInitialiser::UnloadLogoSplash() {
    if (!logoSplash)
        return;
    Destroy(&logoSplash->GetSceneObject());
    logoSplash = nullptr;
    Current().GetResources().ReleaseUnused();
}

std::string BaseTemplateInitialiser::VersionText() const {
    return "v" + ApplicationHelper::BundleVersion();
}

void BaseTemplateInitialiser::OnActivate() {
    SceneInitialiser::OnActivate();
    if (logoSplash)
        logoSplash->SetVersionText(VersionText());
}

void BaseTemplateInitialiser::OnLoadingComplete() {
    SceneInitialiser::OnLoadingComplete();
    UnloadLogoSplash();
}

// The player may tell us what went wrong.
void BaseTemplateInitialiser::OnInitialisationException(const std::exception_ptr& exception) {
    SceneInitialiser::OnInitialisationException(exception);
    if (!m_configuration || !logoSplash || m_configuration->supportEmail.empty())
        return;
    logoSplash->BootError([this, failure = TextOf(exception)] { SendReport(failure); });
}

void BaseTemplateInitialiser::SendReport(const std::string& failure) const {
    const std::string& address = m_configuration->supportEmail;
    const std::string subject = "Crash report for " + Current().GetDevice().productName + " on " +
                                NameOf(ApplicationHelper::CurrentPlatform()) + " (v" +
                                ApplicationHelper::BundleVersion() + ")";
    DebugLogging::Log<BaseTemplateInitialiser>("OnSend: address: " + address + ": subject: " + subject +
                                               ": body: " + failure);
    EmailHelper::SendEmail(address, subject, failure);
}

// ---- Starting anew

void BaseTemplateInitialiser::Restart() {
    Current().GetStore().Flush();
    GetSceneManager()->LoadScene("Restart");
}

}  // namespace Template
