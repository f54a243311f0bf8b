/*
 * Holds the authored settings that decide which experiments exist, how likely each one is, and
 * which mode is forced or used for testing. Each experiment is repaired after loading, so its
 * validity and hash are known before the initialiser filters the list.
 */
#pragma once

#include "core/EngineAssetObject.h"
#include "idle/start/IdleExperiment.h"

#include <optional>
#include <vector>

namespace Template {

// The list of experiments, and who takes part in them.
class IdleTemplateInitialiserData : public EngineAssetObject {
public:
    enum class OperationMode { AndroidOnly, IosOnly, Both };
    NESTED_ENUMERATION(OperationMode, AndroidOnly, IosOnly, Both)

    OperationMode operationMode = OperationMode::AndroidOnly;  // desktops count as Android
    Ref<MetaDataStorage> defaultMetaData;
    bool forceExperimentOnNewPlayers = false;
    ExperimentMode modeToForce{};
    // The second control group gets this share too, although it is not in the list below.
    int individualPercentage = 5;  // for each experiment except the first
    std::vector<IdleExperiment> experimentList;
    bool useDebugExperiment = false;
    ExperimentMode debugExperimentMode{};

    // The flag decides, because modeToForce holds some mode even when nothing is forced.
    std::optional<ExperimentMode> ForcedExperimentMode() const {
        return forceExperimentOnNewPlayers ? std::optional(modeToForce) : std::nullopt;
    }
    std::optional<ExperimentMode> DebugExperimentMode() const {
        return useDebugExperiment ? std::optional(debugExperimentMode) : std::nullopt;
    }

protected:
    void AfterLoading() override {
        for (IdleExperiment& experiment : experimentList)
            experiment.Repair();
    }

private:
    FIELDS(EngineAssetObject, operationMode, defaultMetaData, forceExperimentOnNewPlayers, modeToForce,
           individualPercentage, experimentList, useDebugExperiment, debugExperimentMode)
};

}  // namespace Template
