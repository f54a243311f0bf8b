/*
 * Keeps the identity and quantity of a listed item next to the widgets that show them, so that the
 * owner can look up a cell by name. Setup identifies the item, and SetQuantity then changes the
 * count, which starts at 0.
 */
#pragma once

#include "core/EngineBehaviour.h"

#include <string>

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Template {
class PartData;
}

namespace Game {

// The stored quantity of one item.
class WarehouseStorageCell : public EngineBehaviour {
public:
    void Setup(const PartData& part, std::string title, bool isRawPart);

    const std::string& PartName() const { return partName; }
    bool RawPart() const { return rawPart; }
    int Quantity() const { return quantity; }
    void SetQuantity(int units);

private:
    FIELDS(EngineBehaviour, icon, titleText, quantityText)
    NEEDS(icon, titleText, quantityText)

    Ref<Image> icon;
    Ref<Label> titleText, quantityText;

    std::string partName;
    bool rawPart = false;
    int quantity = 0;
};

}  // namespace Game
