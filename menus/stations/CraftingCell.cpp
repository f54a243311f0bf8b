/*
 * Fills a crafting cell's ingredient list, one part cell per ingredient in the same order, reusing
 * cells by index.
 */
#include "menus/stations/CraftingCell.h"

#include "menus/stations/OrderSelectedPartCell.h"
#include "yard/items/CraftingIngredient.h"
#include "yard/items/PartData.h"

namespace Game {

void CraftingCell::UpdatePartsCells(const DataManager& yard,
                                    const std::vector<CraftingIngredient>& ingredients) {
    for (std::size_t index = 0; index < ingredients.size(); ++index) {
        recipePartCells.Show(index, *prefabPartCell, *recipePartsParent)
            .Show(yard, *ingredients[index].item, ingredients[index].qty);
    }
    // Hides leftovers of a longer recipe: after five ingredients, two leave cells 2 to 4 hidden.
    recipePartCells.HideFrom(ingredients.size());
}

}  // namespace Game
