#pragma once

#include "core/scenes/SceneInitialiser.h"
#include "data/device/ScreenCaptureManager.h"
#include "data/files/CacheManager.h"
#include "data/texts/TemplateDataManager.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/segments/MetaDataStorageTemplate.h"
#include "idle/start/LogoSplash.h"

#include <string_view>

namespace Template {

// Starts a game of the template: fixes the order in which its services come up, and leads to them for as long
// as the game runs.
class BaseTemplateInitialiser : public SceneInitialiser {
public:
    static constexpr std::string_view InitialiserLaunchedKey = "BaseTemplateInitialiser_Launched";
    static constexpr std::string_view InitialiserFirstLaunchTimeKey =
        "BaseTemplateInitialiser_FirstLaunchTime";

    MetaDataStorageTemplate* TemplateMetaData() const { return templateMetaData.Get(); }
    TemplateSaveGameManager* GetTemplateSaveGameManager() const { return m_saveGameManager.Get(); }
    SaveGameManager* GetSaveGameManager() const override;
    CacheManager* GetCacheManager() const { return m_cacheManager.Get(); }
    TemplateDataManager* DataManager() const { return m_dataManager.Get(); }
    ScreenCaptureManager* GetScreenCaptureManager() const { return m_screenCaptureManager.Get(); }
    const Ref<RuntimeConfiguration>& GetRuntimeConfiguration() const { return m_configuration; }

    bool FirstSession() const { return m_isFirstSession; }  // of this player
    // Seconds since 1970 by the local wall clock, as if that were universal time.
    double FirstLaunchTime() const;
    void SetFirstLaunchTime(double time);

    void Restart();  // the whole game, without a new process

    void LoadLogoSplash();
    void UnloadLogoSplash();  // the game is ready

    void OnInitialise() override;
    void OnActivate() override;

protected:
    virtual std::string VersionText() const;
    void OnLoadingComplete() override;
    void OnInitialisationException(const std::exception_ptr& exception) override;

private:
    FIELDS(SceneInitialiser, templateMetaData)

    void CheckFirstSession();
    void SendReport(const std::string& failure) const;

    Ref<MetaDataStorageTemplate> templateMetaData;
    Ref<RuntimeConfiguration> m_configuration;
    BackRef<TemplateSaveGameManager> m_saveGameManager;
    BackRef<CacheManager> m_cacheManager;
    BackRef<TemplateDataManager> m_dataManager;
    BackRef<ScreenCaptureManager> m_screenCaptureManager;
    Ref<LogoSplash> logoSplash;  // none once the game is ready
    bool m_isFirstSession = false;
};

}  // namespace Template
