#pragma once

#include "core/scenes/SceneInitialiser.h"
#include "engine/base/Event.h"
#include "engine/running/Guard.h"
#include "engine/running/Routine.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {
class CacheManager;
class KeyboardManager;
class LocalNotificationManager;
class ScreenCaptureManager;
class SocialManager;
class TemplateDataManager;
class TouchManager;
class UiRenderTextureManager;
}  // namespace Corvane

namespace Template {

class BaseTemplateExperimentManager;
class BaseTemplateGameManager;
class GameExperimentManager;
class LogoSplash;
class MetaDataStorageTemplate;
class RuntimeConfiguration;
class TemplateAdvertManager;
class TemplateAnalyticsManager;
class TemplateIapManager;
class TemplateSaveGameManager;
class TemplateStoreManager;
class TemplateUiManager;

// Starts a game of the template: defines the order in which the services are started, and provides access to
// them.
class BaseTemplateInitialiser : public SceneInitialiser {
public:
    static constexpr std::string_view InitialiserLaunchedKey = "BaseTemplateInitialiser_Launched";
    static constexpr std::string_view InitialiserFirstLaunchTimeKey =
        "BaseTemplateInitialiser_FirstLaunchTime";
    static constexpr std::string_view InitialiserSegmentVariantKey = "BaseTemplateInitialiser_SegmentVariant";

    MetaDataStorageTemplate* TemplateMetaData() const;
    TemplateSaveGameManager* GetTemplateSaveGameManager() const;
    SaveGameManager* GetSaveGameManager() const override;
    CacheManager* GetCacheManager() const;
    TemplateDataManager* DataManager() const;
    TemplateUiManager* GetUiManager() const;
    TemplateAnalyticsManager* GetAnalyticsManager() const;
    GameExperimentManager* GetGameExperimentManager() const;
    SocialManager* GetSocialManager() const;
    ScreenCaptureManager* GetScreenCaptureManager() const;
    LocalNotificationManager* GetLocalNotificationManager() const;
    TemplateIapManager* GetIapManager() const;
    TemplateStoreManager* GetStoreManager() const;
    KeyboardManager* GetKeyboardManager() const;
    UiRenderTextureManager* GetRenderTextureManager() const;
    TouchManager* GetTouchManager() const;
    TemplateAdvertManager* GetAdvertManager() const;
    virtual BaseTemplateExperimentManager* BaseExperimentManager() const = 0;
    virtual BaseTemplateGameManager* BaseGameManager() const = 0;  // null during the start
    const Ref<RuntimeConfiguration>& GetRuntimeConfiguration() const { return m_configuration; }

    bool FirstSession() const { return m_isFirstSession; }  // whether this is the player's first
    // In local time, as seconds since 1970.
    double FirstLaunchTime() const;
    void SetFirstLaunchTime(double time);

    // The player's current group; "default" when no row of the table matches.
    virtual std::string Segment() const;
    // Chosen once at random, then kept.
    std::string GetSegmentVariant(const std::vector<std::string>& variants) const;

    // Deep links into the game. Links with the game's own scheme are kept, so that listeners that are added
    // later still receive them.
    virtual void RegisterDeepLink(const std::string& url);
    virtual void RegisterDeviceDeepLink(const std::string& url);  // ignores an empty link
    template <class T, class Class>
    void RegisterDeepLinkAction(T* listener,
                                void (Class::*action)(const std::string& link, bool firstSession)) {
        for (const std::string& link : std::vector(deepLinkList))
            Guard(this, [&] { (listener->*action)(link, FirstSession()); });
        OnDeepLink.Add(listener, action);
    }
    template <class T, class Class>
    void UnregisterDeepLinkAction(T* listener,
                                  void (Class::*action)(const std::string& link, bool firstSession)) {
        OnDeepLink.Remove(listener, action);
    }

    // Facts of the device
    std::string IntentData() const;  // the link by which the game was started
    std::string DeviceId() const;
    bool ApplicationInstalled(const std::string& applicationIdentifier,
                              const std::string& deepLinkIdentifier) const;

    void Restart();  // restarts the whole game within this process

    void LoadLogoSplash();
    void UnloadLogoSplash();  // call when the game is ready

    void OnInitialise() override;
    void OnActivate() override;

protected:
    virtual TemplateIapManager& AcquireIapManager();
    void SetDebugRestart(bool) { Restart(); }  // for a debug menu
    virtual std::string VersionText() const;
    void PrepareLoadAssets(std::function<void(bool success)> completionAction) override;
    void OnInitialisationException(const std::exception_ptr& exception) override;

private:
    FIELDS(SceneInitialiser, templateMetaData)

    void CheckFirstSession();
    Routine WaitForIap(std::function<void(bool success)> completionAction);
    void SendReport(const std::string& failure) const;

    Ref<MetaDataStorageTemplate> templateMetaData;
    Ref<RuntimeConfiguration> m_configuration;
    BackRef<TemplateSaveGameManager> m_saveGameManager;
    BackRef<CacheManager> m_cacheManager;
    BackRef<TemplateDataManager> m_dataManager;
    BackRef<TemplateUiManager> m_uiManager;
    BackRef<TemplateAnalyticsManager> m_analyticsManager;
    BackRef<GameExperimentManager> m_gameExperimentManager;
    BackRef<SocialManager> m_socialManager;
    BackRef<ScreenCaptureManager> m_screenCaptureManager;
    BackRef<LocalNotificationManager> m_localNotificationManager;
    BackRef<TemplateIapManager> m_iapManager;
    BackRef<TemplateStoreManager> m_storeManager;
    BackRef<KeyboardManager> m_keyboardManager;
    BackRef<UiRenderTextureManager> m_renderTextureManager;
    BackRef<TouchManager> m_touchManager;
    BackRef<TemplateAdvertManager> m_advertManager;
    std::vector<std::string> deepLinkList;
    Event<const std::string&, bool> OnDeepLink;
    Ref<LogoSplash> logoSplash;  // null once the game is ready
    bool m_isFirstSession = false;
};

}  // namespace Template
