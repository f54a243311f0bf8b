/*
 * Picks sprites for the main menu out of the references in the panel data. An upgrade maps to a
 * fixed field through a switch, and one without a case throws. An ornament is searched by name and
 * may not be found, so callers have to check that result for null.
 */
#include "idle/menus/panels/UiDataPanelIdleMainMenu.h"

#include <fmt/format.h>

namespace Template {

const Ref<UiDataStorageNodeSpriteValue>& UiDataPanelIdleMainMenu::GetUpgradeSprite(
    IdleUpgrade upgrade) const {
    switch (upgrade) {
        case IdleUpgrade::InputRate:
            return upgradeSprites.inputRateSprite;
        case IdleUpgrade::InputCapacity1:
            return upgradeSprites.inputCapacity1Sprite;
        case IdleUpgrade::InputCapacity2:
            return upgradeSprites.inputCapacity2Sprite;
        case IdleUpgrade::Product:
            return upgradeSprites.productSprite;
        case IdleUpgrade::ProcessingRate:
            return upgradeSprites.processingRateSprite;
        case IdleUpgrade::ProcessingCapacity1:
            return upgradeSprites.processingCapacity1Sprite;
        case IdleUpgrade::ProcessingCapacity2:
            return upgradeSprites.processingCapacity2Sprite;
        case IdleUpgrade::OutputRate:
            return upgradeSprites.outputRateSprite;
        case IdleUpgrade::OutputCapacity1:
            return upgradeSprites.outputCapacity1Sprite;
        case IdleUpgrade::OutputCapacity2:
            return upgradeSprites.outputCapacity2Sprite;
        case IdleUpgrade::DeliveryRate:
            return upgradeSprites.deliveryRateSprite;
        case IdleUpgrade::DeliveryCapacity1:
            return upgradeSprites.deliveryCapacity1Sprite;
        case IdleUpgrade::DeliveryCapacity2:
            return upgradeSprites.deliveryCapacity2Sprite;
        // The storage sprites are numbered across both kinds of storage, so the numbers shift by
        // one for the warehouse: CarParkCapacity takes sprite 1, WarehouseCapacity1 takes sprite 2
        // and WarehouseCapacity2 takes sprite 3.
        case IdleUpgrade::CarParkCapacity:
            return upgradeSprites.storageCapacity1Sprite;
        case IdleUpgrade::WarehouseCapacity1:
            return upgradeSprites.storageCapacity2Sprite;
        case IdleUpgrade::WarehouseCapacity2:
            return upgradeSprites.storageCapacity3Sprite;
        case IdleUpgrade::ExtractionRate1:
            return upgradeSprites.extractionRate1Sprite;
        case IdleUpgrade::ExtractorModifiers:
            return upgradeSprites.extractorModifiersSprite;
        // A new upgrade ends here until it has a case above and a field in UpgradeSprites.
        default:
            throw NotImplemented(fmt::format("Upgrade type: {}: is not yet implemented", NameOf(upgrade)));
    }
}

Ref<UiDataStorageNodeNamedSpriteValue> UiDataPanelIdleMainMenu::GetOrnamentSprite(std::string_view id) const {
    // A linear search in list order: if two entries share a name, the first one wins. The entries
    // are dereferenced without a check, so the list must not hold null references.
    for (const Ref<UiDataStorageNodeNamedSpriteValue>& sprite : ornamentSpriteList) {
        if (sprite->spriteName == id)
            return sprite;
    }
    // Also the result for an empty list. Returning by value makes this possible, as there is no
    // member to refer to.
    return nullptr;
}

}  // namespace Template
