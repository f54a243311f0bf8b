#pragma once

#include "core/scenes/DebugManager.h"
#include "data/storage/SaveGameManager.h"
#include "engine/base/Event.h"
#include "idle/saves/SavedGame.h"

#include <exception>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Corvane {
class ExecutionManager;
class SceneInitialiser;
}  // namespace Corvane

namespace Template {

class BaseTemplateInitialiser;

// The game's save store. A save that arrives from outside is passed to the registered action, which can
// replace the local one or reject it. For support, all stored values can be exported as text.
class TemplateSaveGameManager : public SaveGameManager {
public:
    using Game = SavedGame;

    static constexpr std::string_view ContentsKey = "TemplateSaveGameManager_Contents";
    static constexpr std::string_view ExportHeader = "---DiagnosticStart---";
    static constexpr std::string_view ExportFooter = "---DiagnosticEnd---";

    SceneInitialiser* GetSceneInitialiser() const;  // an error when it is of another class
    BaseTemplateInitialiser* TemplateInitialiser() const;
    DebugManager* GetDebugManager() const;
    ExecutionManager* GetExecutionManager() const;

    using GameLoaded = std::function<void(const Game&)>;
    // Called immediately if a saved game has already arrived.
    void RegisterGameLoadedAction(GameLoaded action);
    void LoadedSaveGame(Game game);
    void LoadedSaveGameComplete() {}
    void ReplaceGame(const Game& game);  // restarts the game; the values are not modified
    void RejectGame(const Game& game);

    // For a debug menu: an empty game arrives.
    static constexpr DebugManager::OptionAttribute DebugFakeLoadOption{
        "Save Game/Fake Load", DebugManager::HideValue | DebugManager::CloseWhenPressed};
    void SetDebugFakeLoad(bool) { LoadedSaveGame(Game()); }

    static std::string Export(const std::exception_ptr& exception);
    static std::string Export(const Game::Values& dictionary, const std::string& comment);

    void OnDeactivate() override;

private:
    FIELDS(SaveGameManager)

    std::optional<Game> loadedGame;
    std::optional<Game> currentGame;
    Event<const Game&> gameLoadedAction;
};

}  // namespace Template
