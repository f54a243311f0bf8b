#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "yard/menus/BuyCell.h"

#include <optional>

namespace Game {

class GameMenu;

// Sells a level of an upgrade, or something else that its menu offers. The menu sets its texts.
class UpgradeCell : public BuyCell {
public:
    std::optional<IdleUpgrade> idleUpgrade;  // none: its menu sells something else

    void Setup(GameMenu& gameMenu, bool holdToBuy);
    void Describe(std::string title, std::string description);
    void ShowLevel(std::string level) { Show(levelText, std::move(level)); }

private:
    FIELDS(BuyCell, idleUpgrade, titleText, desciptionText, levelText)

    Ref<Label> titleText, desciptionText, levelText;
};

}  // namespace Game
