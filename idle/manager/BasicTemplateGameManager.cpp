/*
 * Runs the last part of the start and ties the manager's subscriptions to its lifecycle. When the
 * assets are loaded, advert activation begins and a routine waits for it for a limited time, sets
 * up the scene, starts the notifications and finally removes the splash screen. Subscriptions made
 * in OnInitialise end in OnShutdown, and the one made in OnActivate ends in OnDeactivate.
 * Reminders are scheduled at the end of the start and again at each resume.
 */
#include "idle/manager/BasicTemplateGameManager.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/IScene.h"
#include "data/storage/SaveGameManager.h"
#include "engine/running/Runtime.h"
#include "engine/sound/AudioListener.h"
#include "engine/system/Random.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

#include <fmt/format.h>

namespace Template {
namespace {

// Registration and scheduling must use the same id. It is also hashed into the device's ids, so
// after a change the reminders of earlier runs would no longer be matched.
constexpr const char* ReminderChannel = "reminder";
constexpr std::string_view ScheduledReminderNotificationsKey =
    "BasicTemplateGameManager_ScheduledReminderNotifications";

}  // namespace

void BasicTemplateGameManager::Log(const std::string& text) {
    DebugLogging::Log<BasicTemplateGameManager>(text);
}

UiManager* BasicTemplateGameManager::GetUiManager() const {
    return RequireInitialiser().GetUiManager();
}

void BasicTemplateGameManager::Created() {
    BaseTemplateGameManager::Created();
    // Remembers the level to return to after a mute. It has to be read before this manager mutes
    // anything, or the sound would come back at zero.
    m_soundVolume = AudioListener::Instance().volume;
}

void BasicTemplateGameManager::OnInitialise() {
    BaseTemplateGameManager::OnInitialise();
    if (showDebugAdverts)
        m_debugAdverts = std::make_shared<DebugAdverts>(*this);
    VideoRewardAvailabilityHasChanged.Add(this, &BasicTemplateGameManager::OnVideoRewardAvailabilityChange);
    // A purchase updates the banner at once instead of at the next start.
    GetIapManager()->OnNoAdsPurchased.Add(this, &BasicTemplateGameManager::RefreshBanner);
}

void BasicTemplateGameManager::OnActivate(bool firstActivation) {
    BaseTemplateGameManager::OnActivate(firstActivation);
    GetAdvertManager()->AdvertHasBecomeAvailable.Add(
        this, &BasicTemplateGameManager::OnAdvertManagerAdvertAvailable);
}

void BasicTemplateGameManager::OnDeactivate() {
    GetAdvertManager()->AdvertHasBecomeAvailable.Remove(
        this, &BasicTemplateGameManager::OnAdvertManagerAdvertAvailable);
    StopRoutines();  // the game may restart during its start
    BaseTemplateGameManager::OnDeactivate();
}

// Sound and input must be restored for the next game in this process.
void BasicTemplateGameManager::OnShutdown() {
    // Dispose calls Release, which erases the handle from the member set, so the loops run over
    // copies to keep their iterators valid. Handles that others still hold are detached by this
    // and do nothing when they are destroyed later.
    for (SoundMute* mute : std::set(m_soundMuteSet))
        mute->Dispose();
    for (BusyBlocker* blocker : std::set(m_busyBlockerSet))
        blocker->Dispose();
    // GetIapManager needs the initialiser, so this comes before the shutdown of the base class.
    GetIapManager()->OnNoAdsPurchased.Remove(this, &BasicTemplateGameManager::RefreshBanner);
    VideoRewardAvailabilityHasChanged.Remove(this,
                                             &BasicTemplateGameManager::OnVideoRewardAvailabilityChange);
    BaseTemplateGameManager::OnShutdown();
}

void BasicTemplateGameManager::OnPause(bool paused) {
    BaseTemplateGameManager::OnPause(paused);
    // Each return to the game moves the last reminder to 96 hours from now.
    if (!paused)
        ScheduleReminderNotifications();
}

// ---- The end of the start

void BasicTemplateGameManager::OnAssetLoadingComplete(IScene* scene) {
    BaseTemplateGameManager::OnAssetLoadingComplete(scene);
    // No failure action is needed, because the routine started below polls Failed() itself.
    InitialiseAdvertManager([this] { RequestAdverts(); });
    // The shared pointer keeps the scene alive over the frames in which the routine is suspended.
    StartRoutine(WaitForLoadActions(scene->shared_from_this()));
}

Routine BasicTemplateGameManager::WaitForLoadActions(std::shared_ptr<IScene> scene) {
    AdvertManager& adverts = *GetAdvertManager();
    // Both waits share this deadline. With the default of 5 seconds, an activation that takes 4
    // leaves 1 second for the requests.
    const double deadline = Current().GetClock().RealTime() + MaximumAdvertWaitTime();
    const auto remaining = [deadline] { return deadline - Current().GetClock().RealTime(); };
    if (adverts.Available()) {
        while (!adverts.Activated() && !adverts.Failed() && remaining() > 0.0) {
            Log(fmt::format("Waiting for advert manager to finish initialisation ({}s remaining)",
                            remaining()));
            co_await NextFrame();
        }
        if (adverts.Failed()) {
            DebugLogging::LogError<BasicTemplateGameManager>(
                "WaitForLoadActions: AdvertManager failed to activate");
        }
        // Reached after activation, failure and timeout alike.
        adverts.UpdateConsent(true, true);
        while (adverts.RequestCount() > 0 && remaining() > 0.0) {
            Log(fmt::format(
                "Adverts are still being requested. Waiting for {} requests to complete or fail ({}s "
                "remaining)",
                adverts.RequestCount(), remaining()));
            co_await NextFrame();
        }
        if (adverts.RequestCount() > 0)
            Log(fmt::format("Aborted waiting for {} adverts after {}s", adverts.RequestCount(),
                            MaximumAdvertWaitTime()));
    }
    // Without adverts nothing above suspends the routine, so this ensures that a frame passes
    // before the scene is set up.
    co_await NextFrame();

    // Taken after the wait for adverts, so that wait is not part of the measured time.
    m_gameStartTime = Current().GetClock().RealTime();
    try {
        SetupScene(*scene);
        while (!GetIsGameReady())
            co_await NextFrame();
    } catch (...) {
        // Exceptions from SetupScene and GetIsGameReady are reported to the initialiser and then
        // end the routine, so notifications are not started and the splash screen is not unloaded
        // here.
        GetInitialiser()->InitialisationException(std::current_exception());
        throw;
    }
    // Has to follow SetupScene, which registers the channels, and precede the scheduling, which
    // relies on a started scheduler.
    InitialiseNotificationManager();
    ScheduleReminderNotifications();
    TemplateInitialiser()->UnloadLogoSplash();
}

void BasicTemplateGameManager::SetupScene(IScene&) {
    // An override that skips this call has to register its channels itself, or
    // InitialiseNotificationManager finds none and does not start.
    SetupNotifications();
}

// ---- Reminders for players who stay away

void BasicTemplateGameManager::SetupNotifications() {
    if (!ShowReminderNotifications())
        return;
    RegisterNotificationChannel({.id = ReminderChannel,
                                 .name = "reminder_name",
                                 .description = "reminder_description",
                                 .showsBadge = false,
                                 .vibrates = false});
}

// The first three repeat automatically. The last one has a different text each time.
void BasicTemplateGameManager::ScheduleReminderNotifications() {
    if (!ShowReminderNotifications())
        return;
    const auto schedule = [this](std::int16_t id, int hours, bool reschedule,
                                 const std::string& suffix = "") {
        // For 24 hours without a suffix the title key is "reminder_24h_title". For 96 hours with
        // suffix "_02" it is "reminder_96h_title_02".
        const std::string key = fmt::format("reminder_{:02}h_", hours);
        ScheduleNotification(
            reschedule, ReminderChannel, id, hours * 3600.0,
            {key + "title" + suffix, key + "body" + suffix, "reminder_small", "reminder_large"});
    };
    // The stored flag keeps later starts and resumes from restarting the first three. If
    // notifications are off now, it stays unset, so they are scheduled by a later call once
    // notifications are on.
    if (NotificationsEnabled() && !GetSaveGameManager()->GetBoolean(ScheduledReminderNotificationsKey)) {
        for (const std::int16_t id : {0, 1, 2})
            schedule(id, 24 * (id + 1), true);
        GetSaveGameManager()->SetBoolean(ScheduledReminderNotificationsKey, true);
    }
    // Runs at each call with the same id, so the 96 hours count from the most recent start or
    // resume.
    schedule(3, 96, false, fmt::format("_{:02}", Current().GetRandom().Range(0, 5)));
}

}  // namespace Template
