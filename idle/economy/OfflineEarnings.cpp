/*
 * Works out how long the player was away, turns that time into currency and offers ways to
 * multiply it. Online() settles the time of leaving, computes the paid seconds and creates a
 * deferred reward, which it releases at once after a short absence or hands to the listeners of
 * OfflineHasEnded after a longer one. The stored last seen time stands in for the time of leaving
 * when the game had no chance to record it.
 */
#include "engine/classes/Value.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"

#include <algorithm>
#include <cstdint>

namespace Template {
namespace {

constexpr std::string_view OfflineTimeKey = "IdleGameManager_OfflineTime";
constexpr std::string_view LastSeenKey = "IdleGameManager_LastSeen";

}  // namespace

int IdleTemplateGameManager::OfflineTime() const {
    // With nothing stored the default is the current time, so a first start counts as no absence.
    return Current().GetStore().GetInt(OfflineTimeKey, EpochSeconds());
}

void IdleTemplateGameManager::SetOfflineTime(int time) {
    Current().GetStore().SetInt(OfflineTimeKey, time);
    // The last seen key must not survive a regular exit, because Online() takes its presence as
    // the sign of a killed run.
    Current().GetStore().DeleteKey(LastSeenKey);
}

// Stored while the game runs, because a killed game cannot store when it ended.
void IdleTemplateGameManager::StoreLastSeenTime() {
    m_lastSeenTime = EpochSeconds();
    Current().GetStore().SetInt(LastSeenKey, m_lastSeenTime);
}

// Since the game was last left, as far as it is paid.
int IdleTemplateGameManager::PaidOfflineSeconds() const {
    // The subtraction is done in 64 bits so that it can't overflow. A clock that was set back
    // gives a negative value, which the clamp turns into 0; with a limit of 7200, an absence of
    // 10000 seconds counts as 7200. The inner max keeps the upper bound from falling below the
    // lower one, which std::clamp doesn't allow.
    const std::int64_t seconds = std::int64_t{EpochSeconds()} - OfflineTime();
    return static_cast<int>(std::clamp<std::int64_t>(seconds, 0, std::max(MaximumOfflineTime(), 0)));
}

void IdleTemplateGameManager::Online() {
    const Store& store = Current().GetStore();
    // Has to come before StoreLastSeenTime(), which writes this key for the new run and would
    // erase the time of the old one.
    if (store.HasKey(LastSeenKey))  // the last run was killed
        SetOfflineTime(store.GetInt(LastSeenKey));
    m_onlineTime = EpochSeconds();
    const int duration = PaidOfflineSeconds();
    StoreLastSeenTime();
    if (duration <= 0)
        return;
    const Reward reward = UpdateOfflineEarnings(duration);
    // Read before the reward is released or handed on, so the log doesn't depend on what happens
    // to it there.
    const double amount = reward->Amount();
    if (duration < Globals().minimumOfflineTime) {
        reward->Release();
    } else {
        OfflineHasEnded(duration, reward);
    }
    LogCurrencySource("Offline", std::to_string(duration), amount);
}

IdleTemplateGameManager::Reward IdleTemplateGameManager::UpdateOfflineEarnings(int duration) {
    return std::make_shared<DeferredCurrencyChange>(*this, GetOfflineReward(duration));
}

double IdleTemplateGameManager::GetOfflineReward(int duration) const {
    // Yield() is the income of one cycle. With a cycle time of 60, a duration of 600 pays ten
    // cycles, times the multiplier for that period.
    return Yield() * (static_cast<float>(duration) / CycleTime()) *
           OpportunityManager()->GetOfflineProductMultiplier(OfflineTime(), duration);
}

bool IdleTemplateGameManager::GetManagedOfflineReward(double& reward) const {
    const int duration = PaidOfflineSeconds();
    reward = duration > 0 ? GetOfflineReward(duration) : 0.0;
    return duration > 0;
}

float IdleTemplateGameManager::CycleTime() const {
    return Globals().cycleTime;
}

int IdleTemplateGameManager::MaximumOfflineTime() const {
    return HasManager() ? MaximumManagedOfflineTime() : Globals().maximumOfflineTime;
}

int IdleTemplateGameManager::MaximumManagedOfflineTime() const {
    return Globals().maximumManagedOfflineTime;
}

double IdleTemplateGameManager::MaximumOfflineReward() const {
    // Uses the limit without a manager even if there is one, so both maximum rewards can be
    // compared.
    return GetOfflineReward(Globals().maximumOfflineTime);
}

double IdleTemplateGameManager::MaximumManagedOfflineReward() const {
    return GetOfflineReward(MaximumManagedOfflineTime());
}

// ---- Bonuses in the dialog

IdleTemplateGameManager::Reward IdleTemplateGameManager::OfflineBonus(const Reward& reward, double multiplier,
                                                                      const std::string& source) {
    // The new change gets only the extra on top of the original: a reward of 100 with a multiplier
    // of 3 gives 200.
    const Reward bonus =
        std::make_shared<DeferredCurrencyChange>(reward, reward->Amount() * multiplier - reward->Amount());
    LogCurrencySource(source, Value(multiplier).Text(), bonus->Amount());
    return bonus;
}

void IdleTemplateGameManager::OfflineRewardAdvert(
    Reward reward, std::function<void(bool success, Reward reward)> onComplete) {
    WatchVideo(AdvertServedReason::Offline, OfflineEarningsPlacement,
               [this, reward, onComplete](bool success) {
                   // Without a completed video the original reward is passed on unchanged.
                   // Releasing it is left to the callback.
                   const Reward paid =
                       success ? OfflineBonus(reward, OfflineAdvertMultiplier(), "OfflineBonus") : reward;
                   if (onComplete)
                       onComplete(success, paid);
               });
}

void IdleTemplateGameManager::OfflineRewardHardCurrency(Reward reward,
                                                        std::function<void(Reward reward)> onSuccess) {
    if (HardCurrency() < OfflineHardCurrencyCost())
        throw InvalidOperation("Not enough hard currency");
    // The price is taken in the callback, after the interstitial, and not when the button is
    // pressed.
    AfterInterstitial(AdvertServedReason::Offline, [this, reward, onSuccess] {
        SetHardCurrency(HardCurrency() - OfflineHardCurrencyCost());
        const double multiplier = OfflineHardCurrencyMultiplier();
        const Reward bonus = OfflineBonus(reward, multiplier, "OfflineHardCurrency");
        LogHardCurrencySink("Offline", Value(multiplier).Text(), OfflineHardCurrencyCost());
        if (onSuccess)
            onSuccess(bonus);
    });
}

}  // namespace Template
