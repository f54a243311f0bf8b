/*
 * Checks the balancing rows against rules that the game relies on and returns one sentence for
 * each breach. BrokenRules creates a Rules object, whose Check runs the groups one after the
 * other. They report through Require, which notes a breach and goes on, so a single run shows the
 * faults of many rows. The groups share the table of items that Items builds.
 */
#include "tests/content/BalanceRules.h"

#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "idle/balancing/MenuRows.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/OpportunityRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <regex>
#include <set>

using namespace Template;
using Template::AreaId;

namespace {

class Rules {
public:
    explicit Rules(const Corvane::DataStorage& balancing) : m_balancing(balancing) {}

    std::vector<std::string> Check() {
        SingleRows();
        Numbers();
        UpgradeLevels();
        Stations();
        // Must run before Cars and Recipes, which look their items up in m_items. With an empty
        // table their items would all seem to be missing.
        Items();
        Cars();
        Recipes();
        Orders();
        Offers();
        Menus();
        // Moves the list out of the object, so Check is meant for one call per object.
        return std::move(m_broken);
    }

private:
    template <class Row>
    std::vector<Engine::Ref<Row>> Rows() const {
        return m_balancing.GetDataStorage<Row>();
    }
    // Does not stop the caller. Code after a broken rule still sees the bad row and must cope with
    // it, for instance with a null template.
    void Require(bool holds, const Corvane::DataStorageNode& row, const std::string& rule) {
        if (!holds)
            m_broken.push_back(row.ObjectName() + ": " + rule);
    }
    void Require(bool holds, const std::string& sheet, const std::string& rule) {
        if (!holds)
            m_broken.push_back(sheet + ": " + rule);
    }

    template <class Row>
    void One(const std::string& sheet) {
        Require(Rows<Row>().size() == 1, sheet, "must have exactly one row");
    }
    void SingleRows() {
        One<MetaDataStorageIdleGlobals>("Globals");
        One<MetaDataStorageIdleOrdersGlobals>("Orders Globals");
        One<MetaDataStorageIdleWorld>("Worlds");
        One<MetaDataStorageIdleZone>("Zones");
        One<MetaDataStorageIdleLevelUp>("Level Up");
        // A loop instead of a look at the first row, so that an empty sheet is reported above and
        // does no harm here.
        for (const auto& row : Rows<MetaDataStorageIdleGlobals>())
            Require(row->cycleTime > 0.0f, *row, "a cycle must take time");
    }

    void Numbers() {
        // Goes through the described fields of each row, so a new number column is covered without
        // a change here. Fields of other kinds pass.
        for (const auto& row : m_balancing.GetAsset().DataStorage()) {
            for (const Engine::DescribedField& field : row->GetClass().GetFields()) {
                const void* value = field.At(static_cast<const Engine::Object*>(row.Get()));
                const bool isNegative =
                    (field.type->kind == Engine::FieldKind::Int32 && *static_cast<const int*>(value) < 0) ||
                    (field.type->kind == Engine::FieldKind::Float && *static_cast<const float*>(value) < 0) ||
                    (field.type->kind == Engine::FieldKind::Double && *static_cast<const double*>(value) < 0);
                Require(!isNegative, *row, field.marks->column + " must not be negative");
            }
        }
    }

    // ---- Upgrades

    void Price(double price, const Corvane::DataStorageNode& row) {
        // The unit is the place of the third figure. For 12345 the logarithm is 4.09, so the unit
        // is 10^(4-2) = 100 and the rest of 45 breaks the rule, while 12300 passes. Below 1000 the
        // unit is 1, which demands a whole number and also keeps a price of 0 away from the
        // logarithm.
        const double unit = price < 1000.0 ? 1.0 : std::pow(10.0, std::floor(std::log10(price)) - 2.0);
        Require(std::fmod(price, unit) == 0.0, row, "a price must have at most three figures");
        // So 1500 is refused, 1550 and 2000 pass, and 0 is exempt.
        Require(price == 0.0 || price >= 2000.0 || std::fmod(price, 100.0) != 0.0, row,
                "a price below 2000 must not be a multiple of 100");
    }

