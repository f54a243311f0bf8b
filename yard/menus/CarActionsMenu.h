#pragma once

#include "yard/menus/GameMenu.h"

namespace Engine {
class Image;
}  // namespace Engine

namespace Game {

// Lets the player choose what happens to the selected car: strip it for its materials, or crush it
// immediately. A material that nobody would bring, since its crew is not hired or the store is full, is
// faint.
class CarActionsMenu : public GameMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;
    void Close() override;

protected:
    Transform* FocusedStation() const override;

private:
    FIELDS(GameMenu, breakButton, scrapButton, component1Icon, component2Icon, component1, component2,
           breakValue, scrapValue)

    void Break();
    void Scrap();
    static void SetButtonEnabled(CorvaneButton& button, bool enabled);

    Ref<CorvaneButton> breakButton, scrapButton;
    Ref<Image> component1Icon, component2Icon;
    Ref<Label> component1, component2;
    Ref<Label> breakValue, scrapValue;
};

}  // namespace Game
