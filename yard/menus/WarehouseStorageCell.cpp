/*
 * Shows one stored item as an icon, a title and a quantity such as x12; SetQuantity changes the
 * number and its label together so that they agree.
 */
#include "yard/menus/WarehouseStorageCell.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "idle/items/PartData.h"

namespace Game {

void WarehouseStorageCell::Setup(const PartData& part, std::string title, bool isRawPart) {
    partName = part.ObjectName();
    rawPart = isRawPart;
    icon->SetSprite(part.icon);
    titleText->SetText(std::move(title));
}

void WarehouseStorageCell::SetQuantity(int units) {
    quantity = units;
    quantityText->SetText("x" + std::to_string(units));
}

}  // namespace Game
