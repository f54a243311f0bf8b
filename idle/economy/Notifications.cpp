/*
 * Schedules and cancels the local notifications and stores whether the player has accepted them.
 * The notification manager belongs to the initialiser and is fetched from there on each use.
 */
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"
#include "idle/balancing/MenuRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "services/LocalNotificationManager.h"

namespace Template {
namespace {

constexpr std::string_view NotificationsAcceptedKey = "IdleGameManager_NotificationsAccepted";

}  // namespace

LocalNotificationManager* IdleTemplateGameManager::GetLocalNotificationManager() const {
    return GetInitialiser()->GetLocalNotificationManager();
}

bool IdleTemplateGameManager::LocalNotificationsEnabled() const {
    return GetLocalNotificationManager()->Enabled();
}

bool IdleTemplateGameManager::NotificationsAccepted() const {
    return PreferenceStoreHelper::GetBoolean(NotificationsAcceptedKey);
}

void IdleTemplateGameManager::SetNotificationsAccepted(bool accepted) {
    PreferenceStoreHelper::SetBoolean(NotificationsAcceptedKey, accepted);
}

// Notifies the player when the absence is no longer paid, and when the income multiplier ends.
void IdleTemplateGameManager::RegisterNotifications() {
    using Row = MetaDataStorageIdleNotification;
    // Both the game's support and the player's stored consent are needed.
    if (!SupportsNotifications() || !NotificationsAccepted())
        return;
    // Ids count only the rows that are really scheduled, since a skipped row doesn't reach the
    // increment.
    int id = 0;
    for (const Ref<Row>& row : GetMetaDataStorage()->GetDataStorage<Row>()) {
        const bool isOffline = row->type == Row::Type::Offline;
        // A row that isn't of the offline type refers to the end of the multiplier, so it makes no
        // sense unless one was accepted.
        if (!isOffline && !OpportunityManager()->MultiplierAccepted())
            continue;
        // Seconds from now until the event; the row's delay is added on top. With 7200 paid
        // seconds and a delay of 60 the message is due in 7260 seconds.
        const int seconds =
            isOffline ? MaximumOfflineTime() : OpportunityManager()->MultiplierEndTime() - EpochSeconds();
        GetLocalNotificationManager()->ScheduleNotification({std::chrono::seconds(seconds + row->delay), id++,
                                                             Current().GetDevice().productName,
                                                             row->GetRandomMessage()});
    }
}

void IdleTemplateGameManager::UnregisterNotifications() {
    GetLocalNotificationManager()->CancelAllNotifications();
}

}  // namespace Template
