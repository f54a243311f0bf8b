/*
 * Each move reads an old key, writes the value under the current key and deletes the old one, so
 * later starts find nothing left to do. Balances are parsed from text and everything else is
 * copied as an integer. The first world is treated separately, because its old keys ended in the
 * world id instead of the usual suffix.
 */
#include "core/text/Locale.h"
#include "data/storage/SaveGameManager.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "engine/system/Store.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <fmt/format.h>

#include <cmath>

// Moves values that were stored by earlier versions to their current keys. This runs at every start, before
// anything reads them.
namespace Template {
namespace {

// An older version stored balances in the player's local number format.
double GetInvalidDouble(const std::string& key) {
    // A missing or unreadable text becomes 0, and so does an infinite or undefined number, which
    // would otherwise spoil every later sum.
    const double value =
        Locale::CultureInfo().ReadNumber(Current().GetStore().GetString(key, "0")).value_or(0.0);
    return std::isfinite(value) ? value : 0.0;
}

template <class Move>
void Patch(const std::string& oldKey, const std::string& key, Move move) {
    Store& store = Current().GetStore();
    // Equal keys must be skipped: the move would write the value onto itself and the deletion
    // would then lose it.
    if (oldKey == key || !store.HasKey(oldKey))
        return;
    // The value is written before the old key goes, so it is never absent from both.
    move();
    store.DeleteKey(oldKey);
}

void PatchInvalidDouble(const std::string& oldKey, const std::string& key) {
    Patch(oldKey, key, [&] { PreferenceStoreHelper::SetDouble(key, GetInvalidDouble(oldKey)); });
}

void PatchInteger(const std::string& oldKey, const std::string& key) {
    Patch(oldKey, key, [&] { Current().GetStore().SetInt(key, Current().GetStore().GetInt(oldKey)); });
}

}  // namespace

void IdleTemplateGameManager::PatchPreferences() {
    // World 0 ends in its world id here, the later worlds in their key suffix.
    const auto oldSuffix = [&](int world) { return world > 0 ? GetKeySuffix(world) : GetWorldId(world); };
    const auto oldWorldKey = [&](const std::string& id, int world) {
        return GameManagerKey() + "_" + id + oldSuffix(world);
    };

    PatchInvalidDouble("IdleGameManager_SoftCurrency" + oldSuffix(0), GetCurrencyKey(0));
    PatchInvalidDouble("IdleGameManager_DeferredSoftCurrency" + oldSuffix(0), GetDeferredCurrencyKey(0));
    PatchInvalidDouble("IdleGameManager_BankSoftCurrency" + oldSuffix(0), GetBankCurrencyKey(0));

    for (int zone = 0; zone < ZoneCount(); ++zone)
        PatchInteger(oldWorldKey(fmt::format("IdleGameManager_ZoneUnlocked_{}", zone), 0),
                     GetZoneUnlockedKey(zone, 0));
    for (const OrnamentTuple& ornament : OrnamentList())
        PatchInteger(oldWorldKey(ornament.id, 0), GetWorldKey(ornament.id, 0));

    // The old keys contain the name of the enumeration entry, so renaming an entry would cut off
    // levels that haven't been moved yet.
    for (const Enumeration::Entry& entry : NamesOf<IdleUpgrade>().Entries()) {
        const auto upgrade = static_cast<IdleUpgrade>(entry.value);
        const auto patchLevel = [&](int world, int zone) {
            // Zone 0 had no zone part in its old key; zone 2, for example, ended in "_2".
            const std::string oldZone = zone > 0 ? fmt::format("_{}", zone) : "";
            PatchInteger(oldWorldKey(std::string(entry.name), world) + oldZone,
                         GetUpgradeLevelKey(upgrade, world, zone));
        };
        patchLevel(0, 0);
        // World 0 and zone 0 are done above in every mode. The mode then decides whether further
        // worlds or further zones follow, but never both combined.
        for (int world = 1; PreferencesPatchMode() == PatchMode::World && world < WorldCount(); ++world)
            patchLevel(world, 0);
        for (int zone = 1; PreferencesPatchMode() == PatchMode::Zone && zone < ZoneCount(); ++zone)
            patchLevel(0, zone);
    }

    // For world 0 this writes to the same current keys as the balances above. If both old keys
    // exist, the value moved here is the one that stays.
    for (int world = 0; world < WorldCount(); ++world) {
        const std::string suffix = GetKeySuffix(world);
        PatchInvalidDouble("IdleGameManager_Currency" + suffix, GetCurrencyKey(world));
        PatchInvalidDouble("IdleGameManager_DeferredCurrency" + suffix, GetDeferredCurrencyKey(world));
        PatchInvalidDouble("IdleGameManager_BankCurrency" + suffix, GetBankCurrencyKey(world));
    }
    GetSaveGameManager()->Save();
}

}  // namespace Template
