/*
 * Ties levels, ornaments, hard-currency items, packs and unlock offers to their sheets, and names
 * their rows. Ornaments and hard-currency items also have nested rows, picked by a condition on
 * the parent's columns. A hard-currency item has two type slots, each of which can hold an
 * upgrade, a modifier or a plain id. Callers find out which by trying the getters and checking
 * what they return.
 */
#include "idle/balancing/ProgressionRows.h"

#include "engine/classes/Value.h"

#include <fmt/format.h>

namespace Template {

// ---- Levels

std::string MetaDataStorageIdleLevelUp::GetDisplayName(int index, const DataStorageNodeList&) const {
    // The index counts from zero and the shown level from one, so index 0 reads "Lv 1". The dollar
    // sign is plain text in the format, not the world's currency.
    return fmt::format("Lv {} @ XP {} ${}", index + 1, xp, Value(reward).Text());
}

void MetaDataStorageIdleLevelUp::marks(Marks& on) {
    on.Sheet("Level Up");
    on("xp").Column("XP");
    on("reward").Column("Reward");
}

// ---- Ornaments

std::string MetaDataStorageIdleOrnament::GetDisplayName(int, const DataStorageNodeList&) const {
    // The world is stored counting from zero: 0 is shown as "world 1".
    return fmt::format("{} on world {}", id, world + 1);
}

void MetaDataStorageIdleOrnament::marks(Marks& on) {
    on.Sheet("Ornaments");
    on("id").Column("ID");
    on("unlockLevel").Column("Unlock Level");
    on("world").Column("World");
    on("modify").Column("Modify");
}

void MetaDataStorageIdleOrnament::Upgrade::marks(Marks& on) {
    // Both conditions are needed, because an ornament id can be repeated in another world with its
    // own upgrades. The world is compared as a number and so has no quotes.
    on.SheetRows("Ornament Upgrades", "where [>Upgrade ID<] = '{ID}' and [>Upgrade World<] = {World}");
    on("cost").Column("Cost");
    on("modifyMultiplier").Column("Modify Multiplier");
}

// ---- Hard-currency items

std::string MetaDataStorageIdleHardCurrencyItem::GetDisplayName(int index, const DataStorageNodeList&) const {
    // Unlike the level-up rows, this shows the index without adding one.
    return "Level " + std::to_string(index);
}

void MetaDataStorageIdleHardCurrencyItem::marks(Marks& on) {
    on.Sheet("HC Upgrade IDs");
    on("id").Column("ID");
    // Three fields read the same column, since one cell may name an upgrade, a modifier or
    // something else. All are optional because a text that fits one of the enumerations does not
    // fit the other.
    for (const char* field : {"type1Upgrade", "type1Modifier", "type1Id"})
        on(field).Column("Type 1").Optional();
    for (const char* field : {"type2Upgrade", "type2Modifier", "type2Id"})
        on(field).Column("Type 2").Optional();
}

void MetaDataStorageIdleHardCurrencyItem::Level::marks(Marks& on) {
    // The levels of an item are the rows with its ID.
    on.SheetRows("HC Upgrade Values", "where [>ID<] = '{ID}'");
    on("cost").Column("Cost");
    on("multiplier").Column("Multiplier");
    on("offset").Column("Offset");
}

namespace {

// Writes the result in both cases, so the caller's variable never keeps an old value. Without a
// value it gets Kind{}, the first enumerator, which looks like a real choice; only the return
// value tells them apart.
template <class Kind>
bool Give(Kind value, bool hasValue, Kind& result) {
    result = hasValue ? value : Kind{};
    return hasValue;
}

}  // namespace

// If the slot holds Product, this gives true and Product, while GetType1Modifier gives false and
// InputRateCost.
bool MetaDataStorageIdleHardCurrencyItem::GetType1Upgrade(IdleUpgrade& upgrade) const {
    return Give(type1Upgrade, type1UpgradeHasValue, upgrade);
}

bool MetaDataStorageIdleHardCurrencyItem::GetType2Upgrade(IdleUpgrade& upgrade) const {
    return Give(type2Upgrade, type2UpgradeHasValue, upgrade);
}

bool MetaDataStorageIdleHardCurrencyItem::GetType1Modifier(IdleModifier& modifier) const {
    return Give(type1Modifier, type1ModifierHasValue, modifier);
}

bool MetaDataStorageIdleHardCurrencyItem::GetType2Modifier(IdleModifier& modifier) const {
    return Give(type2Modifier, type2ModifierHasValue, modifier);
}

// True means that the slot is neither an upgrade nor a modifier. The text is copied even when the
// result is false, so check the result first. An empty slot also gives true, with whatever type1Id
// holds, so an empty text needs its own check.
bool MetaDataStorageIdleHardCurrencyItem::GetType1Identifier(std::string& identifier) const {
    identifier = type1Id;
    return !type1UpgradeHasValue && !type1ModifierHasValue;
}

// Follows the same rule for the second slot, independently of the first.
bool MetaDataStorageIdleHardCurrencyItem::GetType2Identifier(std::string& identifier) const {
    identifier = type2Id;
    return !type2UpgradeHasValue && !type2ModifierHasValue;
}

// ---- Packs and unlock offers

std::string MetaDataStorageIdleIap::GetDisplayName(int, const DataStorageNodeList&) const {
    return id;
}

void MetaDataStorageIdleIap::marks(Marks& on) {
    on.Sheet("IAPs");
    on("id").Column("ID");
    on("value").Column("Value");
    on("banner").Column("Banner");
    on("bannerColour1").Column("Banner Colour 1");
    on("bannerColour2").Column("Banner Colour 2");
}

// Named by its type alone, so rows of the same type look alike in a list.
std::string MetaDataStorageIdleUnlocks::GetDisplayName(int, const DataStorageNodeList&) const {
    return NameOf(type);
}

void MetaDataStorageIdleUnlocks::marks(Marks& on) {
    on.Sheet("Unlocks");
    on("type").Column("Type");
    on("lockout").Column("Lockout");
    on("levelInterval").Column("Level Interval");
}

}  // namespace Template