    void UpgradeLevels() {
        // One list per class, in the order of the rows. A row's place in its list is its level.
        std::map<std::string, std::vector<Engine::Ref<MetaDataStorageIdleUpgrade>>> sheets;
        for (const auto& row : Rows<MetaDataStorageIdleUpgrade>()) {
            // Rows that unlock a station are upgrades by class but do not form levels. Stations
            // checks them.
            if (!IsUnlock(*row))
                sheets[row->GetClass().Name()].push_back(row);
        }
        for (const auto& [sheet, levels] : sheets) {
            // A list exists only once a row has been added, so front is valid.
            Require(levels.front()->isActive, *levels.front(), "a sheet must begin with an active row");
            for (std::size_t level = 1; level < levels.size(); ++level) {
                const auto& row = levels[level];
                // Together with the rule for the first row, this makes the active rows one
                // unbroken run from the start: active, inactive, active breaks it at the third
                // row.
                Require(!row->isActive || levels[level - 1]->isActive, *row,
                        "inactive rows must stand at the end");
                // Equal prices break this too.
                Require(row->cost > levels[level - 1]->cost, *row, "prices must rise from level to level");
                Price(row->cost, *row);
            }
        }
        // Nobody could buy the upgrade, and the game would fail to find its first row.
        for (const auto* type :
             Engine::Current().GetClasses().Implementers(Engine::KeyOf<MetaDataStorageIdleUpgrade>())) {
            const std::string& sheet = type->GetMarks().sheet;
            // Compares the exact class, so a row of a derived class does not count for its base.
            const auto isOfSheet = [&](const auto& row) { return &row->GetClass() == type; };
            // A class that names no sheet needs no row.
            Require(sheet.empty() || std::ranges::any_of(Rows<MetaDataStorageIdleUpgrade>(), isOfSheet),
                    sheet, "must be named in sheets.txt and have a row");
        }
        constexpr std::size_t WorkersOfAStation = 3, LongestQueue = 6, LotsOfTheYard = 9;
        Require(Rows<MetaDataStorageIdleExtractorCapacity>().size() == WorkersOfAStation,
                "Extractor Capacity", "must have a row for each worker of a station");
        Require(Rows<MetaDataStorageIdleBreakerCapacity>().size() == WorkersOfAStation, "Breaker Capacity",
                "must have a row for each crew of a breaker");
        // An upper limit only, unlike the exact counts around it: a shorter sheet is allowed.
        Require(Rows<MetaDataStorageIdleWorkshopQueueCapacity>().size() <= LongestQueue,
                "Workshop Queue Capacity", "must have at most six rows");
        const auto lots = Rows<MetaDataStorageIdleCarLotCapacity>();
        Require(lots.size() == LotsOfTheYard, "Car Lot Capacity", "must have a row for each lot");
        for (std::size_t level = 0; level < lots.size(); ++level) {
            // Level counts from 0 and amount from 1: the first row must hold 1 and the ninth 9.
            Require(lots[level]->amount == static_cast<int>(level) + 1 &&
                        lots[level]->display == lots[level]->amount,
                    *lots[level], "level, amount and display must count the lots");
        }
        Deliveries();
        const auto crane = Rows<MetaDataStorageIdleCraneRate>();
        for (const auto& row : crane) {
            // With a first multiplier of 2.0, a display of 50 demands 2.0 * 1.5 = 3.0. The first
            // row is compared with itself, so its display must be about 0.
            const double speed = crane.front()->multiplier * (1.0 + row->display / 100.0);
            Require(std::abs(row->multiplier - speed) < 0.01, *row,
                    "the display must be the gain in per cent");
        }
    }

    // The truck departs ten seconds before a car is due.
    void Deliveries() {
        // One number and one small letter: "30s" passes, "10s" is too short, and "1m30s" does not
        // match at all.
        const std::regex seconds("([0-9]+)[a-z]");
        std::smatch found;
        for (const auto& row : Rows<MetaDataStorageIdleDeliveryRate>()) {
            const bool isTime = std::regex_match(row->displayName, found, seconds);
            // The conversion runs only after a match, since found holds no number otherwise.
            Require(isTime && std::stoi(found[1]) > 10, *row, "the display name must be a time above 10s");
        }
    }

    // ---- Stations

    static bool IsUnlock(const MetaDataStorageIdleUpgrade& row) {
        return dynamic_cast<const MetaDataStorageIdleExtractorModifiers*>(&row) ||
               dynamic_cast<const MetaDataStorageIdleWorkshopModifiers*>(&row);
    }

