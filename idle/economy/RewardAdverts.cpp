/*
 * Runs the game's adverts and turns their outcomes into plain callbacks, next to getters for the
 * reward multipliers and costs from the balancing globals. The wrappers rely on the show functions
 * returning false when no advert starts, and then either continue themselves or pass that result
 * on. Changes in availability are checked per placement against its cap before the matching event
 * is raised.
 */
#include "core/logging/DebugLogging.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <fmt/format.h>

namespace Template {

// ---- Multiplied rewards

double IdleTemplateGameManager::OfflineAdvertMultiplier() const {
    return Globals().offlineAdvertMultiplier;
}

double IdleTemplateGameManager::OfflineHardCurrencyMultiplier() const {
    return Globals().offlineHardCurrencyMultiplier;
}

double IdleTemplateGameManager::OfflineHardCurrencyCost() const {
    return Globals().offlineHardCurrencyCost;
}

double IdleTemplateGameManager::LevelUpAdvertMultiplier() const {
    return Globals().levelUpAdvertMultiplier;
}

double IdleTemplateGameManager::LevelUpHardCurrencyMultiplier() const {
    return Globals().levelUpHardCurrencyMultiplier;
}

double IdleTemplateGameManager::LevelUpHardCurrencyCost() const {
    return Globals().levelUpHardCurrencyCost;
}

double IdleTemplateGameManager::BankCollectAdvertMultiplier() const {
    return Globals().bankCollectAdvertMultiplier;
}

// ---- Showing adverts

// Continues after the advert however it ends, or immediately when there is none.
void IdleTemplateGameManager::AfterInterstitial(AdvertServedReason reason, const Action& action) {
    // The action is passed for both the normal end and the failure, and is called here if nothing
    // was shown. It is called without a check, so it must not be empty.
    if (!ShowInterstitial(reason, action, [action](const std::string&) { action(); }))
        action();
}

// Reports whether the player watched it to the end.
void IdleTemplateGameManager::WatchVideo(AdvertServedReason reason, const std::string& placement,
                                         const std::function<void(bool success)>& action) {
    // Cancelling, failing and not starting at all are reported alike, as false.
    const auto failed = [action](const std::string&) { action(false); };
    if (!ShowVideoReward(
            reason, [action] { action(true); }, [action] { action(false); }, failed, placement))
        action(false);
}

// Returns false if no advert was started; none of the actions is called here in that case.
bool IdleTemplateGameManager::ShowOpportunityAdvert(Action completeAction, Action cancelledAction,
                                                    FailedAction failedAction, const std::string& placement) {
    // Wraps an action so that the time is recorded first. Completed and cancelled adverts both
    // count as shown, while failedAction is passed on unwrapped and leaves the time as it was.
    const auto shown = [this](const Action& action) {
        return [this, action] {
            m_opportunityShownTime = RealEpochSeconds();
            if (action)
                action();
        };
    };
    return ShowVideoReward(AdvertServedReason::Opportunity, shown(completeAction), shown(cancelledAction),
                           std::move(failedAction), placement);
}

// ---- Availability

bool IdleTemplateGameManager::BankCollectAdvertAvailable() {
    return CanShowVideoReward(BankCollectPlacement);
}

bool IdleTemplateGameManager::LevelUpAdvertAvailable() {
    return CanShowVideoReward(LevelUpPlacement);
}

bool IdleTemplateGameManager::OfflineEarningsAdvertAvailable() {
    return CanShowVideoReward(OfflineEarningsPlacement);
}

// One availability for the advert type is split into three events, because each placement has a
// cap of its own.
void IdleTemplateGameManager::OnVideoRewardAvailabilityChange(bool available) {
    CheckPlacement(BankCollectPlacement, available, BankCollectAvailabilityHasChanged);
    CheckPlacement(LevelUpPlacement, available, LevelUpAvailabilityHasChanged);
    CheckPlacement(OfflineEarningsPlacement, available, OfflineEarningsAvailabilityHasChanged);
}

// When a placement has reached its limit, its availability is reported again later.
void IdleTemplateGameManager::CheckPlacement(const std::string& placement, bool available,
                                             const Event<bool>& hasChanged) {
    // The placement is copied because the log is also used by onUncapped, which runs after this
    // method has returned.
    const auto log = [placement](const std::string& what) {
        DebugLogging::Log<IdleTemplateGameManager>(
            fmt::format("OnVideoRewardAvailabilityChange: CheckPlacement: {}: {}", placement, what));
    };
    log(available ? "Available: True" : "Available: False");
    // Holds hasChanged by reference, so the event passed in must outlive the wait. The advert may
    // be gone by then, hence the second look at HasAdvert before true is reported.
    const auto onUncapped = [this, log, &hasChanged] {
        log("Uncapped after delay");
        if (!HasAdvert(AdType::VideoReward))
            return;
        log("Still available - calling action");
        hasChanged(true);
    };
    if (available) {
        // While capped, no event is raised at all; onUncapped does it later. A change to
        // unavailable skips this check and is reported at once.
        if (IsAdvertCapped(AdType::VideoReward, placement, onUncapped)) {
            log("Capped - waiting");
            return;
        }
        log("Not capped");
    }
    hasChanged(available);
}

}  // namespace Template
