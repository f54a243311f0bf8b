#include "idle/balancing/OpportunityRows.h"

#include "engine/base/Text.h"
#include "engine/classes/Value.h"

namespace Template {

std::string MetaDataStorageIdleOpportunity::GetDisplayName(int, const DataStorageNodeList&) const {
    return "x" + Value(multiplier).Text() + " " + std::to_string(duration) + "s";
}

void MetaDataStorageIdleOpportunity::marks(Marks& on) {
    on("offerDuration").Column("Offer Duration");
    on("duration").Column("Duration");
    on("lockout").Column("Lockout");
    on("multiplier").Column("Multiplier");
}

std::string MetaDataStorageIdleBoostOpportunity::Placement() const {
    return LowerAscii(NameOf(type)) + "_boost";
}

std::string MetaDataStorageIdleBoostOpportunity::GetDisplayName(int index,
                                                                const DataStorageNodeList& nodeList) const {
    return NameOf(type) + " boost " + MetaDataStorageIdleOpportunity::GetDisplayName(index, nodeList);
}

void MetaDataStorageIdleBoostOpportunity::marks(Marks& on) {
    on.Sheet("Boost Opportunities");
    on("type").Column("Type");
}

std::string MetaDataStorageIdleMultiplierOpportunity::Placement() const {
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
    return (id.empty() ? LowerAscii(NameOf(type)) : id) + "_placement";
}

std::string MetaDataStorageIdleRewardOpportunity::GetDisplayName(int index,
                                                                 const DataStorageNodeList& nodeList) const {
    return NameOf(type) + " reward " + MetaDataStorageIdleOpportunity::GetDisplayName(index, nodeList);
}

void MetaDataStorageIdleRewardOpportunity::marks(Marks& on) {
    on.Sheet("Reward Opportunities");
    on("type").Column("Type");
    on("id").Column("ID").Optional();
}

}  // namespace Template
