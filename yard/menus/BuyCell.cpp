/*
 * Turns presses of a cell's button into purchases and shows the cell's state through two objects
 * and an animator. SetUpButton has to run first, as it stores the buy callback and connects the
 * press handlers. They all buy through TriggerBuy, which checks the state.
 */
#include "yard/menus/BuyCell.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Label.h"
#include "engine/controls/ScrollView.h"
#include "engine/objects/SceneObject.h"
#include "ui/widgets/input/CorvaneButton.h"

namespace Game {

void BuyCell::SetUpButton(bool holdToBuy, Buy buy) {
    canHoldBuy = holdToBuy;
    m_buy = std::move(buy);
    scrollRect = GetSceneObject().GetAbove<ScrollView>();
    // An animator that is already set takes precedence over the search.
    if (!animator)
        animator = GetSceneObject().GetBelow<Animator>(true);
    buyButton->PressHasStarted.Add(this, &BuyCell::OnPressStarted);
    buyButton->PressHasRepeated.Add(this, &BuyCell::OnPressRepeated);
    buyButton->PressHasEnded.Add(this, &BuyCell::OnPressEnded);
}

void BuyCell::Show(const Ref<Label>& label, std::string text) {
    if (label)
        label->SetText(std::move(text));
}

void BuyCell::SetState(UpgradeState newState) {
    state = newState;
    UpdateState();
}

void BuyCell::UpdateState() {
    if (locked)
        locked->SetActive(state == UpgradeState::locked);
    if (upgradable)
        upgradable->SetActive(state != UpgradeState::locked);
    if (!animator)
        return;
    animator->SetBool("Interactable", state == UpgradeState::upgradeable);
    animator->SetBool("Complete", state == UpgradeState::maxedOut);
    animator->SetBool("Locked", state == UpgradeState::locked);
}

// ---- Presses

void BuyCell::OnPressStarted(bool startedValid) {
    if (scrollRect)
        scrollRect->Turn(false);  // prevents scrolling during the press
    // Cells that can be held buy now and on each valid repeat; the others wait for a valid release
    // in OnPressEnded.
    if (canHoldBuy && startedValid)
        TriggerBuy();
    if (startedValid && animator && state == UpgradeState::upgradeable)
        animator->SetTrigger("Click");
}

void BuyCell::OnPressRepeated(bool repeatedValid) {
    if (canHoldBuy && repeatedValid)
        TriggerBuy();
}

void BuyCell::OnPressEnded(bool endedValid) {
    // Happens for invalid releases too, or the list would stay locked.
    if (scrollRect)
        scrollRect->Turn(true);
    if (!canHoldBuy && endedValid)
        TriggerBuy();
}

void BuyCell::TriggerBuy() {
    // Checked for every purchase, since the state may change while the button is held.
    if (state != UpgradeState::upgradeable)
        return;
    m_buy(Vector2(buyButton->GetTransform().Position()));
    if (animator)
        animator->SetTrigger("Bought");
}

}  // namespace Game