    void Stations() {
        // Shared by the three sheets below, so a station that appears in two of them is found as
        // well.
        std::set<AreaId> sold;
        const auto sells = [&](AreaId area, double price, const char* kind, const auto& row) {
            Require(Engine::NameOf(area).starts_with(kind), row, "another sheet must sell this station");
            // The second member of the result is false if the area was already in the set.
            Require(sold.insert(area).second, row, "a station must be sold only once");
            // A row whose class is not an upgrade has no isActive to look at and passes the next
            // rule.
            const auto* upgrade = dynamic_cast<const MetaDataStorageIdleUpgrade*>(&row);
            Require(!upgrade || upgrade->isActive, row, "a station that is sold must be active");
            Price(price, row);
        };
        for (const auto& row : Rows<MetaDataStorageIdleExtractorModifiers>())
            sells(row->areaId, row->extractorUnlockCost, "Area_Extractor_", *row);
        for (const auto& row : Rows<MetaDataStorageIdleBreakerModifiers>())
            sells(row->areaId, row->breakerUnlockCost, "Area_Breaker", *row);
        for (const auto& row : Rows<MetaDataStorageIdleWorkshopModifiers>()) {
            sells(row->areaId, row->unlockCost, "Area_Workshop_", *row);
        }
        for (const auto& [name, value] : Engine::NamesOf<AreaId>().Entries()) {
            const auto area = static_cast<AreaId>(value);
            // Rests on the order of the enumeration. An area added after Area_Extractor_Rubber
            // needs a row that sells it, unless it is excepted here like Area_Storage_Crafted.
            const bool isForSale =
                area >= AreaId::Area_Extractor_Rubber && area != AreaId::Area_Storage_Crafted;
            // Works both ways: it finds a station that nobody sells and a row that sells what is
            // not for sale.
            Require(sold.contains(area) == isForSale, std::string(name),
                    isForSale ? "must have a row that sells it" : "must not be for sale");
        }
    }

    // ---- Items, cars, recipes

    static bool IsRaw(const Engine::Ref<Template::PartData>& item) {
        // The cast of a null pointer gives null, so an item that was not found counts as not raw.
        return dynamic_cast<Template::RawMaterialObject*>(item.Get()) != nullptr;
    }

    void Items() {
        int next = 0;  // the first material that may still come
        for (const auto& row : Rows<MetaDataStorageIdleItemData>()) {
            const std::string& name = row->itemName;
            Require(name.starts_with("item_") && name == Engine::LowerAscii(name), *row,
                    "an item's name must begin with item_, in small letters");
            // The null test comes first, so a row without a template breaks the rule and is not
            // followed.
            Require(row->partItem && row->partItem->GetSceneObject().ObjectName() == name, *row,
                    "an item's template must have its name");
            Require(row->partItem && row->partItem->icon, *row, "an item must have an icon");
            if (const auto* raw = dynamic_cast<Template::RawMaterialObject*>(row->partItem.Get())) {
                const int material = static_cast<int>(raw->materialType);
                // Materials 0, 2, 3 pass, but a second 2 fails because next is then 3. Gaps are
                // allowed here; the loop over the names below finds a missing material.
                Require(material >= next, *row, "raw materials must stand in their order");
                next = material + 1;
                Require(row->baseProcessingTime > 0, *row, "stripping must take time");
            }
            // Keeps the first row if a name comes twice. A row without a template is stored too,
            // so contains can be true where Item gives null.
            m_items.emplace(name, row->partItem);
        }
        for (const auto& [name, _] : Engine::NamesOf<Template::MaterialType>().Entries()) {
            // The material "Rubber" asks for the item "item_rubber".
            const std::string item = "item_" + Engine::LowerAscii(name);
            Require(m_items.contains(item), item, "must have a row in All Items");
        }
    }

    // The item that a station extracts: "item_rubber" for "Area_Extractor_Rubber".
    static std::string ItemOf(AreaId extractor) {
        const std::string name = Engine::NameOf(extractor);
        return "item_" + Engine::LowerAscii(name.substr(name.rfind('_') + 1));
    }

    void Cars() {
        bool isAnyFree = false;
        for (const auto& row : Rows<MetaDataStorageIdleCar>()) {
            // A misspelt component fails here as well: Item gives null, and IsRaw is false for it.
            Require(row->component1 != row->component2 && IsRaw(Item(row->component1)) &&
                        IsRaw(Item(row->component2)),
                    *row, "a car must hold two different raw materials");
            Require(row->component1 == ItemOf(row->unlockDependency), *row,
                    "a car's first material must be that of its station");
            // A car counts as one for a new player if it depends on the rubber station.
            isAnyFree |= row->unlockDependency == AreaId::Area_Extractor_Rubber;
        }
        Require(isAnyFree, "Cars Controller", "must have a car for a new player");
    }

    Engine::Ref<Template::PartData> Item(const std::string& name) const {
        // A lookup with find, as the index operator would add the missing name to the table and
        // cannot be used in a const method.
        const auto found = m_items.find(name);
        return found == m_items.end() ? nullptr : found->second;
    }

    template <class Row>
    int FirstAmount() const {
        const auto rows = Rows<Row>();
        // An empty sheet gives no places, so recipes that need that store are reported.
        return rows.empty() ? 0 : rows.front()->amount;
    }

