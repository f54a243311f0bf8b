#pragma once

#include "core/scenes/DebugManager.h"
#include "idle/start/BaseTemplateInitialiser.h"
#include "idle/start/IdleTemplateInitialiserData.h"
#include "monetisation/adverts/AdType.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Template {

class IdleTemplateCorvaneIoManager;
class IdleTemplateExperimentManager;
class IdleTemplateGameManager;

// Starts an idle game. Each player belongs to one experiment, drawn at his first start: it decides which
// balancing data the economy reads for good.
class IdleTemplateInitialiser : public BaseTemplateInitialiser {
public:
    using Experiment = IdleExperiment;

    static constexpr std::string_view TemplateInitialiserExperimentKey = "TemplateInitialiser_Experiment";
    static constexpr std::string_view TemplateInitialiserForcedExperimentKey =
        "TemplateInitialiser_ForcedExperiment";
    static constexpr std::string_view TemplateInitialiserDebugExperimentKey =
        "TemplateInitialiser_DebugExperiment";

    const std::vector<Experiment>& ExperimentList();  // the controls first; without those that are withdrawn
    const std::vector<Experiment>& ConfiguredExperiments() const { return embeddedData->experimentList; }
    const Experiment& DefaultExperiment() { return ExperimentList().front(); }
    // The player's own. Draws it when he has none yet.
    const Experiment& CurrentExperiment();
    const Experiment& SelectExperiment();  // one weighted draw
    const Experiment* ForcedExperiment();  // on new players; null when there is none

    int ExperimentPercentage() const { return embeddedData->individualPercentage; }
    IdleTemplateInitialiserData::OperationMode ExperimentOperationMode() const {
        return embeddedData->operationMode;
    }

    // A mode that a tester notes down. The player stays in the experiment that he has.
    static constexpr DebugManager::OptionAttribute DebugExperimentOption{
        "Idle Template/Experiment", DebugManager::UseSubOption | DebugManager::CloseWhenPressed};
    Game::ExperimentMode DebugExperiment() const;  // -1: none
    void SetDebugExperiment(Game::ExperimentMode mode);
    static constexpr DebugManager::OptionAttribute ClearDebugExperimentOption{
        "Idle Template/Clear Experiment", DebugManager::HideValue | DebugManager::CloseWhenPressed};
    void ClearDebugExperiment();
    std::string DebugExperimentName();  // without one the author's, else the default experiment's

    // The session's own copy of the balancing data.
    MetaDataStorage* GetMetaDataStorage() const { return m_metaDataStorage.Get(); }

    IdleTemplateExperimentManager* ExperimentManager() const;
    BaseTemplateExperimentManager* BaseExperimentManager() const override;
    IdleTemplateGameManager* GetGameManager() const;
    BaseTemplateGameManager* BaseGameManager() const override;
    IdleTemplateCorvaneIoManager* GetIoManager() const;

    void CheckSegment();  // reports it when it has changed

    void OnInitialise() override;
    void OnShutdown() override;
    void OnPause(bool paused) override;

protected:
    std::string VersionText() const override;  // tells the experiment as well
    virtual void OnAdvertComplete(AdType type);
    virtual IdleTemplateGameManager* AcquireGameManager() { return nullptr; }  // the game's own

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
