#pragma once

#include "menus/stations/BuyCell.h"
#include "menus/stations/CellList.h"

#include <vector>

namespace Corvane {
class CorvaneImage;
}

namespace Game {

class DataManager;
class OrderSelectedPartCell;
struct CraftingIngredient;

// A part that a workshop can make, with its duration and ingredients.
class CraftingCell : public BuyCell {
public:
    int Index = 0;  // of its recipe
    Ref<CorvaneImage> icon;
    Ref<Label> timeText;

    void UpdatePartsCells(const DataManager& yard, const std::vector<CraftingIngredient>& ingredients);

private:
    FIELDS(BuyCell, icon, timeText, recipePartsParent, prefabPartCell)

    Ref<Transform> recipePartsParent;
    Ref<OrderSelectedPartCell> prefabPartCell;

    CellList<OrderSelectedPartCell> recipePartCells;
};

}  // namespace Game