    void Recipes() {
        const int rawPlaces = FirstAmount<MetaDataStorageIdleStorage1>();
        const int partPlaces = FirstAmount<MetaDataStorageIdleStorage2>();
        std::set<std::string> alone;
        std::set<AreaId> withDefault, workshops;
        for (const auto& row : Rows<MetaDataStorageIdleWorkshopsController>()) {
            // Quantities are summed over the ingredients: two rubber, three metal and one crafted
            // part give raw 5 and parts 1.
            int raw = 0, parts = 0;
            const auto& ingredients = row->GetIngrediants();
            // The conditional yields one of the two variables itself, so the quantity is added
            // directly to the right sum.
            for (const Template::CraftingIngredient& one : ingredients)
                (IsRaw(one.item) ? raw : parts) += one.qty;
            Require(raw <= rawPlaces && parts <= partPlaces, *row,
                    "the ingredients of a recipe must fit into the first stores");
            // Counts the entries and not the quantity: a recipe of three rubber and nothing else
            // is included.
            if (ingredients.size() == 1)
                alone.insert(ingredients.front().item->GetSceneObject().ObjectName());
            Require(m_items.contains(row->craftedItem), *row, "what is made must have a row in All Items");
            workshops.insert(row->workshop);
            // A workshop can start only with a recipe that is both unlocked and free.
            if (row->isDefaultUnlock && row->unlockCost == 0.0)
                withDefault.insert(row->workshop);
            Price(row->unlockCost, *row);
        }
        // The set holds the workshops that occur in recipes, so one without a recipe can be found
        // only from the sheet that sells it.
        for (const auto& row : Rows<MetaDataStorageIdleWorkshopModifiers>())
            Require(workshops.contains(row->areaId), Engine::NameOf(row->areaId), "must have a recipe");
        for (const char* material : {"item_rubber", "item_metal", "item_glass"})
            Require(alone.contains(material), material, "some recipe must take nothing else");
        for (const AreaId workshop : workshops)
            Require(withDefault.contains(workshop), Engine::NameOf(workshop),
                    "must have a recipe from the start");
        for (const auto& row : Rows<MetaDataStorageIdleOrdersGlobals>()) {
            // With 8 places for raw materials, a maximum of 4 passes (2 * 4 = 8) and 5 does not.
            Require(2 * row->maxT0InOrder <= rawPlaces && 2 * row->maxT1InOrder <= partPlaces, *row,
                    "two items of an order must fit into the first stores");
        }
    }

    void Orders() {
        // Starting at -1 lets the first level ask for 0 orders.
        int level = 0, completed = -1;
        for (const auto& row : Rows<MetaDataStorageIdleOrdersController>()) {
            // The count goes on whatever the row says, so after a gap such as 1, 2, 4, 5 both the
            // 4 and the 5 are reported.
            Require(row->orderLevel == ++level, *row, "the order levels must count up from 1");
            Require(row->progress > completed, *row,
                    "each level must ask for more orders than the one before");
            completed = row->progress;
        }
    }

    // ---- Offers and menus

    void Offers() {
        int id = 0;
        // The first link has the number 0.
        for (const auto& row : Rows<MetaDataStorageIdleMultiplierOpportunity>())
            Require(row->id == id++, *row, "the links of the chain must count up by one");
        for (const auto& row : Rows<MetaDataStorageIdleBoostOpportunity>()) {
            using Type = MetaDataStorageIdleBoostOpportunity::Type;
            Require(row->type != Type::XP, *row, "a boost must not be one of experience, which nobody gains");
            // An exact comparison is fine, since a float holds 2 without rounding.
            Require(row->type != Type::Speed || row->multiplier == 2.0f, *row, "a speed boost must double");
        }
    }

    void Menus() {
        for (const auto& row : Rows<MetaDataStorageIdleButton>()) {
            // The second part rests on the order of the enumeration: a kind added after
            // BreakerCapacity is refused in the main menu too.
            const bool isOfStation =
                row->type == IdleUpgrade::CraneRate || row->type >= IdleUpgrade::BreakerCapacity;
            Require(!isOfStation, *row, "the upgrade must have an icon in the main menu");
        }
        Require(Rows<MetaDataStorageIdleTab>().empty(), "Tabs", "must be empty");
        const std::size_t packs = Rows<MetaDataStorageIdleIap>().size();
        Require(packs == 0 || packs == 3, "IAPs", "must have no packs or three");
    }

    // Only a reference, so the balancing data must outlive this object.
    const Corvane::DataStorage& m_balancing;
    std::map<std::string, Engine::Ref<Template::PartData>> m_items;
    std::vector<std::string> m_broken;
};

}  // namespace

std::vector<std::string> BrokenRules(const Corvane::DataStorage& balancing) {
    // The temporary lives until the end of the statement, by which time the list has been moved
    // into the result.
    return Rules(balancing).Check();
}
