#pragma once

#include "core/EngineBehaviour.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}  // namespace Engine

namespace Game {

class CraftingMenu;

// A slot in a workshop's queue. The part in the first slot is being made.
class CraftingQueueCell : public EngineBehaviour {
public:
    void SetUp(CraftingMenu& menu, int position);
    void Show(const Ref<Sprite>& part, std::string time);
    void ShowEmpty();

private:
    FIELDS(EngineBehaviour, icon, timerText, firstCellHighlight, cancelOrderButton)
    NEEDS(icon, timerText, firstCellHighlight, cancelOrderButton)
    void CancelOrderPressed();

    Ref<Image> icon;
    Ref<Label> timerText;
    Ref<SceneObject> firstCellHighlight;
    Ref<Button> cancelOrderButton;

    Ref<CraftingMenu> m_GameMenu;
    int index = 0;
};

}  // namespace Game
