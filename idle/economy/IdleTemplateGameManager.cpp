/*
 * Runs the economy from start to shutdown. OnInitialise reads the data and applies settings,
 * OnRegister connects the opportunity manager, and SetupScene pays old debts and the last absence
 * before updates take over. Pausing notes the time of leaving, and resuming pays for the time
 * away. Subscriptions made in the first two steps are undone in OnShutdown.
 */
#include "idle/economy/IdleTemplateGameManager.h"

#include "idle/balancing/UpgradeTable.h"
#include "idle/economy/StoredProgress.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "idle/promotion/IdleTemplateCorvaneIoManager.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "services/LocalNotificationManager.h"

#include <cmath>

namespace Template {

IdleTemplateGameManager::IdleTemplateGameManager()
    : m_upgrades(std::make_unique<UpgradeTable>()), m_progress(std::make_unique<StoredProgress>(*this)) {}

// Defined here because the header only declares UpgradeTable and StoredProgress, and their unique
// pointers need the complete types to delete them.
IdleTemplateGameManager::~IdleTemplateGameManager() = default;

void IdleTemplateGameManager::OnInitialise() {
    BasicTemplateGameManager::OnInitialise();
    // Comes before the steps below, so that they can rely on the balancing data.
    SetupData();
    // Passing the current setting back to its setter applies its effect at the start of the run,
    // for sound and haptics alike.
    SetSoundEnabled(SoundEnabled());
    SetHapticEnabled(HapticEnabled());
    StoreFirstLaunchDay();
    InitialiseRateApp();
    VideoRewardAvailabilityHasChanged.Add(this, &IdleTemplateGameManager::OnVideoRewardAvailabilityChange);
    // Reports the case where the manager is activated but notifications are still not enabled.
    if (GetLocalNotificationManager()->Activated() && !LocalNotificationsEnabled())
        GetAnalyticsManager()->LogRequestDisabled(RequestType::Notifications);
    GetIapManager()->OnConsumablePurchased.Add(this, &IdleTemplateGameManager::OnConsumablePurchased);
}

void IdleTemplateGameManager::OnRegister() {
    BasicTemplateGameManager::OnRegister();
    // OnShutdown uses this pointer without a check, so registration must have happened by then.
    m_opportunityManager = GetInitialiser()->AcquireManager<IdleTemplateOpportunityManager>();
    m_opportunityManager->OnOfferActivated.Add(this, &IdleTemplateGameManager::OnOpportunityOfferActivated);
    m_opportunityManager->OnComplete.Add(this, &IdleTemplateGameManager::OnOpportunityOfferComplete);
}

void IdleTemplateGameManager::OnShutdown() {
    m_opportunityManager->OnOfferActivated.Remove(this,
                                                  &IdleTemplateGameManager::OnOpportunityOfferActivated);
    m_opportunityManager->OnComplete.Remove(this, &IdleTemplateGameManager::OnOpportunityOfferComplete);
    VideoRewardAvailabilityHasChanged.Remove(this, &IdleTemplateGameManager::OnVideoRewardAvailabilityChange);
    GetIapManager()->OnConsumablePurchased.Remove(this, &IdleTemplateGameManager::OnConsumablePurchased);
    // Gives up the mute, if there is one, before the base class shuts down.
    m_soundEnabledMute = nullptr;
    BasicTemplateGameManager::OnShutdown();
}

// What earlier runs still owe is paid before the check can grant another reward. An income multiplier that
// expired during the absence must end before that is paid, since it only applies to part of that time.
void IdleTemplateGameManager::SetupScene(IScene& scene) {
    BasicTemplateGameManager::SetupScene(scene);
    ApplyDeferredCurrency();
    OpportunityManager()->Check();
    RegisterForUpdate(UpdateType::Update);
    // Last, since it pays for the absence and sets the online time that OnPause uses to tell
    // whether setup has finished.
    Online();
}

CorvaneIoManager* IdleTemplateGameManager::GetIoManager() const {
    return GetInitialiser()->GetIoManager();
}

UpdateState IdleTemplateGameManager::OnUpdate() {
    constexpr int SecondsBetweenNotes = 60;
    // The absolute difference also catches a clock that was set back. With 1000 noted and 400 now,
    // the distance is 600, so the time is stored again instead of waiting for the clock to catch
    // up.
    if (std::abs(EpochSeconds() - m_lastSeenTime) >= SecondsBetweenNotes)
        StoreLastSeenTime();
    OpportunityManager()->Check();
    // There may be no promotion manager, and then this step is skipped.
    if (auto* promotions = GetInitialiser()->GetIoManager())
        promotions->CheckCrossPromotion();
    return UpdateState::Updating;
}

// If the game is paused while still loading, the previous absence has not been paid yet, so it continues.
void IdleTemplateGameManager::OnPause(bool paused) {
    BaseTemplateGameManager::OnPause(paused);
    // The online time is 0 until SetupScene has called Online.
    const bool isSetUp = OnlineTime() > 0;
    if (paused) {
        // Reports product income still waiting for the next purchase, as the game may not return
        // from the pause.
        LogAccumulatedProduct();
        if (isSetUp)
            SetOfflineTime(EpochSeconds());
        RegisterNotifications();
    } else {
        ScheduleReminderNotifications();
        if (isSetUp) {
            // Ends expired boosts before the absence is paid, in the same order as in SetupScene.
            OpportunityManager()->Check();
            Online();
        }
        UnregisterNotifications();
    }
}

std::string IdleTemplateGameManager::DebugInfoText() const {
    const IdleExperiment& experiment = GetInitialiser()->CurrentExperiment();
    const std::string text = BasicTemplateGameManager::DebugInfoText();
    // Mode name "A", base text "1.2" and hash "x" give "A/1.2.x". Without a mode, the base text is
    // returned unchanged.
    return experiment.Mode() ? *experiment.ModeName() + "/" + text + "." + experiment.hash : text;
}

bool IdleTemplateGameManager::AllowRequestAdvert(AdType type) const {
    // Banners depend on the game's feature switch; other advert types are let through here.
    return type != AdType::Banner || SupportsBanners();
}

}  // namespace Template
