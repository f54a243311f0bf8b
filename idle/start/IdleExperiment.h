#pragma once

#include "data/tables/MetaDataStorage.h"
#include "yard/template/ExperimentMode.h"

#include <optional>
#include <string>

namespace Template {

// A variant of the balancing data. A control has a name and no mode.
struct IdleExperiment {
    std::string modeString;                // the name of its mode
    Game::ExperimentMode legacyMode{};     // the same in older files
    bool repaired = false;                 // the older form has been taken over
    Ref<MetaDataStorage> metaDataStorage;  // null: the default data
    RECORD(modeString, legacyMode, repaired, metaDataStorage)

    bool Default = false;  // a control
    std::string Name;
    Game::ExperimentMode mode{};
    bool EnumValid = false;
    std::string hash;  // six characters that tell its mode in the version text; none for a control

    static IdleExperiment Control(std::string name);
    void Repair();  // when its file has been read

    std::optional<std::string> ModeName() const;
    std::optional<Game::ExperimentMode> Mode() const;
};

}  // namespace Template
