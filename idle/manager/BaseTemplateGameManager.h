#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"
#include "engine/classes/Enumeration.h"
#include "idle/monetisation/AdvertServed.h"
#include "services/LocalNotificationScheduler.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {
class AdvertManager;
class CorvaneIoManager;
class SaveGameManager;
class SocialManager;
class TemplateDataManager;
class TouchManager;
class UiManager;
}  // namespace Corvane

namespace Template {

class BaseTemplateExperimentManager;
class BaseTemplateInitialiser;
class GameExperimentManager;
class RuntimeConfiguration;
class TemplateAnalyticsManager;
class TemplateConfiguration;
class TemplateIapManager;
class TemplateSaveGameManager;
class WildcardVariable;
template <class T>
class Variable;

// The base of all game managers of the template. It gives access to the game's services, decides which
// adverts are enabled, and wraps the notifications that the device shows while the game is closed.
class BaseTemplateGameManager : public Manager {
public:
    using AdvertUnavailableReason = Template::AdvertUnavailableReason;
    using AdvertServedStatus = Template::AdvertServedStatus;
    using AdvertServedReason = Template::AdvertServedReason;
    enum class GdprMode {
        None,
        Welcome,
        Confirm,
        Settings,
        Information,
        Access,
        BasicWelcome,
        BasicConfirm,
        CcpaSettings
    };
    NESTED_ENUMERATION(GdprMode, None, Welcome, Confirm, Settings, Information, Access, BasicWelcome,
                       BasicConfirm, CcpaSettings)
    enum class DebugMenuMode { Disabled, DebugManager, Console, Stats };
    NESTED_ENUMERATION(DebugMenuMode, Disabled, DebugManager, Console, Stats)

    static constexpr std::string_view BaseTemplateGameManagerNotificationsEnabledKey =
        "BaseTemplateGameManager_NotificationsEnabled";
    static constexpr std::string_view BaseTemplateGameManagerEnableNotificationsRequestCountKey =
        "BaseTemplateGameManager_EnableNotificationsRequestCount";
    static constexpr int MaximumEnableNotificationsRequestCount = 3;

    // ---- Services. Null if the initialiser has not acquired them; an error without an initialiser.

    // Null after the shutdown; an error when it is of another class.
    BaseTemplateInitialiser* TemplateInitialiser() const;
    SaveGameManager* GetSaveGameManager() const;
    TemplateSaveGameManager* GetTemplateSaveGameManager() const;
    TemplateAnalyticsManager* GetAnalyticsManager() const;
    AdvertManager* GetAdvertManager() const;
    TemplateDataManager* GetDataManager() const;
    TemplateIapManager* GetIapManager() const;
    virtual CorvaneIoManager* GetIoManager() const = 0;
    TouchManager* GetTouchManager() const;
    SocialManager* GetSocialManager() const;
    const Ref<RuntimeConfiguration>& GetRuntimeConfiguration() const;
    const Ref<TemplateConfiguration>& GetTemplateConfiguration();

    void RestartTemplate();

    // ---- Adverts and privacy

    virtual bool AdvertsSupported() const;
    virtual bool NoAdsMode() const;  // the player has paid to remove them
    bool AdvertsDisabled() const;
    bool IapInitialised() const;
    virtual bool GdprApplicable() const;
    virtual bool CcpaApplicable() const;

    // ---- Device notifications. Names and texts are keys in the sheet "notifications".

    using NotificationChannel = LocalNotificationScheduler::Channel;
    struct NotificationTexts {
        std::string titleKey;
        std::string bodyKey;
        std::string smallIcon = {};
        std::string largeIcon = {};
    };

    virtual bool NotificationsEnabled() const;
    virtual void SetNotificationsEnabled(bool enabled);
    virtual bool NotificationsDisabled() const;  // by the player
    // Asks the player to enable notifications, at most three times with the same title.
    void RequestEnableNotifications(const std::string& title, const std::string& body,
                                    const std::string& button);

    void RegisterNotificationChannel(NotificationChannel channel);  // only during the start
    // After a delay in seconds, or at a time in local seconds since 1970.
    void ScheduleNotification(bool reschedule, const std::string& channel, const std::string& id,
                              double delay, const NotificationTexts& texts);
    void ScheduleNotification(bool reschedule, const std::string& channel, std::int16_t id, double delay,
                              const NotificationTexts& texts);
    void ScheduleNotificationAt(bool reschedule, const std::string& channel, std::int16_t id,
                                double deliveryTime, const NotificationTexts& texts);
    // Also cancels notifications of earlier runs.
    void CancelNotification(const std::string& channel, std::int16_t id);
    void WhenNotificationManagerInitialised(std::function<void()> action);
    void InitialiseNotificationManager();

    void OnInitialise() override;

protected:
    BaseTemplateInitialiser& RequireInitialiser() const;
    virtual UiManager* GetUiManager() const = 0;
    BaseTemplateExperimentManager* GetExperimentManager() const;
    GameExperimentManager* GetGameExperimentManager() const;
    virtual std::string DebugInfoText() const;

    bool BannersEnabled() const;
    bool InterstitialsEnabled() const;
    bool RewardedVideosEnabled() const;

    bool InitialiseAdvertManager(std::function<void()> onComplete = {}, std::function<void()> onFailed = {});

    virtual void ShowEnableNotificationsRequest(const std::string& title, const std::string& body,
                                                const std::string& button) {
        (void)title, (void)body, (void)button;
    }

private:
    FIELDS(Manager)

    static std::shared_ptr<LocalNotificationScheduler> GameNotificationsManager();  // null on a desktop
    std::string Localised(const std::string& key) const;
    bool IsSwitchedOn(const Variable<bool>& enabled, const WildcardVariable& except) const;

    Ref<TemplateConfiguration> cachedTemplateConfiguration;
    // Until they are passed to the device.
    std::optional<std::vector<NotificationChannel>> notificationChannelList;
    Event<> NotificationManagerHasInitialised;
};

}  // namespace Template
