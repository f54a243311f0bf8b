/*
 * Limits how often the player is asked for a review or for notifications, and prepares the texts
 * of the rating dialog. Days are whole numbers kept in the preferences. The last-seen days fall
 * back to the first launch day, which itself falls back to today, so a new player counts as
 * already asked on day one. StoreFirstLaunchDay has to run at the start to fix that day.
 */
#include "core/timing/UnixTime.h"
#include "data/texts/LocalisationHelper.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "services/OutsideServices.h"
#include "services/StoreReviewPrompt.h"

namespace Template {
namespace {

// Changing one of these keys makes existing players lose the stored day.
constexpr std::string_view FirstLaunchDayKey = "IdleGameManager_FirstLaunchDay";
constexpr std::string_view ReviewLastSeenDayKey = "IdleGameManager_ReviewLastSeenDay";
constexpr std::string_view NotificationsRequestLastSeenDayKey =
    "IdleGameManager_NotificationsRequestLastSeenDay";

Store& Preferences() {
    return Current().GetStore();
}

}  // namespace

int IdleTemplateGameManager::CurrentDay() const {
    // The cast drops the time of day, so the number changes at local midnight.
    return static_cast<int>(Current().GetClock().LocalSeconds() / SecondsPerDay);
}

int IdleTemplateGameManager::FirstLaunchDay() const {
    return Preferences().GetInt(FirstLaunchDayKey, CurrentDay());
}

void IdleTemplateGameManager::StoreFirstLaunchDay() {
    // Writes back what it reads: the first run stores today, and later runs store the same old day
    // again.
    Preferences().SetInt(FirstLaunchDayKey, FirstLaunchDay());
}

int IdleTemplateGameManager::ReviewLastSeenDay() const {
    return Preferences().GetInt(ReviewLastSeenDayKey, FirstLaunchDay());
}

int IdleTemplateGameManager::NotificationsRequestLastSeenDay() const {
    return Preferences().GetInt(NotificationsRequestLastSeenDayKey, FirstLaunchDay());
}

// If the first launch was on day 100, this refuses on day 100, accepts once on day 101 and stores
// 101, then refuses until day 102.
bool IdleTemplateGameManager::AllowReview() {
    if (ReviewSeenToday())
        return false;
    Preferences().SetInt(ReviewLastSeenDayKey, CurrentDay());
    return true;
}

bool IdleTemplateGameManager::AllowNotificationsRequest(bool ignoreTimeConstraint) {
    if (!SupportsNotifications() || LocalNotificationsEnabled() ||
        (!ignoreTimeConstraint && NotificationsRequestSeenToday()))
        return false;
    // Stored even when the time constraint was ignored, so a forced request also uses up the day.
    Preferences().SetInt(NotificationsRequestLastSeenDayKey, CurrentDay());
    return true;
}

// Asks the player to rate the game, when the game decides that the time is right.
void IdleTemplateGameManager::InitialiseRateApp() {
    const auto prompt = OutsideServices::Instance().reviewPrompt;
    // Without a review prompt service there is nothing to configure.
    if (!prompt)
        return;
    const auto text = [&](std::string_view key) {
        return std::string(Trimmed(LocalisationHelper::LocaliseKey(*GetDataManager(), key)));
    };
    prompt->Configure({text("idle_rate_title"), text("idle_rate_message"), text("idle_rate_ok"),
                       text("idle_rate_postpone"), text("idle_rate_reject")});
}

}  // namespace Template
