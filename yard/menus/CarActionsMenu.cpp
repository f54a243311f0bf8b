/*
 * Shows what the selected car would yield and passes the player's choice to the game manager.
 * Setup connects the two buttons once, and UpdateMenu redraws them and the yields from the current
 * selection. That selection lives in the game manager, so a redraw can find no car. Both choices
 * act on the car first and then close the menu, which clears the selection.
 */
#include "yard/menus/CarActionsMenu.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/objects/SceneObject.h"
#include "idle/items/RawMaterialObject.h"
#include "ui/widgets/input/CorvaneButton.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/Station.h"

namespace Game {

void CarActionsMenu::Setup(IdleGameManager& gameManager) {
    GameMenu::Setup(gameManager);
    titleText->SetText(Localise("carlot_title", "stations"));
    descriptionText->SetText(Localise("carlot_description", "stations"));
    breakButton->Clicked().Add(this, &CarActionsMenu::Break);
    scrapButton->Clicked().Add(this, &CarActionsMenu::Scrap);
}

// Null without a selected car, in which case LookAtStation leaves the camera alone.
Transform* CarActionsMenu::FocusedStation() const {
    const Ref<Car>& car = GameManager().SelectedCar();
    return car ? &car->GetTransform() : nullptr;
}

void CarActionsMenu::UpdateMenu() {
    SetButtonEnabled(*breakButton, GameManager().CanBreak());
    SetButtonEnabled(*scrapButton, GameManager().CanScrap());
    // The buttons are set before this check, so they follow the game manager even when no car is
    // selected. All that follows reads the car.
    const Ref<Car>& car = GameManager().SelectedCar();
    if (!car)
        return;
    const DataManager& yard = *GameManager().dataManager;
    const bool hasRoom = yard.rawWarehouse->NextEmptyStoragePoint() != nullptr;
    const auto show = [&](const Car::MaterialResource& resource, Image& icon, Label& quantity) {
        icon.SetSprite(resource.material->icon);
        quantity.SetText("+" + std::to_string(resource.quantity));
        // One free storage point is enough for both materials, while the lock is checked for each
        // material's own station. With a full store both are drawn at 0.3 opacity, and their
        // quantities stay readable.
        const bool comes = hasRoom && !yard.IsStationLocked(*resource.material);
        const Colour tint{1.0f, 1.0f, 1.0f, comes ? 1.0f : 0.3f};
        icon.SetTint(tint);
        quantity.SetTint(tint);
    };
    // There are exactly two icon and label pairs, so the car must list at least two materials.
    show(car->MaterialResources().at(0), *component1Icon, *component1);
    show(car->MaterialResources().at(1), *component2Icon, *component2);
    const std::string value = "+" + Number(GameManager().ProductValue());
    breakValue->SetText(value);
    scrapValue->SetText(value);
}

void CarActionsMenu::SetButtonEnabled(CorvaneButton& button, bool enabled) {
    button.SetInteractable(enabled);
    // The animator is looked up from the button's object, and a button without one only has its
    // interactable flag changed.
    Animator* const animator = button.GetSceneObject().GetAbove<Animator>();
    if (!animator)
        return;
    animator->SetBool("Interactable", enabled);
    animator->SetBool("Complete", false);
    animator->SetBool("Locked", false);
}

void CarActionsMenu::Break() {
    // Must come before Close, which deselects the car.
    GameManager().BreakCar();
    Close();
}

void CarActionsMenu::Scrap() {
    GameManager().ScrapCar();
    Close();
}

void CarActionsMenu::Close() {
    GameMenu::Close();
    GameManager().DeselectCar();
}

}  // namespace Game
