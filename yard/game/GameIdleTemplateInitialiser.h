/*
 * Fits the template's start-up to the yard by overriding two of its steps: acquiring the manager
 * and completing the loading.
 */
#pragma once

#include "idle/experiments/ExperimentMode.h"
#include "idle/start/IdleTemplateInitialiser.h"

namespace Game {

class GameIdleTemplateInitialiser : public IdleTemplateInitialiser {
public:
    using ExperimentMode = Template::ExperimentMode;

protected:
    IdleTemplateGameManager* AcquireGameManager() override;
    void OnLoadingComplete() override;

private:
    FIELDS(IdleTemplateInitialiser)
};

}  // namespace Game
