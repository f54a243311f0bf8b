#pragma once

#include "core/Namespaces.h"
#include "idle/balancing/IdleModifier.h"
#include "idle/balancing/IdleUpgrade.h"

#include <array>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine {
class Classes;
}

namespace Corvane {
class DataStorage;
}

namespace Template {

class MetaDataStorageIdleModifier;

// What the economy knows about each upgrade: the levels, which it reads from the balancing data, and what
// changes their prices and rates. An upgrade has one line, in the source file.
class UpgradeTable {
public:
    struct Level {
        double cost = 0.0;
        double display = 0.0;
        std::string displayName;
        std::optional<double> rate = {};
        std::optional<int> capacity = {};
        double productValue = 0.0;
    };

    struct Line {
        using Factor = double MetaDataStorageIdleModifier::*;

        IdleUpgrade upgrade;
        void (*registerRows)(Classes& classes);
        const std::string& (*sheet)();
        std::vector<Level> (*readLevels)(const DataStorage& balancing);
        // The columns in which worlds and zones multiply it. nullptr: they leave it as it is; nullopt: it has
        // no price or rate that could be multiplied.
        std::optional<Factor> cost, rate;
        std::optional<IdleModifier> itemCost;  // with which items change its price
    };
    static std::span<const Line> Lines();
    static const Line& LineOf(IdleUpgrade upgrade);

    void Read(const DataStorage& balancing);
    int CountLevels(IdleUpgrade upgrade) const;
    const Level* Find(IdleUpgrade upgrade, int level) const;  // null when there is none
    const Level& Get(IdleUpgrade upgrade, int level) const;   // an error when there is none

private:
    std::array<std::vector<Level>, CountOf<IdleUpgrade>()> m_levels;
};

}  // namespace Template
