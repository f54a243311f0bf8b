#pragma once

#include "core/scenes/DebugManager.h"
#include "idle/start/BaseTemplateInitialiser.h"
#include "idle/start/IdleTemplateInitialiserData.h"
#include "monetisation/adverts/AdType.h"

#include <string_view>
#include <vector>

namespace Template {

class IdleTemplateCorvaneIoManager;
class IdleTemplateExperimentManager;
class IdleTemplateGameManager;

// Starts an idle game. Each player is assigned to an experiment at the first start, which permanently
// determines the balancing data.
class IdleTemplateInitialiser : public BaseTemplateInitialiser {
public:
    using Experiment = IdleExperiment;

    static constexpr std::string_view TemplateInitialiserExperimentKey = "TemplateInitialiser_Experiment";
    static constexpr std::string_view TemplateInitialiserForcedExperimentKey =
        "TemplateInitialiser_ForcedExperiment";
    static constexpr std::string_view TemplateInitialiserDebugExperimentKey =
        "TemplateInitialiser_DebugExperiment";

    // Control groups first; disabled experiments are left out.
    const std::vector<Experiment>& ExperimentList();
    const std::vector<Experiment>& ConfiguredExperiments() const { return embeddedData->experimentList; }
    const Experiment& DefaultExperiment() { return ExperimentList().front(); }
    // The player's experiment. Assigns one if necessary.
    const Experiment& CurrentExperiment();
    const Experiment& SelectExperiment();  // a weighted random choice
    const Experiment* ForcedExperiment();  // for new players; null when there is none

    int ExperimentPercentage() const { return embeddedData->individualPercentage; }
    IdleTemplateInitialiserData::OperationMode ExperimentOperationMode() const {
        return embeddedData->operationMode;
    }

    // A mode chosen by a tester. It does not change the player's assigned experiment.
    static constexpr DebugManager::OptionAttribute DebugExperimentOption{
        "Idle Template/Experiment", DebugManager::UseSubOption | DebugManager::CloseWhenPressed};
    ExperimentMode DebugExperiment() const;  // -1: none
    void SetDebugExperiment(ExperimentMode mode);
    static constexpr DebugManager::OptionAttribute ClearDebugExperimentOption{
        "Idle Template/Clear Experiment", DebugManager::HideValue | DebugManager::CloseWhenPressed};
    void ClearDebugExperiment();
    // If none is set, that of the author or else of the default experiment.
    std::string DebugExperimentName();

    // This session's copy of the balancing data.
    MetaDataStorage* GetMetaDataStorage() const { return m_metaDataStorage.Get(); }

    IdleTemplateExperimentManager* ExperimentManager() const;
    BaseTemplateExperimentManager* BaseExperimentManager() const override;
    IdleTemplateGameManager* GetGameManager() const;
    BaseTemplateGameManager* BaseGameManager() const override;
    IdleTemplateCorvaneIoManager* GetIoManager() const;

    void CheckSegment();  // reports the segment when it has changed

    void OnInitialise() override;
    void OnShutdown() override;
    void OnPause(bool paused) override;

protected:
    std::string VersionText() const override;  // includes the experiment
    virtual void OnAdvertComplete(AdType type);
    virtual IdleTemplateGameManager* AcquireGameManager() { return nullptr; }  // provided by the game

private:
    FIELDS(BaseTemplateInitialiser, embeddedData)

    const Experiment& ExperimentNamed(std::string_view modeName);
    Ref<MetaDataStorage> CopyOfBalancing(const Experiment& experiment);

    Ref<IdleTemplateInitialiserData> embeddedData;
    std::vector<Experiment> experimentList;
    Ref<MetaDataStorage> m_metaDataStorage;
    BackRef<IdleTemplateExperimentManager> m_experimentManager;
    BackRef<IdleTemplateGameManager> m_gameManager;
    BackRef<IdleTemplateCorvaneIoManager> m_ioManager;
    std::string previousSegment;
};

}  // namespace Template
