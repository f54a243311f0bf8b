/*
 * Connects the fields of the yard's rows to sheets and column headings, and gives the rows their
 * labels. The marks functions refer to fields by name in strings, so renaming a field means
 * changing its string here too. Some item columns feed two fields, one with the plain name and one
 * with a reference to the item's template. Apart from labels, the one computed result is a
 * recipe's ingredient list, which GetIngrediants builds from those references and keeps in the
 * row.
 */
#include "idle/balancing/YardRows.h"

#include "idle/items/PartData.h"

namespace Template {
namespace {

// The folder of the item templates.
constexpr const char* Items = "items/";

}  // namespace

std::string MetaDataStorageIdleCar::GetDisplayName(int, const DataStorageNodeList&) const {
    return carName;
}

void MetaDataStorageIdleCar::marks(Marks& on) {
    on.Sheet("Cars Controller");
    on("carName").Column("Car Name");
    on("unlockDependency").Column("Unlock Dependency");
    on("component1").Column("Component 1");
    on("component2").Column("Component 2");
    on("component1Amount").Column("Component 1 Amount");
    on("component2Amount").Column("Component 2 Amount");
}

std::string MetaDataStorageIdleItemData::GetDisplayName(int, const DataStorageNodeList&) const {
    return itemName;
}

void MetaDataStorageIdleItemData::marks(Marks& on) {
    on.Sheet("All Items");
    on("itemName").Column("Item Name");
    on("craftingTier").Column("Crafting Tier");
    on("gameValue").Column("Game Value");
    on("baseYield").Column("Base Yield");
    on("baseProcessingTime").Column("Base Processing Time");
    on("orderAppearanceLevel").Column("Order Appearance Level (Actual)");
    // Uses the same column as itemName. The prefix puts the templates' folder before the cell's
    // text, so an item called "Door" would refer to "items/Door".
    on("partItem").Column("Item Name").Prefix(Items);
}

std::string MetaDataStorageIdleOrdersController::GetDisplayName(int, const DataStorageNodeList&) const {
    return "Order Level " + std::to_string(orderLevel);
}

void MetaDataStorageIdleOrdersController::marks(Marks& on) {
    on.Sheet("Orders Controller");
    on("orderLevel").Column("Order Level");
    on("progress").Column("Orders Completed");
    on("maxOrders").Column("Max Orders");
    on("maxItems").Column("Max Items in Order");
    on("minValue").Column("Min Value");
    on("maxValue").Column("Max Value");
}

std::string MetaDataStorageIdleOrdersGlobals::GetDisplayName(int, const DataStorageNodeList&) const {
    return "Orders Globals";
}

void MetaDataStorageIdleOrdersGlobals::marks(Marks& on) {
    // These values do not vary by order level, so the sheet is marked as a single row, and the
    // label above needs neither index nor field.
    on.Sheet("Orders Globals").SingleRow();
    on("maxT0InOrder").Column("Max T0 in Order");
    on("maxT1InOrder").Column("Max T1 in Order");
    on("maxT2InOrder").Column("Max T2 in Order");
    on("cisModifier").Column("CIS Modifier");
    on("cisRoundToNearest").Column("CIS Round to Nearest");
    on("weight1").Column("Weighting 1");
    on("weight2").Column("Weighting 2");
    on("weight3").Column("Weighting 3");
    on("weight4").Column("Weighting 4");
    on("weight5").Column("Weighting 5");
    on("weight6").Column("Weighting 6");
}

// The optional distinguishes a list not built yet from one that is built but empty, so a recipe
// without components is not collected again on each call. Later changes to the components or
// amounts do not reach a list that already exists.
const std::vector<CraftingIngredient>& MetaDataStorageIdleWorkshopsController::GetIngrediants() {
    if (ingrediants)
        return *ingrediants;
    // Creates the empty vector first, because add writes through the optional and needs a value in
    // it.
    ingrediants.emplace();
    // The template reference decides whether a slot counts, not its name or amount. If slots 1 and
    // 3 have templates, the list has two entries and slot 3 comes second. A slot with a template
    // and an amount of 0 is still added.
    const auto add = [this](const Ref<PartData>& item, int amount) {
        if (item)
            ingrediants->push_back({item, amount});
    };
    add(component1Prefab, c1Amount);
    add(component2Prefab, c2Amount);
    add(component3Prefab, c3Amount);
    add(component4Prefab, c4Amount);
    return *ingrediants;
}

std::string MetaDataStorageIdleWorkshopsController::GetDisplayName(int, const DataStorageNodeList&) const {
    return craftedItem;
}

void MetaDataStorageIdleWorkshopsController::marks(Marks& on) {
    on.Sheet("Workshops Controller");
    on("craftedItem").Column("Crafted Item");
    on("craftedItemPrefab").Column("Crafted Item").Prefix(Items);
    on("workshop").Column("Crafted At");
    on("baseCraftingTime").Column("Base Crafting Time");
    on("unlockCost").Column("Unlock Cost");
    on("isDefaultUnlock").Column("isDefaultUnlock");
    // For slot "2" this binds component2, c2Amount and component2Prefab to the headings "Component
    // 2", "C2 Amount" and again "Component 2". The slot has to be a std::string, since + cannot
    // join a literal to a character pointer.
    for (const std::string slot : {"1", "2", "3", "4"}) {
        on("component" + slot).Column("Component " + slot);
        on("c" + slot + "Amount").Column("C" + slot + " Amount");
        // Of the three columns of a slot, just the reference is marked optional. A reference that
        // stays empty is what GetIngrediants skips.
        on("component" + slot + "Prefab").Column("Component " + slot).Prefix(Items).Optional();
    }
}

std::string MetaDataStorageIdleBreakerModifiers::GetDisplayName(int, const DataStorageNodeList&) const {
    return NameOf(areaId);
}

void MetaDataStorageIdleBreakerModifiers::marks(Marks& on) {
    on.Sheet("Breaker Modifiers");
    on("areaId").Column("AreaID");
    on("breakerUnlockCost").Column("Unlock Cost");
}

// Cost, Display, Multiplier and the other inherited columns are named in the marks of the base
// classes, so they are not listed here.
void MetaDataStorageIdleExtractorModifiers::marks(Marks& on) {
    on.Sheet("Extractor Modifiers");
    on("areaId").Column("AreaID");
    on("extractorUnlockCost").Column("Unlock Cost");
    on("extractorCapacity").Column("Extractor Capacity");
    on("isDefaultUnlock").Column("isDefaultUnlock");
}

void MetaDataStorageIdleWorkshopModifiers::marks(Marks& on) {
    on.Sheet("Workshop Modifiers");
    on("areaId").Column("AreaID");
    on("unlockCost").Column("Unlock Cost");
    on("isDefaultUnlock").Column("isDefaultUnlock");
}

}  // namespace Template
