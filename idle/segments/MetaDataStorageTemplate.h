/*
 * Declares the rows, the asset and the storage of the segment tables. One row type assigns a tier
 * to a region, the other describes a segment by its conditions, and both derive from a common node
 * type that the asset names as its base. The conditions are private and are evaluated through
 * CheckRequirements.
 */
#pragma once

#include "data/tables/MetaDataStorage.h"

#include <map>
#include <string>
#include <string_view>

// Divides players into named groups.
namespace Template {

// Adds no fields. A row type for these tables derives from it, because BaseNodeType of the asset
// returns its key.
class MetaDataStorageNodeTemplate : public MetaDataStorageNode {
    FIELDS(MetaDataStorageNode)
};

class MetaDataStorageTemplateAsset : public MetaDataStorageAsset {
public:
    TypeKey BaseNodeType() const override { return KeyOf<MetaDataStorageNodeTemplate>(); }
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "MetaDataStorageTemplate"};
    }

private:
    FIELDS(MetaDataStorageAsset)
};

class MetaDataStorageTemplate : public MetaDataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<MetaDataStorageTemplateAsset>(); }

private:
    FIELDS(MetaDataStorage)
};

class MetaDataStorageTemplateSegmentTier : public MetaDataStorageNodeTemplate {
public:
    std::string region;
    std::string tier;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeTemplate, region, tier)
};

// BaseTemplateInitialiser::Segment takes the first row that accepts the player, so a narrow row
// has to come before a wider one.
class MetaDataStorageTemplateSegment : public MetaDataStorageNodeTemplate {
public:
    static constexpr std::string_view ExperimentSegment = "experiment";

    const std::string& Id() const { return id; }
    const std::string& Variant() const { return variant; }

    // `day` is 1 on the player's first day; `advertCountMap` contains the number of completed rewarded videos
    // by how many days ago they were watched.
    bool CheckRequirements(const std::string& segmentTier, const std::string& segmentVariant, int day,
                           bool hasIapPurchase, const std::map<int, int>& advertCountMap,
                           int secondsSinceAdvert) const;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeTemplate, id, tier, variant, day1, hasPurchases, oneDayAdverts, threeDayAdverts,
           sevenDayAdverts, timeSinceAdvert)

    std::string id;
    std::string tier;
    std::string variant;  // empty: any
    // Both flags restrict only when true: false accepts players with and without purchases.
    bool day1 = false;
    bool hasPurchases = false;
    // Minimum counts over overlapping windows: an advert watched today counts towards all three.
    int oneDayAdverts = 0;
    int threeDayAdverts = 0;
    int sevenDayAdverts = 0;
    int timeSinceAdvert = 0;  // in seconds
};

}  // namespace Template
