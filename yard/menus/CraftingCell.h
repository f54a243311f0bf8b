#pragma once

#include "yard/menus/BuyCell.h"
#include "yard/menus/CellList.h"

#include <vector>

namespace Corvane {
class CorvaneImage;
}

namespace Template {
struct CraftingIngredient;
}

namespace Game {

class DataManager;
class OrderSelectedPartCell;

// A part that a workshop can make, with its duration and ingredients.
class CraftingCell : public BuyCell {
public:
    int Index = 0;  // of its recipe
    Ref<CorvaneImage> icon;
    Ref<Label> timeText;

    void UpdatePartsCells(const DataManager& yard, const std::vector<CraftingIngredient>& ingredients);

private:
    FIELDS(BuyCell, icon, timeText, recipePartsParent, prefabPartCell)
    NEEDS(icon, timeText, recipePartsParent, prefabPartCell)

    Ref<Transform> recipePartsParent;
    Ref<OrderSelectedPartCell> prefabPartCell;

    CellList<OrderSelectedPartCell> recipePartCells;
};

}  // namespace Game
