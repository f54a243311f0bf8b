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

// Shows the menus of the stations, one at a time: they slide up from the lower edge of the screen and back
// down. It stands on the canvas of the menus, a root of the yard's scene. While a menu slides, nothing can be
// pressed; what code asks for meanwhile is ignored, except that a menu which is told to close still does.
class GameMenuController : public EngineBehaviour {
public:
    struct MenuEntry {
        std::string key;  // "Crane"
        Ref<GameMenu> menuPrefab;
        RECORD(key, menuPrefab)
    };

    Event<GameMenu*> TransitionDoneAction;  // with the menu that slid in; null: one was closed
    int currentMenuIndex = 0;               // which station of its kind the menu shows

    void Setup(IdleGameManager& gameManager);

    // The menu that is open now; null while another one slides, and for an unknown menu.
    GameMenu* OpenMenu(std::string_view menuId, int id = 0);
    void CloseMenu();
    void DestroyMenu(std::string_view menuId);  // not the open one

    const Ref<GameMenu>& CurrentMenu() const { return currentMenu; }
    bool MenuOpen() const { return static_cast<bool>(currentMenu); }
    bool MenuFullyOpened() const { return MenuOpen() && !animating; }
    bool MenuFullyClosed() const { return !MenuOpen() && !animating; }

protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, root, cover, transitionDuration, slideInCurve, slideOutCurve, menuPrefabs)

    GameMenu* GetMenu(std::string_view menuId);
    const GameMenu* GetMenuPrefab(std::string_view key) const;
    void Transition(GameMenu* slideIn, GameMenu* slideOut);
    Routine TransitionCoroutine(Ref<GameMenu> slideInMenu, Ref<GameMenu> slideOutMenu);
    void CancelPresses();
    void Cover();

    Ref<RectTransform> root;  // above every menu
    Ref<SceneObject> cover;   // over all menus: takes every press while none may reach them
    float transitionDuration = 0.3f;
    Curve slideInCurve, slideOutCurve;
    std::vector<MenuEntry> menuPrefabs;

    Ref<IdleGameManager> GameManager;
    BackRef<UiManager> m_uiManager;
    Ref<GameMenu> currentMenu;
    std::map<std::string, Ref<GameMenu>, std::less<>> menuInstances;
    bool animating = false;
    bool m_closesNext = false;  // it was told to while a menu slid in
};

}  // namespace Game
