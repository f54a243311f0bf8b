/*
 * Opens station menus by id and slides them in and out. OpenMenu finds the menu or creates it from
 * its prefab, Open activates it and starts the transition, and CloseMenu starts one in which
 * nothing slides in. currentMenu is replaced right after a transition starts, while animating
 * stays set until the slide ends, so a menu counts as fully open or closed only when both agree.
 * Setup has to run first, because opening and closing use GameManager.
 */
#include "yard/menus/GameMenuController.h"

#include "engine/base/Nearest.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/Objects.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "idle/start/BaseTemplateInitialiser.h"
#include "yard/game/IdleGameManager.h"
#include "yard/menus/GameMenu.h"

#include <fmt/format.h>
#include <glm/common.hpp>

namespace Game {

void GameMenuController::Setup(IdleGameManager& gameManager) {
    GameManager = gameManager;
    m_uiManager = gameManager.TemplateInitialiser()->GetUiManager();
    gameManager.ButtonRepeatMustAbort.Add(this, &GameMenuController::CancelPresses);
    Current().GetScreen().Resized.Add(this, &GameMenuController::OnScreenResized);
}

GameMenu* GameMenuController::OpenMenu(std::string_view menuId, int id) {
    if (animating)
        return nullptr;
    // The index changes before the menu opens, so that code run by Setup, OnMenuEnabled or
    // UpdateMenu already sees the new station. If 2 was displayed and opening with id 5 fails, 2
    // is put back below.
    const int before = std::exchange(currentMenuIndex, id);
    try {
        if (GameMenu* const menu = GetMenu(menuId))
            return &Open(*menu);
    } catch (...) {
        ReportCaught(this);
        // Drops a menu whose creation or opening threw, so that the next attempt makes a new copy.
        // If the refresh of the displayed menu threw, DestroyMenu leaves it in place.
        DestroyMenu(menuId);
    }
    currentMenuIndex = before;
    return nullptr;
}

GameMenu& GameMenuController::Open(GameMenu& menu) {
    // The displayed menu needs no slide when it is asked for another station: currentMenuIndex has
    // already changed, so a refresh is enough.
    if (currentMenu == &menu) {
        menu.UpdateMenu();
        return menu;
    }
    menu.GetSceneObject().SetActive(true);
    menu.OnMenuEnabled();
    // This comes before currentMenu is replaced, because the old menu has to slide out and is the
    // one whose presses Transition cancels.
    Transition(&menu, currentMenu.Get());
    currentMenu = menu;
    GameManager->showingStationMenu = true;
    return menu;
}

// Menus are created when first opened, and kept.
GameMenu* GameMenuController::GetMenu(std::string_view menuId) {
    if (const auto found = menuInstances.find(menuId); found != menuInstances.end())
        return found->second.Get();
    const GameMenu* const prefab = GetMenuPrefab(menuId);
    if (!prefab)
        return nullptr;
    GameMenu& menu = Copy(*prefab, &root->GetSceneObject());
    // Registered before Setup, so that DestroyMenu can find the copy if Setup throws.
    menuInstances.emplace(menuId, menu);
    RectTransform& rect = RectOf(menu);
    rect.SetLocalScale(Vector3(1.0f));
    rect.SetOffsets(Vector2(0.0f), Vector2(0.0f));
    menu.Setup(*GameManager);
    return &menu;
}

const GameMenu* GameMenuController::GetMenuPrefab(std::string_view key) const {
    std::vector<std::string_view> known;
    for (const MenuEntry& entry : menuPrefabs) {
        if (!entry.menuPrefab)
            continue;
        if (entry.key == key)
            return entry.menuPrefab.Get();
        known.push_back(entry.key);
    }
    Current().Warn(fmt::format("There is no menu \"{}\"{}", key, DidYouMean(key, known)), this);
    return nullptr;
}

void GameMenuController::CloseMenu() {
    if (animating) {
        // While a menu is opening, the request is kept for the end of the slide. While one is
        // closing, currentMenu is already null and the request is dropped.
        m_closesNext = MenuOpen();
        return;
    }
    Transition(nullptr, currentMenu.Get());
    currentMenu = nullptr;
    GameManager->showingStationMenu = false;
}

void GameMenuController::DestroyMenu(std::string_view menuId) {
    const auto found = menuInstances.find(menuId);
    if (found == menuInstances.end() || found->second == currentMenu)
        return;
    found->second->Shutdown();
    found->second->GetSceneObject().SetActive(false);  // it would still be drawn in this frame
    Destroy(&found->second->GetSceneObject());
    menuInstances.erase(found);
}

// The sheet may now cover the station.
void GameMenuController::OnScreenResized() {
    if (currentMenu)
        currentMenu->LookAtStation(0.3f);
}

// ---- Sliding

void GameMenuController::Transition(GameMenu* slideIn, GameMenu* slideOut) {
    CancelPresses();
    StartRoutine(TransitionCoroutine(slideIn, slideOut));
}

Routine GameMenuController::TransitionCoroutine(Ref<GameMenu> slideInMenu, Ref<GameMenu> slideOutMenu) {
    // One full height under the resting position of 0: -1920 for a rectangle 1920 units high.
    const float below = -RectOf(*this).Size().y;
    const auto place = [](const Ref<GameMenu>& menu, float y) {
        if (!menu)
            return;
        RectTransform& rect = RectOf(*menu);
        rect.SetAnchoredPosition({rect.AnchoredPosition().x, y});
    };
    animating = true;
    Cover();
    // Unscaled time keeps the slide at the same speed when game time is slowed or paused. After
    // 0.15 of 0.3 seconds, share is 0.5; a duration of zero gives 1 instead of a division by zero.
    for (float time = 0.0f; time <= transitionDuration; time += Current().GetClock().UnscaledDeltaTime()) {
        const float share = transitionDuration > 0.0f ? time / transitionDuration : 1.0f;
        place(slideInMenu, glm::mix(below, 0.0f, slideInCurve.At(share)));
        place(slideOutMenu, glm::mix(0.0f, below, slideOutCurve.At(share)));
        co_await EndOfFrame();
    }
    // The loop can end early, say at 0.28 of 0.3 seconds, and a curve need not end on 1, so the
    // final positions are set exactly.
    place(slideInMenu, 0.0f);
    place(slideOutMenu, below);
    if (slideOutMenu) {
        slideOutMenu->GetSceneObject().SetActive(false);
        slideOutMenu->OnMenuDisabled();
    }
    // Cleared before the listeners run, since OpenMenu returns null while it is set.
    animating = false;
    Cover();
    TransitionDoneAction(slideInMenu.Get());
    if (std::exchange(m_closesNext, false) && currentMenu)
        currentMenu->Close();
}

// ---- Presses

void GameMenuController::CancelPresses() {
    if (currentMenu)
        currentMenu->CancelPresses();
}

// InputBlocked can change without a transition, so the cover is brought up to date here as well.
void GameMenuController::Frame() {
    Cover();
}

void GameMenuController::Cover() {
    cover->SetActive(animating || (m_uiManager && m_uiManager->InputBlocked()));
}

}  // namespace Game
