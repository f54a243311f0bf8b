/*
 * Reads the player level and its requirements from the level rows and carries out a level up with
 * its reward, either plain, multiplied by an advert or multiplied for hard currency. All these
 * ways end in LevelUp(double), which checks the requirement again, stores the level and returns a
 * deferred reward. Levels count from 0 in storage and in the events, but from 1 in SetLevel() and
 * in the currency log.
 */
#include "engine/classes/Value.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <algorithm>

namespace Template {
namespace {

const MetaDataStorageIdleLevelUp& LevelUpRow(const IdleTemplateGameManager& manager) {
    // With no rows Level() is -1, which would be a huge index after the cast.
    if (manager.LevelUpList().empty())
        throw OutOfRange("There are no player levels: the sheet \"Level Up\" has no row");
    return *manager.LevelUpList()[static_cast<std::size_t>(manager.Level())];
}

void RequireLevelUp(bool available) {
    if (!available)
        throw InvalidOperation("Level up is not available");
}

}  // namespace

int IdleTemplateGameManager::MaximumLevel() const {
    return static_cast<int>(LevelUpList().size()) - 1;
}

int IdleTemplateGameManager::Level() const {
    // Limits the stored level to the existing rows, so that a shortened list can't lead past its
    // end.
    return std::min(std::max(m_progress->level.Get(0), 0), MaximumLevel());
}

void IdleTemplateGameManager::SetLevel(int level) {
    // Callers count from 1: level 1 is stored as 0.
    m_progress->level.Set(level - 1);
    SetXp(Xp());
}

int IdleTemplateGameManager::Xp() const {
    return m_progress->xp.Get(0);
}

void IdleTemplateGameManager::SetXp(int) {
    if (Xp() != 0)
        m_progress->xp.Set(0);
    if (SupportsBank() && LevelUpAvailable())
        LevelUp(0.0);
}

int IdleTemplateGameManager::LevelUpXp() const {
    return LevelUpRow(*this).xp;
}

float IdleTemplateGameManager::LevelUpProgress() const {
    const int needed = LevelUpXp();
    // 30 of 120 points give 0.25. A requirement of 0 gives 0 and avoids the division.
    return needed > 0 ? std::clamp(static_cast<float>(Xp()) / static_cast<float>(needed), 0.0f, 1.0f) : 0.0f;
}

bool IdleTemplateGameManager::LevelUpAvailable() const {
    // The level is compared first. This ends the check at the highest level, and also with an
    // empty list, before LevelUpXp() could throw.
    return Level() < MaximumLevel() && Xp() >= LevelUpXp();
}

double IdleTemplateGameManager::LevelUpReward() const {
    const double reward = LevelUpRow(*this).reward;
    // A row without a reward of its own pays a multiple of the current yield instead.
    return reward > 0.0 ? reward : Globals().LevelUpValueMultiplier() * Yield();
}

// ---- Levelling up

IdleTemplateGameManager::Reward IdleTemplateGameManager::LevelUp(double levelUpReward) {
    RequireLevelUp(LevelUpAvailable());
    const Reward reward = std::make_shared<DeferredCurrencyChange>(*this, levelUpReward);
    const int level = Level() + 1;
    m_progress->level.Set(level);
    SetXp(Xp());
    GetAnalyticsManager()->LogIdleLevelUp(level, reward->Amount(), Currency(), HardCurrency());
    LogCurrencySource("LevelUp", std::to_string(level + 1), reward->Amount());
    PlayerHasLevelledUp(level);
    for (int world = 1; world < WorldCount(); ++world) {
        // Only the exact level counts, so a world is announced once when it is reached and not
        // again at each later level. World 0 is left out.
        if (GetWorldUnlockLevel(world) == level) {
            WorldHasBecomeAvailable(world);
            GetAnalyticsManager()->LogIdleWorldAvailable(world);
        }
    }
    return reward;
}

void IdleTemplateGameManager::LevelUp(Action completionAction) {
    AfterInterstitial(AdvertServedReason::LevelUp, [this, completionAction] {
        LevelUpSkipped()->Release();
        if (completionAction)
            completionAction();
    });
}

IdleTemplateGameManager::Reward IdleTemplateGameManager::LevelUpSkipped() {
    // The argument is evaluated before the level rises, so the reward comes from the row of the
    // level being left.
    return LevelUp(LevelUpReward());
}

IdleTemplateGameManager::Reward IdleTemplateGameManager::LevelUpMultiplied(double multiplier) {
    const Reward reward = LevelUp(LevelUpReward() * multiplier);
    LogCurrencySource("LevelUpBonus", Value(multiplier).Text(), reward->Amount());
    return reward;
}

void IdleTemplateGameManager::LevelUpAdvert(std::function<void(bool success, Reward reward)> onComplete) {
    // Checked before the video, so that nobody watches one for a level up that can't happen.
    RequireLevelUp(LevelUpAvailable());
    WatchVideo(AdvertServedReason::LevelUp, LevelUpPlacement, [this, onComplete](bool success) {
        // A failed video still levels up, just with the plain reward.
        const Reward reward = success ? LevelUpMultiplied(LevelUpAdvertMultiplier()) : LevelUpSkipped();
        if (onComplete)
            onComplete(success, reward);
    });
}

void IdleTemplateGameManager::LevelUpHardCurrency(std::function<void(Reward reward)> onComplete) {
    RequireLevelUp(LevelUpAvailable() && HardCurrency() >= LevelUpHardCurrencyCost());
    AfterInterstitial(AdvertServedReason::LevelUp, [this, onComplete] {
        // Paid before the level up, so its analytics event and listeners see the reduced balance.
        SetHardCurrency(HardCurrency() - LevelUpHardCurrencyCost());
        const double multiplier = LevelUpHardCurrencyMultiplier();
        const Reward reward = LevelUpMultiplied(multiplier);
        LogHardCurrencySink("LevelUp", Value(multiplier).Text(), LevelUpHardCurrencyCost());
        if (onComplete)
            onComplete(reward);
    });
}

}  // namespace Template
