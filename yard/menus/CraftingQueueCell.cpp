/*
 * Displays one place of the crafting queue and reports its cancel button to the menu. SetUp must
 * come first and only once, since it stores the menu and the position and adds the click handler.
 * Afterwards the menu switches the cell between Show and ShowEmpty.
 */
#include "yard/menus/CraftingQueueCell.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "engine/objects/SceneObject.h"
#include "yard/menus/CraftingMenu.h"

namespace Game {

void CraftingQueueCell::SetUp(CraftingMenu& menu, int position) {
    m_GameMenu = menu;
    index = position;
    cancelOrderButton->Clicked().Add(this, &CraftingQueueCell::CancelOrderPressed);
}

void CraftingQueueCell::Show(const Ref<Sprite>& part, std::string time) {
    icon->SetSprite(part);
    icon->GetSceneObject().SetActive(true);
    firstCellHighlight->SetActive(index == 0);
    timerText->SetText(std::move(time));
    cancelOrderButton->GetSceneObject().SetActive(true);
}

void CraftingQueueCell::ShowEmpty() {
    icon->GetSceneObject().SetActive(false);
    firstCellHighlight->SetActive(false);
    timerText->SetText("");
    cancelOrderButton->GetSceneObject().SetActive(false);
}

void CraftingQueueCell::CancelOrderPressed() {
    // Passes the place and not the part, so the menu looks up what is queued there at the time of
    // the press.
    m_GameMenu->CancelOrderPressed(index);
}

}  // namespace Game
