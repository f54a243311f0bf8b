#pragma once

#include "core/managers/Manager.h"

#include <string>
#include <string_view>

namespace Corvane {

class SaveGameManager;
class SceneInitialiser;

// Where a debug menu would be entered. This build has none: what the attributes say of a property is for the
// build that has one.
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
