#pragma once

#include "core/managers/Manager.h"

#include <string>
#include <string_view>

namespace Corvane {

class SaveGameManager;
class SceneInitialiser;

// The entry point for a debug menu. This build has none, so the attributes of debug properties have no
// effect.
class DebugManager : public Manager {
public:
    enum OptionFlag { None = 0, HideValue = 1, UseSubOption = 2, CloseWhenPressed = 4 };
    struct OptionAttribute {
        std::string_view Name;  // "Group/Entry"
        int Flags = None;
        std::string_view ToggleName = {};
        std::string_view DisplayFormat = {};
        int Order = 0;
    };
    struct RangeAttribute {
        float Minimum, Maximum;
    };
    struct EditFieldAttribute {
        std::string_view Title;
        int MaximumCharacters;
    };

    std::string Title;

    SceneInitialiser* GetSceneInitialiser() const;  // an error when the initialiser is not a SceneInitialiser
    SaveGameManager* GetSaveGameManager() const;
    void RegisterObject(Object*, const std::string& = "") {}
    void UnregisterObject(Object*) {}
    void CompleteReset() {}
    void Quit() {}

private:
    FIELDS(Manager)
};

}  // namespace Corvane
