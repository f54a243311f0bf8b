#include "idle/start/BaseTemplateInitialiser.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/SceneManager.h"
#include "data/texts/Locale.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

namespace Template {

void BaseTemplateInitialiser::OnInitialise() {
    Corvane::DebugLogging::Log<BaseTemplateInitialiser>("OnInitialise()");
    Corvane::Locale::CultureInfo();  // chosen now, it stays the same for the whole run
    m_configuration = RuntimeConfiguration::GetInstance();
    SceneInitialiser::OnInitialise();
    CheckFirstSession();
    m_saveGameManager = AcquireManager<TemplateSaveGameManager>();
    SetFirstLaunchTime(FirstLaunchTime());
    m_cacheManager = AcquireManager<Corvane::CacheManager>();
    m_dataManager = AcquireManager<Corvane::TemplateDataManager>();
    m_screenCaptureManager = AcquireManager<Corvane::ScreenCaptureManager>();
}

// Written at once: whatever happens to this start, the next one is not the first.
void BaseTemplateInitialiser::CheckFirstSession() {
    Engine::Store& store = Engine::Current().GetStore();
    m_isFirstSession = !store.HasKey(InitialiserLaunchedKey);
    Corvane::PreferenceStoreHelper::SetBoolean(InitialiserLaunchedKey, true);
    store.Flush();
}

Corvane::SaveGameManager* BaseTemplateInitialiser::GetSaveGameManager() const {
    return m_saveGameManager.Get();
}

double BaseTemplateInitialiser::FirstLaunchTime() const {
    return m_saveGameManager->GetDouble(InitialiserFirstLaunchTimeKey,
                                        Engine::Current().GetClock().LocalSeconds());
}

void BaseTemplateInitialiser::SetFirstLaunchTime(double time) {
    m_saveGameManager->SetDouble(InitialiserFirstLaunchTimeKey, time);
}

void BaseTemplateInitialiser::Restart() {
    Engine::Current().GetStore().Flush();
    GetSceneManager()->LoadScene("Restart");
}

}  // namespace Template
