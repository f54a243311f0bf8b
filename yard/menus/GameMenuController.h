#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Curve.h"
#include "engine/base/Event.h"
#include "engine/running/Routine.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Corvane {
class UiManager;
}

namespace Game {

class GameMenu;
class IdleGameManager;

// Manages the station menus: one at a time slides up from the bottom of the screen and down again. It belongs
// on the canvas of the menus, which is a root of the yard's scene. Input is blocked during the animation, and
// calls are ignored, except for closing the menu that is opening.
class GameMenuController : public EngineBehaviour {
public:
    struct MenuEntry {
        std::string key;  // "Crane"
        Ref<GameMenu> menuPrefab;
        RECORD(key, menuPrefab)
    };

    Event<GameMenu*> TransitionDoneAction;  // the menu that slid in; null when one was closed
    int currentMenuIndex = 0;               // the displayed station among those of its kind

    void Setup(IdleGameManager& gameManager);

    // Returns the open menu; null while another one is moving, for an unknown id, and for a menu that cannot
    // open because of a mistake, which is logged.
    GameMenu* OpenMenu(std::string_view menuId, int id = 0);
    void CloseMenu();
    void DestroyMenu(std::string_view menuId);  // not for the open one

    const Ref<GameMenu>& CurrentMenu() const { return currentMenu; }
    bool MenuOpen() const { return static_cast<bool>(currentMenu); }
    bool MenuFullyOpened() const { return MenuOpen() && !animating; }
    bool MenuFullyClosed() const { return !MenuOpen() && !animating; }

protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, root, cover, transitionDuration, slideInCurve, slideOutCurve, menuPrefabs)
    NEEDS(root, cover)

    GameMenu& Open(GameMenu& menu);
    GameMenu* GetMenu(std::string_view menuId);
    const GameMenu* GetMenuPrefab(std::string_view key) const;
    void Transition(GameMenu* slideIn, GameMenu* slideOut);
    Routine TransitionCoroutine(Ref<GameMenu> slideInMenu, Ref<GameMenu> slideOutMenu);
    void CancelPresses();
    void OnScreenResized();
    void Cover();

    Ref<RectTransform> root;  // the parent of all menus
    Ref<SceneObject> cover;   // covers all menus and blocks input during animations
    float transitionDuration = 0.3f;
    Curve slideInCurve, slideOutCurve;
    std::vector<MenuEntry> menuPrefabs;

    Ref<IdleGameManager> GameManager;
    BackRef<UiManager> m_uiManager;
    Ref<GameMenu> currentMenu;
    std::map<std::string, Ref<GameMenu>, std::less<>> menuInstances;
    bool animating = false;
    bool m_closesNext = false;  // a request to close arrived while the menu was opening
};

}  // namespace Game
