/*
 * Decides whether a player fits one row of the segment table, and ties the fields of both row
 * types to sheet columns. BaseTemplateInitialiser::Segment first looks up a tier by region, then
 * passes it to CheckRequirements of the segment rows until one accepts. The check depends only on
 * its arguments and the row.
 */
#include "idle/segments/MetaDataStorageTemplate.h"

#include <fmt/format.h>

namespace Template {

std::string MetaDataStorageTemplateSegmentTier::GetDisplayName(int, const DataStorageNodeList&) const {
    return fmt::format("{} ({})", region, tier);
}

void MetaDataStorageTemplateSegmentTier::marks(Marks& on) {
    on.Sheet("Segment Tier");
    on("region").UniqueColumn("Region").KeepCase();
    on("tier").Column("Tier");
}

bool MetaDataStorageTemplateSegment::CheckRequirements(const std::string& segmentTier,
                                                       const std::string& segmentVariant, int day,
                                                       bool hasIapPurchase,
                                                       const std::map<int, int>& advertCountMap,
                                                       int secondsSinceAdvert) const {
    const auto adverts = [&](int days) {
        int count = 0;
        // With 2 adverts today, 1 yesterday and 4 five days ago, adverts(1) is 2, adverts(3) is 3
        // and adverts(7) is 7.
        for (const auto& [daysAgo, adverts] : advertCountMap) {
            if (daysAgo >= 0 && daysAgo < days)
                count += adverts;
        }
        return count;
    };
    // Unlike the variant, an empty tier is no wildcard: it matches only an empty segmentTier.
    if (segmentTier != tier)
        return false;
    if (!variant.empty() && variant != segmentVariant)
        return false;
    if (day1 && day != 1)
        return false;
    if (hasPurchases && !hasIapPurchase)
        return false;
    if (adverts(1) < oneDayAdverts || adverts(3) < threeDayAdverts || adverts(7) < sevenDayAdverts)
        return false;
    // An upper limit, in contrast to the advert counts: 300 accepts 300 seconds and refuses 301.
    // Zero or less switches it off.
    return timeSinceAdvert <= 0 || timeSinceAdvert >= secondsSinceAdvert;
}

std::string MetaDataStorageTemplateSegment::GetDisplayName(int, const DataStorageNodeList&) const {
    return id;
}

void MetaDataStorageTemplateSegment::marks(Marks& on) {
    on.Sheet("Segment");
    on("id").Column("ID");
    on("tier").Column("Tier");
    on("variant").Column("Variant");
    on("day1").Column("Day 1");
    on("hasPurchases").Column("Has Purchases");
    on("oneDayAdverts").Column("1 Day Adverts");
    on("threeDayAdverts").Column("3 Day Adverts");
    on("sevenDayAdverts").Column("7 Day Adverts");
    on("timeSinceAdvert").Column("Time Since Advert");
}

}  // namespace Template
