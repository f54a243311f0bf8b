/*
 * Turns the upgrade sheets of the balancing data into lists of levels that can be looked up by
 * upgrade and level number. A constant table holds one line per upgrade, with functions bound to
 * its row type, so that the remaining code can treat different row types alike. The numeric value
 * of an IdleUpgrade is its index both in that table and in m_levels, and a static_assert checks
 * this for the table. Read has to run before Find or Get can deliver a level, because the lists
 * are empty until then.
 */
#include "idle/balancing/UpgradeTable.h"

#include "data/tables/DataStorage.h"
#include "engine/base/Text.h"
#include "engine/classes/Classes.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/YardRows.h"

#include <fmt/format.h>

#include <algorithm>
#include <type_traits>

namespace Template {
namespace {

// Keeps only the active rows, which come first.
template <class Row>
std::vector<UpgradeTable::Level> ReadLevels(const DataStorage& balancing) {
    // The position in this list is the level number: if the first three of five rows are active,
    // rows 0 to 2 become levels 0 to 2.
    std::vector<UpgradeTable::Level> levels;
    const auto& rows = balancing.GetDataStorage<Row>();
    const auto count = std::ranges::count_if(rows, [](const Ref<Row>& row) { return row->isActive; });
    for (const Ref<Row>& row : std::span(rows).first(static_cast<std::size_t>(count))) {
        // Level is an aggregate, so these arguments fill its first three members in the order of
        // declaration. Reordering the members of Level would change what they fill. The other
        // members keep their defaults until the branches below set them.
        UpgradeTable::Level& level = levels.emplace_back(row->cost, row->display, row->displayName);
        // This has to be decided at compile time, because rows of another kind have no multiplier
        // member and the line would not compile for them. Their rate stays empty, which differs
        // from a rate of 0.
        if constexpr (std::is_base_of_v<MetaDataStorageIdleRate, Row>)
            level.rate = row->multiplier;
        if constexpr (std::is_base_of_v<MetaDataStorageIdleCapacity, Row>)
            level.capacity = row->amount;
        // productValue is a plain number without an empty state, so levels from other sheets keep
        // 0.0.
        if constexpr (std::is_base_of_v<MetaDataStorageIdleProduct, Row>)
            level.productValue = row->value;
    }
    return levels;
}

// Builds the line of one upgrade from its row type. The default nullptr becomes an optional that
// holds a null member pointer, so it does have a value; std::nullopt is what makes it empty.
// CraneRate uses the defaults and gets a null cost, a null rate and no itemCost.
template <class Row>
constexpr UpgradeTable::Line UpgradeSheet(IdleUpgrade upgrade,
                                          std::optional<UpgradeTable::Line::Factor> cost = nullptr,
                                          std::optional<IdleModifier> itemCost = {},
                                          std::optional<UpgradeTable::Line::Factor> rate = nullptr) {
    // Callers leave out the rate for capacity and product rows, which would give them the default
    // null pointer. HasRate replaces it with nullopt, so that such a line counts as having no rate
    // at all.
    constexpr bool HasRate = std::is_base_of_v<MetaDataStorageIdleRate, Row>;
    // The values follow the members of Line, where rate comes before itemCost, while the
    // parameters above have them the other way round. The lambdas capture nothing, so they convert
    // to plain function pointers and the table can be a compile-time constant.
    return {upgrade,
            [](Classes& classes) { classes.Add<Row>(); },
            []() -> const std::string& { return MarksOf<Row>().OfClass().sheet; },
            ReadLevels<Row>,
            cost,
            HasRate ? rate : std::nullopt,
            itemCost};
}

// Sheet names, upgrades and factors do not share one numbering. The sheet Car Lot Capacity belongs
// to CarParkCapacity and uses the storageCapacity1 factor, while Storage 1 belongs to
// WarehouseCapacity1 and uses storageCapacity2. Check all three when changing a line.
constexpr auto UpgradeLines = [] {
    using enum IdleUpgrade;
    using Item = IdleModifier;
    using World = MetaDataStorageIdleModifier;
    // The array takes its length from the entries, so a new upgrade needs a line at its place in
    // the enumeration and no count to update. OrdersRate and OffersRate pass {} to leave itemCost
    // empty, because the rate is the parameter after it.
    return std::array{
        UpgradeSheet<MetaDataStorageIdleInputRate>(InputRate, &World::inputRateCostMultiplier,
                                                   Item::InputRateCost, &World::inputRateMultiplier),
        UpgradeSheet<MetaDataStorageIdleInputCapacity1>(InputCapacity1, &World::inputCapacity1CostMultiplier,
                                                        Item::InputCapacity1Cost),
        UpgradeSheet<MetaDataStorageIdleInputCapacity2>(InputCapacity2, &World::inputCapacity2CostMultiplier,
                                                        Item::InputCapacity2Cost),
        UpgradeSheet<MetaDataStorageIdleProduct>(Product, &World::productCostMultiplier, Item::ProductCost),
        UpgradeSheet<MetaDataStorageIdleProcessingRate>(ProcessingRate, &World::processingCostMultiplier,
                                                        Item::ProcessingRateCost,
                                                        &World::processingRateMultiplier),
        UpgradeSheet<MetaDataStorageIdleProcessingCapacity1>(
            ProcessingCapacity1, &World::processingCapacity1CostMultiplier, Item::ProcessingCapacity1Cost),
        UpgradeSheet<MetaDataStorageIdleProcessingCapacity2>(
            ProcessingCapacity2, &World::processingCapacity2CostMultiplier, Item::ProcessingCapacity2Cost),
        UpgradeSheet<MetaDataStorageIdleOutputRate>(OutputRate, &World::outputRateCostMultiplier,
                                                    Item::OutputRateCost, &World::outputRateMultiplier),
        UpgradeSheet<MetaDataStorageIdleOutputCapacity1>(
            OutputCapacity1, &World::outputCapacity1CostMultiplier, Item::OutputCapacity1Cost),
        UpgradeSheet<MetaDataStorageIdleOutputCapacity2>(
            OutputCapacity2, &World::outputCapacity2CostMultiplier, Item::OutputCapacity2Cost),
        UpgradeSheet<MetaDataStorageIdleDeliveryRate>(DeliveryRate, &World::deliveryRateCostMultiplier,
                                                      Item::DeliveryRateCost, &World::deliveryRateMultiplier),
        UpgradeSheet<MetaDataStorageIdleDeliveryCapacity1>(
            DeliveryCapacity1, &World::deliveryCapacity1CostMultiplier, Item::DeliveryCapacity1Cost),
        UpgradeSheet<MetaDataStorageIdleDeliveryCapacity2>(
            DeliveryCapacity2, &World::deliveryCapacity2CostMultiplier, Item::DeliveryCapacity2Cost),
        UpgradeSheet<MetaDataStorageIdleCraneRate>(CraneRate),
        UpgradeSheet<MetaDataStorageIdleCarLotCapacity>(
            CarParkCapacity, &World::storageCapacity1CostMultiplier, Item::StorageCapacity1CostMultiplier),
        UpgradeSheet<MetaDataStorageIdleStorage1>(WarehouseCapacity1, &World::storageCapacity2CostMultiplier,
                                                  Item::StorageCapacity2CostMultiplier),
        UpgradeSheet<MetaDataStorageIdleStorage2>(WarehouseCapacity2, &World::storageCapacity3CostMultiplier,
                                                  Item::StorageCapacity3CostMultiplier),
        UpgradeSheet<MetaDataStorageIdleExtractionRate1>(
            ExtractionRate1, &World::extractionRate1CostMultiplier, Item::ExtractionRate1CostMultiplier,
            &World::extractionRate1Multiplier),
        UpgradeSheet<MetaDataStorageIdleExtractorModifiers>(
            ExtractorModifiers, std::nullopt, Item::ExtractorModifiersCostMultiplier, std::nullopt),
        UpgradeSheet<MetaDataStorageIdleOrdersRate>(OrdersRate, &World::ordersRateCostMultiplier, {},
                                                    &World::ordersRateMultiplier),
        UpgradeSheet<MetaDataStorageIdleOffersRate>(OffersRate, &World::offersRateCostMultiplier, {},
                                                    &World::offersRateMultiplier),
        UpgradeSheet<MetaDataStorageIdleBreakerCapacity>(BreakerCapacity,
                                                         &World::breakerCapacityCostMultiplier),
        UpgradeSheet<MetaDataStorageIdleExtractorCapacity>(ExtractorCapacity,
                                                           &World::extractorCapacityCostMultiplier),
        UpgradeSheet<MetaDataStorageIdleWorkshopQueueCapacity>(WorkshopQueueCapacity,
                                                               &World::workshopQueueCapacityCostMultiplier),
    };
}();

// Compares positions as well as the length, since two swapped lines would keep the length right
// but make LineOf return the wrong upgrade.
constexpr bool EachUpgradeHasItsLine() {
    for (std::size_t index = 0; index < UpgradeLines.size(); ++index) {
        if (static_cast<std::size_t>(UpgradeLines[index].upgrade) != index)
            return false;
    }
    // The loop also accepts a table that ends too early, because each line present is in its
    // place. The count catches an upgrade missing at the end.
    return UpgradeLines.size() == CountOf<IdleUpgrade>();
}
static_assert(EachUpgradeHasItsLine(), "each upgrade needs a line, in the order of IdleUpgrade");

}  // namespace

// The span refers to a constant that lives as long as the program, so callers may keep it.
std::span<const UpgradeTable::Line> UpgradeTable::Lines() {
    return UpgradeLines;
}

// A value outside the enumeration, such as a number cast to IdleUpgrade, makes at() throw
// std::out_of_range.
const UpgradeTable::Line& UpgradeTable::LineOf(IdleUpgrade upgrade) {
    return UpgradeLines.at(static_cast<std::size_t>(upgrade));
}

// Stores each list at the index of its line. Reading again replaces the lists, so pointers and
// references obtained earlier from Find or Get must not be used afterwards.
void UpgradeTable::Read(const DataStorage& balancing) {
    std::ranges::transform(UpgradeLines, m_levels.begin(),
                           [&](const Line& line) { return line.readLevels(balancing); });
}

// Levels count from 0, so the highest level is one less than this result: 3 levels are numbered 0
// to 2.
int UpgradeTable::CountLevels(IdleUpgrade upgrade) const {
    return static_cast<int>(m_levels.at(static_cast<std::size_t>(upgrade)).size());
}

const UpgradeTable::Level* UpgradeTable::Find(IdleUpgrade upgrade, int level) const {
    const std::vector<UpgradeTable::Level>& levels = m_levels.at(static_cast<std::size_t>(upgrade));
    const auto index = static_cast<std::size_t>(level);  // -1 becomes larger than any table
    // With 3 levels, level 2 gives the last entry and level 3 gives null. The pointer refers to an
    // entry of m_levels and is not owned by the caller.
    return index < levels.size() ? &levels[index] : nullptr;
}

const UpgradeTable::Level& UpgradeTable::Get(IdleUpgrade upgrade, int level) const {
    if (const Level* found = Find(upgrade, level))
        return *found;
    // Inactive rows were dropped while reading, so a level can be present in the sheet and still
    // be reported here. If Read has not run yet, the message gives 0 active rows.
    throw KeyNotFound(fmt::format("{} has no level {}: the balancing has {} active rows of its sheet {}",
                                  NameOf(upgrade), level, CountLevels(upgrade),
                                  Quoted(LineOf(upgrade).sheet())));
}

}  // namespace Template
