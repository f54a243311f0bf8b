#pragma once

#include "core/EngineBehaviour.h"

#include <functional>

namespace Engine {
class Animator;
class Label;
class ScrollView;
}  // namespace Engine

namespace Corvane {
class CorvaneButton;
}

namespace Game {

// A part of a menu with a button that buys. Its menu sets the state, which alone decides whether a press asks
// for the purchase, and checks the price. It buys when the finger is lifted on the button; one that can be
// held buys at once, and again and again.
class BuyCell : public EngineBehaviour {
public:
    enum class UpgradeState { locked, upgradeable, cantafford, maxedOut };
    NESTED_ENUMERATION(UpgradeState, locked, upgradeable, cantafford, maxedOut)
    using Buy = std::function<void(const Vector2& position)>;  // of the button

    Ref<Label> costText;

    void SetUpButton(bool holdToBuy, Buy buy);

    UpgradeState State() const { return state; }
    void SetState(UpgradeState newState);
    // For what is not at its end: whether the player has the money, or whatever else it takes.
    void SetUpgradeable(bool canBuy) {
        SetState(canBuy ? UpgradeState::upgradeable : UpgradeState::cantafford);
    }

protected:
    void TurnedOn() override { UpdateState(); }  // the animator has begun anew

private:
    FIELDS(EngineBehaviour, costText, animator, locked, upgradable, buyButton)

    void UpdateState();
    void OnPressStarted(bool startedValid);
    void OnPressRepeated(bool repeatedValid);
    void OnPressEnded(bool endedValid);
    void TriggerBuy();

    Ref<Animator> animator;
    Ref<SceneObject> locked, upgradable;  // shown while it is locked, and while it is not
    Ref<CorvaneButton> buyButton;

    Ref<ScrollView> scrollRect;  // around the cell
    bool canHoldBuy = false;
    Buy m_buy;
    UpgradeState state = UpgradeState::locked;
};

}  // namespace Game
