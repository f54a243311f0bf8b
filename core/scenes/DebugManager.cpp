#include "core/scenes/DebugManager.h"

#include "core/scenes/SceneInitialiser.h"

namespace Corvane {

SceneInitialiser* DebugManager::GetSceneInitialiser() const {
    Initialiser* initialiser = GetInitialiser();
    auto* ofScene = dynamic_cast<SceneInitialiser*>(initialiser);
    if (initialiser && !ofScene)
        throw InvalidCast("The debug manager's initialiser is no scene initialiser");
    return ofScene;
}

SaveGameManager* DebugManager::GetSaveGameManager() const {
    SceneInitialiser* initialiser = GetSceneInitialiser();
    return initialiser ? initialiser->GetSaveGameManager() : nullptr;
}

}  // namespace Corvane
