/*
 * Builds the row types in layers: a base with price and display data, a middle layer that adds a
 * rate, a capacity or a product value, and classes that add just a sheet name. The middle layer
 * also steers the reading, since UpgradeTable.cpp checks at compile time which of these classes a
 * row derives from and copies the matching column into its level. The marks function of a class
 * names what that class adds and leaves inherited columns to its base.
 */
#pragma once

#include "idle/balancing/MetaDataStorageIdle.h"

#include <string>

// The levels of the upgrades. Each row is one level, starting with level 0; each class is one sheet.
namespace Template {

// No sheet is named at this level or in the rate and capacity classes, because several sheets
// share their columns. The classes derived from them supply the sheet.
class MetaDataStorageIdleUpgrade : public MetaDataStorageNodeIdle {
public:
    double cost = 0.0;        // price of this level
    double display = 0.0;     // the value shown in menus
    std::string displayName;  // replaces `display` if set
    // ReadLevels counts the active rows and then takes that many from the top. With the order
    // active, inactive, active it would take the first two rows and lose the third.
    bool isActive = false;    // whether the level can be reached; inactive rows must come last

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, cost, display, displayName, isActive)
};

class MetaDataStorageIdleRate : public MetaDataStorageIdleUpgrade {
public:
    double multiplier = 0.0;
    static void marks(Marks& on) { on("multiplier").Column("Multiplier"); }

private:
    // FIELDS takes the direct base class first and then the members that this class adds.
    FIELDS(MetaDataStorageIdleUpgrade, multiplier)
};

// Its amount ends up in Level::capacity, and Level::rate stays empty for such a row.
class MetaDataStorageIdleCapacity : public MetaDataStorageIdleUpgrade {
public:
    int amount = 0;
    static void marks(Marks& on) { on("amount").Column("Amount"); }

private:
    FIELDS(MetaDataStorageIdleUpgrade, amount)
};

// Names its own sheet, unlike the rate and capacity classes, so the upgrade table uses it directly
// as a row class.
class MetaDataStorageIdleProduct : public MetaDataStorageIdleUpgrade {
public:
    double value = 0.0;  // of a single product
    static void marks(Marks& on) {
        on.Sheet("Product");
        on("value").Column("Value");
    }

private:
    FIELDS(MetaDataStorageIdleUpgrade, value)
};

// Defines a row class without additional columns.
#define UPGRADE_SHEET(Class, Kind, sheet)                         \
    class Class : public Kind {                                   \
    public:                                                       \
        static void marks(Engine::Marks& on) { on.Sheet(sheet); } \
                                                                  \
    private:                                                      \
        FIELDS(Kind)                                              \
    };

// Each line makes a distinct type, even where the columns are the same. The type alone then
// selects the table in GetDataStorage<Row>() and the sheet name in MarksOf<Row>().
UPGRADE_SHEET(MetaDataStorageIdleInputRate, MetaDataStorageIdleRate, "Input Rate")
UPGRADE_SHEET(MetaDataStorageIdleInputCapacity1, MetaDataStorageIdleCapacity, "Input Capacity 1")
UPGRADE_SHEET(MetaDataStorageIdleInputCapacity2, MetaDataStorageIdleCapacity, "Input Capacity 2")
UPGRADE_SHEET(MetaDataStorageIdleProcessingRate, MetaDataStorageIdleRate, "Processing Rate")
UPGRADE_SHEET(MetaDataStorageIdleProcessingCapacity1, MetaDataStorageIdleCapacity, "Processing Capacity 1")
UPGRADE_SHEET(MetaDataStorageIdleProcessingCapacity2, MetaDataStorageIdleCapacity, "Processing Capacity 2")
UPGRADE_SHEET(MetaDataStorageIdleOutputRate, MetaDataStorageIdleRate, "Output Rate")
UPGRADE_SHEET(MetaDataStorageIdleOutputCapacity1, MetaDataStorageIdleCapacity, "Output Capacity 1")
UPGRADE_SHEET(MetaDataStorageIdleOutputCapacity2, MetaDataStorageIdleCapacity, "Output Capacity 2")
UPGRADE_SHEET(MetaDataStorageIdleDeliveryRate, MetaDataStorageIdleRate, "Delivery Rate")
UPGRADE_SHEET(MetaDataStorageIdleDeliveryCapacity1, MetaDataStorageIdleCapacity, "Delivery Capacity 1")
UPGRADE_SHEET(MetaDataStorageIdleDeliveryCapacity2, MetaDataStorageIdleCapacity, "Delivery Capacity 2")
UPGRADE_SHEET(MetaDataStorageIdleCraneRate, MetaDataStorageIdleRate, "Crane Rate")
UPGRADE_SHEET(MetaDataStorageIdleCarLotCapacity, MetaDataStorageIdleCapacity, "Car Lot Capacity")
UPGRADE_SHEET(MetaDataStorageIdleStorage1, MetaDataStorageIdleCapacity, "Storage 1")
UPGRADE_SHEET(MetaDataStorageIdleStorage2, MetaDataStorageIdleCapacity, "Storage 2")
UPGRADE_SHEET(MetaDataStorageIdleExtractionRate1, MetaDataStorageIdleRate, "Extraction Rate 1")
UPGRADE_SHEET(MetaDataStorageIdleOrdersRate, MetaDataStorageIdleRate, "Orders Rate")
UPGRADE_SHEET(MetaDataStorageIdleOffersRate, MetaDataStorageIdleRate, "Offers Rate")
UPGRADE_SHEET(MetaDataStorageIdleBreakerCapacity, MetaDataStorageIdleCapacity, "Breaker Capacity")
UPGRADE_SHEET(MetaDataStorageIdleExtractorCapacity, MetaDataStorageIdleCapacity, "Extractor Capacity")
UPGRADE_SHEET(MetaDataStorageIdleWorkshopQueueCapacity, MetaDataStorageIdleCapacity,
              "Workshop Queue Capacity")

#undef UPGRADE_SHEET

}  // namespace Template
