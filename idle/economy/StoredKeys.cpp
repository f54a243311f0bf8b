/*
 * Builds the names under which progress is stored and resets that progress when the data is
 * incompatible. Keys are put together from a fixed part, for some also the game manager's key, and
 * a suffix for the world. The same arguments must lead to the same text in each session, since a
 * value is found again only by its exact key.
 */
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/start/IdleTemplateInitialiser.h"

#include <fmt/format.h>

// The keys of all stored values. They must never change, or existing progress would be lost.
namespace Template {
namespace {

constexpr std::string_view StoredInstallKey = "CorvaneIoManager_StoredInstall";  // not reported yet

}  // namespace

// A world id is appended as it is, without a separator; without one, the number is used. For world
// 2 the currency key ends in "SoftCurrency_2", and with the id "mine" in "SoftCurrencymine".
// Switching useWorldId therefore leads to different keys.
std::string IdleTemplateGameManager::GetKeySuffix(int world) const {
    const std::string id = GetWorldId(world);
    return id.empty() ? fmt::format("_{}", world) : id;
}

std::string IdleTemplateGameManager::GetCurrencyKey(int world) const {
    return "IdleGameManager_SoftCurrency" + GetKeySuffix(world);
}

std::string IdleTemplateGameManager::GetDeferredCurrencyKey(int world) const {
    return "IdleGameManager_DeferredSoftCurrency" + GetKeySuffix(world);
}

std::string IdleTemplateGameManager::GetBankCurrencyKey(int world) const {
    return "IdleGameManager_BankSoftCurrency" + GetKeySuffix(world);
}

std::string IdleTemplateGameManager::GetWorldKey(std::string_view id, int world) const {
    return fmt::format("{}_{}{}", GameManagerKey(), id, GetKeySuffix(world));
}

// The zone comes after the world suffix: world 1 and zone 3 without world ids end in "_1_3".
std::string IdleTemplateGameManager::GetWorldZoneKey(std::string_view id, int world, int zone) const {
    return fmt::format("{}_{}", GetWorldKey(id, world), zone);
}

std::string IdleTemplateGameManager::GetUpgradeLevelKey(IdleUpgrade upgrade, int world, int zone) const {
    return GetWorldZoneKey(NameOf(upgrade), world, zone);
}

std::string IdleTemplateGameManager::GetOrnamentLevelKey(const std::string& id, int world) const {
    return GetWorldKey(id, world);
}

// Takes the zone before the world, unlike GetWorldZoneKey, and puts it into the id: zone 3 in
// world 1 ends in "ZoneUnlocked_3_1". Both are int, so swapped arguments would compile and address
// another zone.
std::string IdleTemplateGameManager::GetZoneUnlockedKey(int zone, int world) const {
    return GetWorldKey(fmt::format("IdleGameManager_ZoneUnlocked_{}", zone), world);
}

std::string IdleTemplateGameManager::GetZoneActivatedKey(int zone, int world) const {
    return GetWorldKey(fmt::format("IdleGameManager_ZoneActivated_{}", zone), world);
}

// Uses the world's number even when world ids are in use, so this flag belongs to a position in
// the list of worlds.
std::string IdleTemplateGameManager::GetWorldActivatedKey(int world) const {
    return fmt::format("IdleGameManager_WorldActivated_{}", world);
}

std::string IdleTemplateGameManager::GetHardCurrencyItemLevelKey(
    const MetaDataStorageIdleHardCurrencyItem& item) const {
    return "IdleGameManager_HardCurrencyItemLevel_" + item.id;
}

// ---- Incompatible data

void IdleTemplateGameManager::WipePreferences() {
    Current().GetStore().DeleteAll({BaseTemplateInitialiser::InitialiserLaunchedKey,
                                    BaseTemplateInitialiser::InitialiserFirstLaunchTimeKey,
                                    IdleTemplateInitialiser::TemplateInitialiserExperimentKey,
                                    IdleTemplateInitialiser::TemplateInitialiserForcedExperimentKey,
                                    TemplateAnalyticsManager::SessionCountKey,
                                    TemplateAnalyticsManager::FirstLaunchKey, StoredInstallKey});
    // The old object still caches values from before the deletion and would go on returning them.
    // Replacing it also ends all references to its StoredValue members, so none may be kept across
    // this call.
    m_progress = std::make_unique<StoredProgress>(*this);
}

}  // namespace Template
