/*
 * Ties the template's start to this game by naming its experiment variants and supplying its game
 * manager.
 */
#pragma once

#include "idle/start/IdleTemplateInitialiser.h"
#include "yard/template/ExperimentMode.h"

namespace Game {

class GameIdleTemplateInitialiser : public IdleTemplateInitialiser {
public:
    using ExperimentMode = Game::ExperimentMode;

protected:
    IdleTemplateGameManager* AcquireGameManager() override;

private:
    FIELDS(IdleTemplateInitialiser)
};

}  // namespace Game
