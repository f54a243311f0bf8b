/*
 * Picks an unlock offer for the player, or none. An offer must pass a general block time, a
 * lockout, a rule on the player's level and a check that there is something left to unlock. Both
 * times are kept in the store as epoch seconds and so outlast a restart.
 */
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"

#include <algorithm>

namespace Template {
namespace {

constexpr std::string_view UnlocksUnblockKey = "IdleGameManager_UnlocksUnblock";
constexpr std::string_view UnlocksLockoutEndKey = "IdleGameManager_UnlocksLockoutEnd";  // shared by all rows

}  // namespace

int IdleTemplateGameManager::UnlocksUnblockTime() const {
    return Current().GetStore().GetInt(UnlocksUnblockKey);
}

void IdleTemplateGameManager::SetUnlocksUnblockTime(int time) {
    Current().GetStore().SetInt(UnlocksUnblockKey, time);
}

// The row is ignored because the lockout is shared: showing one row locks out all of them, for as
// long as the shown row says.
int IdleTemplateGameManager::GetUnlocksLockoutEndTime(const MetaDataStorageIdleUnlocks&) const {
    return Current().GetStore().GetInt(UnlocksLockoutEndKey);
}

void IdleTemplateGameManager::SetUnlocksLockoutEndTime(const MetaDataStorageIdleUnlocks& unlocks) {
    Current().GetStore().SetInt(UnlocksLockoutEndKey, EpochSeconds() + unlocks.lockout);
}

// Rows of another type than Ornament need at least one world above the player's level, otherwise
// nothing would be left to unlock.
bool IdleTemplateGameManager::GetUnlocksAvailable(const MetaDataStorageIdleUnlocks& unlocks) const {
    return unlocks.type == MetaDataStorageIdleUnlocks::UnlocksType::Ornament ||
           std::ranges::any_of(WorldList(), [&](const auto& world) { return world->unlockLevel > Level(); });
}

// Has side effects: returning a row starts its block time and lockout at once, so call it only
// when the offer will be used. The pointer refers to a row of UnlocksList.
const MetaDataStorageIdleUnlocks* IdleTemplateGameManager::GetUnlocks() {
    const int now = EpochSeconds();
    const int count = static_cast<int>(UnlocksList().size());
    if (!SupportsUnlocks() || count == 0 || now < UnlocksUnblockTime())
        return nullptr;
    const double blockTime = GetExperimentManager()->UnlocksBlockTime->Value();
    // Starts at a random row and goes round once, so the first row is not always preferred. With 4
    // rows and a start of 2 the order is 2, 3, 0, 1.
    const int start = Current().GetRandom().Range(0, count);
    for (int index = 0; index < count; ++index) {
        const auto& unlocks = *UnlocksList()[static_cast<std::size_t>((start + index) % count)];
        // An interval of 5 passes at levels 4, 9 and 14, just before a multiple. Zero means every
        // level and is tested first, as the remainder by zero is undefined.
        const bool isLevel = unlocks.levelInterval == 0 || (Level() + 1) % unlocks.levelInterval == 0;
        if (isLevel && GetUnlocksAvailable(unlocks) && now >= blockTime + OnlineTime() &&
            now >= GetUnlocksLockoutEndTime(unlocks)) {
            SetUnlocksUnblockTime(static_cast<int>(now + blockTime));
            SetUnlocksLockoutEndTime(unlocks);
            return &unlocks;
        }
    }
    return nullptr;
}

}  // namespace Template
