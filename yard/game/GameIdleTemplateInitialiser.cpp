/*
 * Makes IdleGameManager the manager that the template's start-up works with, and throws an error
 * naming the object and its scene when no asset scene is set, before the base class completes
 * loading.
 */
#include "yard/game/GameIdleTemplateInitialiser.h"

#include "yard/game/IdleGameManager.h"

#include <fmt/format.h>

namespace Game {

IdleTemplateGameManager* GameIdleTemplateInitialiser::AcquireGameManager() {
    return &AcquireManager<IdleGameManager>();
}

void GameIdleTemplateInitialiser::OnLoadingComplete() {
    if (!GetAssetScene())
        throw InvalidOperation(
            fmt::format("The GameIdleTemplateInitialiser of \"{}\" in the scene \"{}\" has no assetSceneName",
                        GetSceneObject().Path(), GetScene().Name()));
    IdleTemplateInitialiser::OnLoadingComplete();
}

}  // namespace Game
