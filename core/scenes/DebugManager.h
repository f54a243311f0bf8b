#pragma once

#include "core/managers/Manager.h"

#include <string>

namespace Corvane {

class SaveGameManager;
class SceneInitialiser;

// Where a debug menu would be entered. This build has none.
class DebugManager : public Manager {
public:
    std::string Title;

    SceneInitialiser* GetSceneInitialiser() const;  // an error when the initialiser is of another kind
    SaveGameManager* GetSaveGameManager() const;
    void RegisterObject(Object*, const std::string& = "") {}
    void UnregisterObject(Object*) {}
    void CompleteReset() {}
    void Quit() {}

private:
    FIELDS(Manager)
};

}  // namespace Corvane
