#pragma once

#include "yard/menus/BuyCell.h"

namespace Corvane {
class CorvaneImage;
}

namespace Game {

// Sells the blueprint of a part that a workshop cannot make yet.
class BlueprintCell : public BuyCell {
public:
    int Index = 0;  // of its recipe
    Ref<CorvaneImage> icon;

private:
    FIELDS(BuyCell, icon)
    NEEDS(icon)
};

}  // namespace Game
