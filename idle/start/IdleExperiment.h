#pragma once

#include "data/tables/MetaDataStorage.h"
#include "idle/experiments/ExperimentMode.h"

#include <optional>
#include <string>

namespace Template {

// A variant of the balancing data. A control group has a name but no mode.
struct IdleExperiment {
    std::string modeString;                // the name of its mode
    ExperimentMode legacyMode{};           // used instead of modeString in older files
    bool repaired = false;                 // legacyMode has been converted
    Ref<MetaDataStorage> metaDataStorage;  // null: the default data
    RECORD(modeString, legacyMode, repaired, metaDataStorage)

    bool Default = false;  // marks a control group
    std::string Name;
    ExperimentMode mode{};
    bool EnumValid = false;
    std::string hash;  // six characters that identify its mode in the version text; empty for a control group

    static IdleExperiment Control(std::string name);
    void Repair();  // call after loading

    std::optional<std::string> ModeName() const;
    std::optional<ExperimentMode> Mode() const;
};

}  // namespace Template
