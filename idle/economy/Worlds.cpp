/*
 * Looks up worlds by their position in the balancing list and decides which one is current. The
 * stored choice is checked on each read against the list and the player's level, so it may differ
 * from the world in effect. Selecting a world stores the choice, marks the world in effect as
 * activated and then notifies.
 */
#include "data/storage/PreferenceStoreHelper.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <fmt/format.h>

namespace Template {

int IdleTemplateGameManager::WorldCount() const {
    return static_cast<int>(WorldList().size());
}

// The stored world is kept, and used again once it is unlocked.
int IdleTemplateGameManager::World() const {
    const int world = m_progress->world.Get(0);
    // The range is checked before the level, because GetWorldUnlocked throws for a world that does
    // not exist. World 0 is the fallback and needs no unlocking.
    return world > 0 && world < WorldCount() && GetWorldUnlocked(world) ? world : 0;
}

const MetaDataStorageIdleWorld& IdleTemplateGameManager::GetWorld(int world) const {
    if (world < 0 || world >= WorldCount())
        throw OutOfRange(
            fmt::format("There is no world {}: the sheet \"Worlds\" has {} rows", world, WorldCount()));
    return *WorldList()[static_cast<std::size_t>(world)];
}

std::string IdleTemplateGameManager::GetWorldId(int world) const {
    return Globals().useWorldId ? GetWorld(world).id : "";
}

int IdleTemplateGameManager::GetWorldUnlockLevel(int world) const {
    return GetWorld(world).unlockLevel;
}

std::string IdleTemplateGameManager::GetWorldCurrencyPrefix(int world) const {
    return GetWorld(world).currencyPrefix;
}

bool IdleTemplateGameManager::GetWorldUnlocked(int world) const {
    return Level() >= GetWorldUnlockLevel(world);
}

bool IdleTemplateGameManager::GetWorldActivated(int world) const {
    return PreferenceStoreHelper::GetBoolean(GetWorldActivatedKey(world));
}

// Counts worlds that are unlocked but were neither selected nor hold any stored currency.
int IdleTemplateGameManager::UnusedWorldCount() const {
    int count = 0;
    for (int world = 0; world < WorldCount(); ++world) {
        count += GetWorldUnlocked(world) && !GetWorldActivated(world) &&
                 PreferenceStoreHelper::GetDouble(GetCurrencyKey(world)) <= 0.0;
    }
    return count;
}

void IdleTemplateGameManager::SelectWorld(int world) {
    // Read before the choice is stored, or the old world would be lost to the event.
    const int old = World();
    m_progress->world.Set(world);
    // World() is used instead of the argument: if world 3 is selected while locked, 3 is stored,
    // but world 0 is activated and reported.
    PreferenceStoreHelper::SetBoolean(GetWorldActivatedKey(World()), true);
    WorldHasChanged(old, World());
    GetAnalyticsManager()->LogIdleSelectWorld(World());
}

}  // namespace Template
