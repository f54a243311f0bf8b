#pragma once

#include "idle/experiments/ExperimentMode.h"
#include "idle/start/IdleTemplateInitialiser.h"

namespace Game {

class GameIdleTemplateInitialiser : public IdleTemplateInitialiser {
public:
    using ExperimentMode = Template::ExperimentMode;

protected:
    IdleTemplateGameManager* AcquireGameManager() override;

private:
    FIELDS(IdleTemplateInitialiser)
};

}  // namespace Game
