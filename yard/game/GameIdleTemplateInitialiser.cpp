#include "yard/game/GameIdleTemplateInitialiser.h"

#include "yard/game/IdleGameManager.h"

namespace Game {

IdleTemplateGameManager* GameIdleTemplateInitialiser::AcquireGameManager() {
    return &AcquireManager<IdleGameManager>();
}

}  // namespace Game
