#pragma once

#include "idle/experiments/StandaloneExperimentManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

namespace Template {

class StandaloneTemplateGameManager;

// Starts a game of the template that has no idle economy.
class StandaloneTemplateInitialiser : public BaseTemplateInitialiser {
public:
    StandaloneTemplateGameManager* GetGameManager() const;
    BaseTemplateExperimentManager* BaseExperimentManager() const override {
        return m_experimentManager.Get();
    }

    void OnInitialise() override;

private:
    FIELDS(BaseTemplateInitialiser)

    BackRef<StandaloneExperimentManager> m_experimentManager;
    BackRef<StandaloneTemplateGameManager> m_gameManager;
};

}  // namespace Template
