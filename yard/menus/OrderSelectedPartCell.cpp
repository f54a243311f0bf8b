/*
 * Shows an item's icon and the stock of both warehouses together against the required quantity: 3
 * raw and 1 in the part warehouse with 5 needed gives a red 4 before "/5", and from 5 on the
 * number is green.
 */
#include "yard/menus/OrderSelectedPartCell.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "idle/items/PartData.h"
#include "yard/game/DataManager.h"
#include "yard/stations/Station.h"

#include <fmt/format.h>

namespace Game {

void OrderSelectedPartCell::Show(const DataManager& yard, const PartData& part, int need) {
    const int have = yard.rawWarehouse->CountItems(part) + yard.partWarehouse->CountItems(part);
    partIcon->SetSprite(part.icon);
    infoText->SetText(fmt::format("<color={}>{}</color>/{}", have < need ? "red" : "green", have, need));
}

}  // namespace Game
