/*
 * Builds the display names and placements of the timed offers and ties their fields to columns.
 * The base class formats the multiplier and duration, and each derived class puts its own words in
 * front. Placements are made from the type or the id, so changing either gives the offer a new
 * identity.
 */
#include "idle/balancing/OpportunityRows.h"

#include "engine/base/Text.h"
#include "engine/classes/Value.h"

#include <fmt/format.h>

namespace Template {

// A multiplier of 2 for 300 seconds reads "x2 300s", given that Value writes the number as "2".
std::string MetaDataStorageIdleOpportunity::GetDisplayName(int, const DataStorageNodeList&) const {
    return fmt::format("x{} {}s", Value(multiplier).Text(), duration);
}

// Names no sheet, since these four columns are shared by the derived offers.
void MetaDataStorageIdleOpportunity::marks(Marks& on) {
    on("offerDuration").Column("Offer Duration");
    on("duration").Column("Duration");
    on("lockout").Column("Lockout");
    on("multiplier").Column("Multiplier");
}

// Income gives "income_boost". Renaming an enumerator therefore changes stored keys as well.
std::string MetaDataStorageIdleBoostOpportunity::Placement() const {
    return LowerAscii(NameOf(type)) + "_boost";
}

std::string MetaDataStorageIdleBoostOpportunity::GetDisplayName(int index,
                                                                const DataStorageNodeList& nodeList) const {
    // The class name in front of the call is needed: without it, the method would call itself
    // without end.
    return fmt::format("{} boost {}", NameOf(type),
                       MetaDataStorageIdleOpportunity::GetDisplayName(index, nodeList));
}

void MetaDataStorageIdleBoostOpportunity::marks(Marks& on) {
    on.Sheet("Boost Opportunities");
    on("type").Column("Type");
}

std::string MetaDataStorageIdleMultiplierOpportunity::Placement() const {
    // The id 2 gives "timed_income_boost_2".
    return "timed_income_boost_" + std::to_string(id);
}

std::string MetaDataStorageIdleMultiplierOpportunity::GetDisplayName(
    int index, const DataStorageNodeList& nodeList) const {
    return "Multiplier " + MetaDataStorageIdleOpportunity::GetDisplayName(index, nodeList);
}

void MetaDataStorageIdleMultiplierOpportunity::marks(Marks& on) {
    on.Sheet("Multiplier Opportunities");
    on("id").Column("ID");
}

std::string MetaDataStorageIdleRewardOpportunity::Placement() const {
    // The brackets let the suffix apply to both cases. Offer3 without an id gives
    // "offer3_placement", and the id "Gift" gives "Gift_placement", because only the type name is
    // put in lower case.
    return (id.empty() ? LowerAscii(NameOf(type)) : id) + "_placement";
}

std::string MetaDataStorageIdleRewardOpportunity::GetDisplayName(int index,
                                                                 const DataStorageNodeList& nodeList) const {
    return fmt::format("{} reward {}", NameOf(type),
                       MetaDataStorageIdleOpportunity::GetDisplayName(index, nodeList));
}

void MetaDataStorageIdleRewardOpportunity::marks(Marks& on) {
    on.Sheet("Reward Opportunities");
    on("type").Column("Type");
    on("id").Column("ID").Optional();
}

}  // namespace Template
