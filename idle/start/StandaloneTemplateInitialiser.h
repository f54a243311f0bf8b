/*
 * Offers each of its two managers twice, once with its own type and once as the base type that the
 * base initialiser works with. Both references are empty until OnInitialise has run.
 */
#pragma once

#include "idle/experiments/StandaloneExperimentManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

namespace Template {

// Only declared here, so the getter that converts it to its base class has to be defined in the
// source file.
class StandaloneTemplateGameManager;

// Starts a game without the idle economy.
class StandaloneTemplateInitialiser : public BaseTemplateInitialiser {
public:
    StandaloneTemplateGameManager* GetGameManager() const;
    BaseTemplateGameManager* BaseGameManager() const override;
    StandaloneExperimentManager* ExperimentManager() const { return m_experimentManager.Get(); }
    BaseTemplateExperimentManager* BaseExperimentManager() const override { return ExperimentManager(); }

    void OnInitialise() override;

private:
    FIELDS(BaseTemplateInitialiser)

    BackRef<StandaloneExperimentManager> m_experimentManager;
    BackRef<StandaloneTemplateGameManager> m_gameManager;
};

}  // namespace Template
