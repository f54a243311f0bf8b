#pragma once

#include "core/EngineBehaviour.h"

#include <functional>
#include <string>

namespace Engine {
class Animator;
class Label;
class ScrollView;
}  // namespace Engine

namespace Corvane {
class CorvaneButton;
}

namespace Game {

// An entry of a menu with a buy button. The menu sets its state, which determines whether a press requests
// the purchase, and checks the price. The purchase happens when the finger is released on the button; a
// button that supports holding buys immediately and then repeatedly.
class BuyCell : public EngineBehaviour {
public:
    enum class UpgradeState { locked, upgradeable, cantafford, maxedOut };
    NESTED_ENUMERATION(UpgradeState, locked, upgradeable, cantafford, maxedOut)
    using Buy = std::function<void(const Vector2& position)>;  // position of the button

    void SetUpButton(bool holdToBuy, Buy buy);
    void ShowCost(std::string cost) { Show(costText, std::move(cost)); }

    UpgradeState State() const { return state; }
    void SetState(UpgradeState newState);
    // For an upgrade below its maximum: whether the player has the money and meets all other conditions.
    void SetUpgradeable(bool canBuy) {
        SetState(canBuy ? UpgradeState::upgradeable : UpgradeState::cantafford);
    }

protected:
    // Some cells have only a button, and none of these texts.
    static void Show(const Ref<Label>& label, std::string text);
    void TurnedOn() override { UpdateState(); }  // the animator was reset

private:
    FIELDS(EngineBehaviour, costText, animator, locked, upgradable, buyButton)
    NEEDS(buyButton)

    void UpdateState();
    void OnPressStarted(bool startedValid);
    void OnPressRepeated(bool repeatedValid);
    void OnPressEnded(bool endedValid);
    void TriggerBuy();

    Ref<Label> costText;
    Ref<Animator> animator;
    Ref<SceneObject> locked, upgradable;  // visible while it is locked or unlocked
    Ref<CorvaneButton> buyButton;

    Ref<ScrollView> scrollRect;  // the list that contains the cell
    bool canHoldBuy = false;
    Buy m_buy;
    UpgradeState state = UpgradeState::locked;
};

}  // namespace Game
