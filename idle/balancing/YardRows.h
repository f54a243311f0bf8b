/*
 * Describes the yard's data as row types whose columns are bound in the source file. The extractor
 * and workshop rows build on the rate row and so also carry a price, a display value, an active
 * flag and a multiplier, while the others derive straight from the common node. Through that base
 * the extractor sheet also supplies the levels of an upgrade in UpgradeTable.cpp. Recipes are the
 * one type with state beyond their columns, a cached list of ingredients.
 */
#pragma once

#include "idle/balancing/UpgradeRows.h"
#include "idle/items/AreaId.h"
#include "idle/items/CraftingIngredient.h"

#include <optional>
#include <string>
#include <vector>

// The yard's tables: cars, items, orders, recipes and station prices.
namespace Template {

// A car model that can be delivered. It contains two raw materials.
class MetaDataStorageIdleCar : public MetaDataStorageNodeIdle {
public:
    std::string carName;
    // Only delivered after this station is unlocked.
    AreaId unlockDependency = AreaId::Area_Orders;
    // The materials are kept as names without a template reference, unlike the components of a
    // recipe. component1Amount belongs to component1 and component2Amount to component2.
    std::string component1;
    std::string component2;
    int component1Amount = 0;
    int component2Amount = 0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, carName, unlockDependency, component1, component2, component1Amount,
           component2Amount)
};

// The name is stored as text for the label and, through partItem, as a reference to the template,
// both from one column.
class MetaDataStorageIdleItemData : public MetaDataStorageNodeIdle {
public:
    std::string itemName;
    int craftingTier = 0;
    double gameValue = 0.0;
    int baseYield = 0;
    int baseProcessingTime = 0;
    int orderAppearanceLevel = 0;
    Ref<PartData> partItem;  // the item's template

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, itemName, craftingTier, gameValue, baseYield, baseProcessingTime,
           orderAppearanceLevel, partItem)
};

// The items and payments of orders at one order level.
class MetaDataStorageIdleOrdersController : public MetaDataStorageNodeIdle {
public:
    // Comes from the sheet and also forms the label, so the label does not depend on the row's
    // position as it does for upgrade rows.
    int orderLevel = 0;
    // Filled from the column "Orders Completed".
    int progress = 0;
    int maxOrders = 0;
    int maxItems = 0;
    double minValue = 0.0;
    double maxValue = 0.0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, orderLevel, progress, maxOrders, maxItems, minValue, maxValue)
};

class MetaDataStorageIdleOrdersGlobals : public MetaDataStorageNodeIdle {
public:
    int maxT0InOrder = 0;
    int maxT1InOrder = 0;
    int maxT2InOrder = 0;
    float cisModifier = 0.0f;
    float cisRoundToNearest = 0.0f;
    // These are separate fields because marks binds each of them by name to its own column.
    float weight1 = 0.0f, weight2 = 0.0f, weight3 = 0.0f, weight4 = 0.0f, weight5 = 0.0f, weight6 = 0.0f;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, maxT0InOrder, maxT1InOrder, maxT2InOrder, cisModifier, cisRoundToNearest,
           weight1, weight2, weight3, weight4, weight5, weight6)
};

// A recipe. It is identified everywhere by its row number in the sheet.
class MetaDataStorageIdleWorkshopsController : public MetaDataStorageNodeIdle {
public:
    std::string craftedItem;
    Ref<PartData> craftedItemPrefab;
    AreaId workshop = AreaId::Area_Orders;
    int baseCraftingTime = 0;
    double unlockCost = 0.0;
    bool isDefaultUnlock = false;
    // A slot is spread over three groups of fields: name, amount and template. GetIngrediants
    // pairs component3Prefab with c3Amount, so the numbers have to stay aligned across the groups.
    std::string component1, component2, component3, component4;
    int c1Amount = 0, c2Amount = 0, c3Amount = 0, c4Amount = 0;
    Ref<PartData> component1Prefab, component2Prefab, component3Prefab, component4Prefab;

    // The ingredients without empty slots; the list is built on first use.
    const std::vector<CraftingIngredient>& GetIngrediants();

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    // The cached list ingrediants is left out because it is derived from these fields and has no
    // column.
    FIELDS(MetaDataStorageNodeIdle, craftedItem, craftedItemPrefab, workshop, baseCraftingTime, unlockCost,
           isDefaultUnlock, component1, component2, component3, component4, c1Amount, c2Amount, c3Amount,
           c4Amount, component1Prefab, component2Prefab, component3Prefab, component4Prefab)

    std::optional<std::vector<CraftingIngredient>> ingrediants;
};

// Labelled by its area, whereas the extractor and workshop rows below inherit the "Level" label
// with the row's position.
class MetaDataStorageIdleBreakerModifiers : public MetaDataStorageNodeIdle {
public:
    AreaId areaId = AreaId::Area_Orders;
    double breakerUnlockCost = 1.0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, areaId, breakerUnlockCost)
};

// A row serves both as a level of the ExtractorModifiers upgrade and as the data of one area.
// ReadLevels copies the inherited columns alone, so the fields below have to be read from the row
// itself.
class MetaDataStorageIdleExtractorModifiers : public MetaDataStorageIdleRate {
public:
    AreaId areaId = AreaId::Area_Orders;
    // Separate from the inherited cost: this one comes from "Unlock Cost", while cost comes from
    // "Cost" and becomes the price of the level.
    double extractorUnlockCost = 1.0;
    // Does not reach Level::capacity, because this class derives from the rate row and not from
    // the capacity row.
    double extractorCapacity = 1.0;
    bool isDefaultUnlock = false;

    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleRate, areaId, extractorUnlockCost, extractorCapacity, isDefaultUnlock)
};

// Has both the inherited cost and an unlockCost of its own, from different columns, so take care
// which price is meant.
class MetaDataStorageIdleWorkshopModifiers : public MetaDataStorageIdleRate {
public:
    AreaId areaId = AreaId::Area_Orders;
    double unlockCost = 1.0;
    bool isDefaultUnlock = false;

    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleRate, areaId, unlockCost, isDefaultUnlock)
};

}  // namespace Template
