/*
 * Lists a recipe's ingredients in a crafting row, reusing the part cells from earlier calls.
 */
#include "yard/menus/CraftingCell.h"

#include "idle/items/CraftingIngredient.h"
#include "idle/items/PartData.h"
#include "yard/menus/OrderSelectedPartCell.h"

namespace Game {

void CraftingCell::UpdatePartsCells(const DataManager& yard,
                                    const std::vector<CraftingIngredient>& ingredients) {
    for (std::size_t index = 0; index < ingredients.size(); ++index) {
        recipePartCells.Show(index, *prefabPartCell, *recipePartsParent)
            .Show(yard, *ingredients[index].item, ingredients[index].qty);
    }
    // Hides cells left from a longer list: after three ingredients, a list of two keeps the third
    // cell but makes it inactive.
    recipePartCells.HideFrom(ingredients.size());
}

}  // namespace Game
