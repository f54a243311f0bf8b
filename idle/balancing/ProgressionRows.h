#pragma once

#include "idle/balancing/IdleModifier.h"
#include "idle/balancing/IdleUpgrade.h"
#include "idle/balancing/MetaDataStorageIdle.h"

#include <string>
#include <vector>

// What the player can reach or buy, apart from upgrades.
namespace Template {

// Each row is one player level.
class MetaDataStorageIdleLevelUp : public MetaDataStorageNodeIdle {
public:
    int xp = 0;
    double reward = 0.0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, xp, reward)
};

class MetaDataStorageIdleOrnament : public MetaDataStorageNodeIdle {
public:
    struct Upgrade {  // one level
        double cost = 0.0;
        double modifyMultiplier = 0.0;
        static void marks(Marks& on);
        RECORD(cost, modifyMultiplier)
    };

    std::string id;
    int unlockLevel = 0;
    int world = 0;
    IdleUpgrade modify = IdleUpgrade::InputRate;
    std::vector<Upgrade> upgradeList;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, id, unlockLevel, world, modify, upgradeList)
};

// A boost that is levelled up with hard currency. It has up to two targets, each an upgrade, a modifier, or a
// name that only the game knows. The table has one cell per target, and the row determines its kind.
class MetaDataStorageIdleHardCurrencyItem : public MetaDataStorageNodeIdle {
public:
    struct Level {
        double cost = 0.0;
        float multiplier = 0.0f;
        int offset = 0;
        static void marks(Marks& on);
        RECORD(cost, multiplier, offset)
    };

    std::string id;
    IdleUpgrade type1Upgrade = IdleUpgrade::InputRate;
    bool type1UpgradeHasValue = false;
    IdleModifier type1Modifier = IdleModifier::InputRateCost;
    bool type1ModifierHasValue = false;
    std::string type1Id;
    IdleUpgrade type2Upgrade = IdleUpgrade::InputRate;
    bool type2UpgradeHasValue = false;
    IdleModifier type2Modifier = IdleModifier::InputRateCost;
    bool type2ModifierHasValue = false;
    std::string type2Id;
    std::vector<Level> levelList;

    int GetMaximumUpgrades() const { return static_cast<int>(levelList.size()); }

    // Each returns whether the target is of that kind, and which one.
    bool GetType1Upgrade(IdleUpgrade& upgrade) const;
    bool GetType2Upgrade(IdleUpgrade& upgrade) const;
    bool GetType1Modifier(IdleModifier& modifier) const;
    bool GetType2Modifier(IdleModifier& modifier) const;
    bool GetType1Identifier(std::string& identifier) const;
    bool GetType2Identifier(std::string& identifier) const;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, id, type1Upgrade, type1UpgradeHasValue, type1Modifier,
           type1ModifierHasValue, type1Id, type2Upgrade, type2UpgradeHasValue, type2Modifier,
           type2ModifierHasValue, type2Id, levelList)
};

// A pack of hard currency in the store.
class MetaDataStorageIdleIap : public MetaDataStorageNodeIdle {
public:
    std::string id;
    double value = 0.0;
    std::string banner;
    Colour bannerColour1, bannerColour2;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, id, value, banner, bannerColour1, bannerColour2)
};

class MetaDataStorageIdleUnlocks : public MetaDataStorageNodeIdle {
public:
    enum class UnlocksType { World, Ornament };
    NESTED_ENUMERATION(UnlocksType, World, Ornament)

    UnlocksType type = UnlocksType::World;
    int lockout = 0;
    int levelInterval = 0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, type, lockout, levelInterval)
};

}  // namespace Template
