/*
 * Finds the scene initialiser and, through it, the save game manager, which is null when there is
 * no initialiser.
 */
#include "core/scenes/DebugManager.h"

#include "core/scenes/SceneInitialiser.h"

namespace Corvane {

SceneInitialiser* DebugManager::GetSceneInitialiser() const {
    return GetInitialiserAs<SceneInitialiser>();
}

SaveGameManager* DebugManager::GetSaveGameManager() const {
    SceneInitialiser* initialiser = GetSceneInitialiser();
    return initialiser ? initialiser->GetSaveGameManager() : nullptr;
}

}  // namespace Corvane
