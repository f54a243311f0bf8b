/*
 * Stores the player's notification setting and passes channels, schedules and cancellations to the
 * device's scheduler. The order matters: channels are registered while the list is open,
 * InitialiseNotificationManager hands them over and closes the list, and then the waiting actions
 * run. Scheduling and cancelling build the device's id from channel and number in the same way, so
 * a cancellation finds what was scheduled. Without a scheduler these calls do nothing, but the
 * player's setting is still saved.
 */
#include "data/texts/LocalisationHelper.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/running/Runtime.h"
#include "idle/manager/BaseTemplateGameManager.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "services/OutsideServices.h"

#include <map>
#include <utility>

namespace Template {
namespace {

using Scheduler = LocalNotificationScheduler;

// Must be stable between runs, so that notifications of earlier runs can be cancelled.
std::uint32_t HashOf(const std::string& text) {
    // This is 32-bit FNV-1a. std::hash would not do, since the standard promises equal results
    // only within one run.
    std::uint32_t hash = 2166136261u;
    // Plain char may be signed. Without the cast, bytes above 127 would be sign-extended and give
    // different hashes on different platforms. The unsigned product wraps by definition.
    for (const char character : text)
        hash = (hash ^ static_cast<unsigned char>(character)) * 16777619u;
    return hash;
}

std::int32_t ComposedId(const std::string& channel, std::int16_t id) {
    // The low 15 bits of the channel's hash go above the 16 bits of the id, which leaves the sign
    // bit clear. Channel bits 0x1234 and id 3 give 0x12340003. The cast to uint16_t keeps a
    // negative id out of the channel bits: -1 gives 0x1234ffff.
    return static_cast<std::int32_t>((HashOf(channel) & 0x7fffu) << 16 | static_cast<std::uint16_t>(id));
}

}  // namespace

std::shared_ptr<Scheduler> BaseTemplateGameManager::GameNotificationsManager() {
    return OutsideServices::Instance().notifications;
}

std::string BaseTemplateGameManager::Localised(const std::string& key) const {
    // The text is looked up at the time of the call, so the scheduler receives finished text and
    // not a key.
    return GetDataManager()->ConvertLocalisationText(
        LocalisationHelper::FormatLocalisationKey("notifications", key));
}

// ---- The player's setting

bool BaseTemplateGameManager::NotificationsEnabled() const {
    // This is not the opposite of NotificationsDisabled: without a scheduler both are false as
    // long as the player has not switched notifications off.
    const auto scheduler = GameNotificationsManager();
    return scheduler && scheduler->LocalNotificationsEnabled() &&
           GetSaveGameManager()->GetBoolean(BaseTemplateGameManagerNotificationsEnabledKey, true);
}

void BaseTemplateGameManager::SetNotificationsEnabled(bool enabled) {
    if (const auto scheduler = GameNotificationsManager())
        scheduler->SetLocalNotificationsEnabled(enabled);
    GetSaveGameManager()->SetBoolean(BaseTemplateGameManagerNotificationsEnabledKey, enabled);
}

bool BaseTemplateGameManager::NotificationsDisabled() const {
    // A save game without this entry counts as enabled, so only an explicit choice of the player
    // gives true.
    return !GetSaveGameManager()->GetBoolean(BaseTemplateGameManagerNotificationsEnabledKey, true);
}

void BaseTemplateGameManager::RequestEnableNotifications(const std::string& title, const std::string& body,
                                                         const std::string& button) {
    if (NotificationsEnabled())
        return;
    constexpr std::string_view key = BaseTemplateGameManagerEnableNotificationsRequestCountKey;
    // This is a copy of the stored counts, so it has to be written back below.
    auto counts = GetSaveGameManager()->GetDictionary<std::map<std::string, int>>(key);
    // A new title is inserted with count 0. Requests are shown at counts 0, 1 and 2, and from 3 on
    // the method returns.
    if (counts[title] >= MaximumEnableNotificationsRequestCount)
        return;
    ShowEnableNotificationsRequest(title, body, button);
    // Counted after the request is shown, so an exception from showing it does not use up one of
    // the attempts.
    ++counts[title];
    GetSaveGameManager()->SetDictionary(key, counts);
}

// ---- Start. Channels must be registered first; without any, notifications are not started.

void BaseTemplateGameManager::RegisterNotificationChannel(NotificationChannel channel) {
    if (!notificationChannelList) {
        throw InvalidOperation(
            "RegisterNotificationChannel must be called after this manager is initialised and before the "
            "notification manager is initialised");
    }
    // Name and description arrive as keys and are replaced by texts. The id stays as it is,
    // because scheduling refers to the channel by it.
    channel.name = Localised(channel.name);
    channel.description = Localised(channel.description);
    notificationChannelList->push_back(std::move(channel));
}

void BaseTemplateGameManager::InitialiseNotificationManager() {
    const auto scheduler = GameNotificationsManager();
    // Taken out before the checks, so actions that wait are dropped if notifications cannot be
    // started.
    const Event<> waiting = std::exchange(NotificationManagerHasInitialised, {});
    if (!scheduler || !notificationChannelList || notificationChannelList->empty())
        return;
    scheduler->Initialise(*notificationChannelList);
    // Closes the registration. From here on RegisterNotificationChannel throws, and a second call
    // of this method returns early.
    notificationChannelList.reset();
    // The saved choice is applied before the waiting actions run, so they already meet the right
    // state.
    if (NotificationsDisabled())
        scheduler->SetLocalNotificationsEnabled(false);
    waiting();
}

void BaseTemplateGameManager::WhenNotificationManagerInitialised(std::function<void()> action) {
    const auto scheduler = GameNotificationsManager();
    if (!action)
        return;
    // Once the scheduler is initialised, the action runs before this method returns. While the
    // channel list is still open, it waits, and otherwise it is dropped.
    if (scheduler && scheduler->Initialised()) {
        action();
    } else if (notificationChannelList) {
        NotificationManagerHasInitialised.Add(std::move(action));
    }
}

// ---- Scheduling

void BaseTemplateGameManager::ScheduleNotification(bool reschedule, const std::string& channel,
                                                   const std::string& id, double delay,
                                                   const NotificationTexts& texts) {
    // Keeps the low 16 bits of the hash: 0x1234abcd becomes 0xabcd, which is -21555 as a signed
    // number. Text ids and numeric ids of a channel share this one range, so they have to differ
    // after the conversion.
    ScheduleNotification(reschedule, channel, static_cast<std::int16_t>(HashOf(id)), delay, texts);
}

void BaseTemplateGameManager::ScheduleNotification(bool reschedule, const std::string& channel,
                                                   std::int16_t id, double delay,
                                                   const NotificationTexts& texts) {
    ScheduleNotificationAt(reschedule, channel, id, Current().GetClock().LocalSeconds() + delay, texts);
}

void BaseTemplateGameManager::ScheduleNotificationAt(bool reschedule, const std::string& channel,
                                                     std::int16_t id, double deliveryTime,
                                                     const NotificationTexts& texts) {
    // The texts are localised only if there is a scheduler. The icon names are passed on
    // unchanged.
    if (const auto scheduler = GameNotificationsManager()) {
        scheduler->ScheduleNotification({ComposedId(channel, id), channel, deliveryTime,
                                         Localised(texts.titleKey), Localised(texts.bodyKey), texts.smallIcon,
                                         texts.largeIcon, reschedule});
    }
}

void BaseTemplateGameManager::CancelNotification(const std::string& channel, std::int16_t id) {
    if (const auto scheduler = GameNotificationsManager())
        scheduler->CancelNotification(ComposedId(channel, id));
}

}  // namespace Template
