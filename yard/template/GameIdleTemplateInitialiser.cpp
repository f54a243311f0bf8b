/*
 * Acquires this game's own managers for experiments, store and play when the template starts; only
 * the experiment manager gets an explicit Initialise call here, directly after it is acquired.
 */
#include "yard/template/GameIdleTemplateInitialiser.h"

#include "yard/game/IdleGameManager.h"
#include "yard/template/GameExperimentManager.h"
#include "yard/template/GameStoreManager.h"

namespace Game {

void GameIdleTemplateInitialiser::AcquireGameExperimentManager() {
    AcquireManager<GameExperimentManager>().Initialise();
}

void GameIdleTemplateInitialiser::AcquireGameStoreManager() {
    AcquireManager<GameStoreManager>();
}

IdleTemplateGameManager* GameIdleTemplateInitialiser::AcquireGameManager() {
    return &AcquireManager<IdleGameManager>();
}

}  // namespace Game
