#pragma once

#include "idle/start/IdleTemplateInitialiser.h"
#include "yard/template/ExperimentMode.h"

namespace Game {

// Starts the scrap yard.
class GameIdleTemplateInitialiser : public IdleTemplateInitialiser {
public:
    using ExperimentMode = Game::ExperimentMode;

protected:
    IdleTemplateGameManager* AcquireGameManager() override;

private:
    FIELDS(IdleTemplateInitialiser)
};

}  // namespace Game
