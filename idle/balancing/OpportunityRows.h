/*
 * Defines the timed offers: boosts, income multipliers and rewards. An abstract base holds the
 * timing and the multiplier, and leaves it to each kind to say how it is identified. Code can
 * therefore handle any offer through the base and tell offers apart by their placement.
 */
#pragma once

#include "idle/balancing/MetaDataStorageIdle.h"

#include <string>

// Offers that are available for a limited time. Times are in seconds.
namespace Template {

class MetaDataStorageIdleOpportunity : public MetaDataStorageNodeIdle {
public:
    int offerDuration = 0;
    int duration = 0;
    int lockout = 0;
    // Starts at zero, not at the neutral 1.0, so an unfilled row is not a neutral offer.
    float multiplier = 0.0f;

    // Identifies the offer to the advert service, in stored keys and in analytics.
    virtual std::string Placement() const = 0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, offerDuration, duration, lockout, multiplier)
};

// Its placement depends on the type alone, so two boost rows of the same type share one placement.
class MetaDataStorageIdleBoostOpportunity : public MetaDataStorageIdleOpportunity {
public:
    enum class Type { XP, Income, Speed };
    NESTED_ENUMERATION(Type, XP, Income, Speed)

    Type type = Type::XP;

    std::string Placement() const override;
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleOpportunity, type)
};

class MetaDataStorageIdleMultiplierOpportunity : public MetaDataStorageIdleOpportunity {
public:
    // The only part of the placement that varies, so it must differ between rows.
    int id = 0;

    std::string Placement() const override;
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleOpportunity, id)
};

class MetaDataStorageIdleRewardOpportunity : public MetaDataStorageIdleOpportunity {
public:
    // The names go into placements when a row has no id, so renaming one changes the keys built
    // from it.
    enum class Type {
        Random,
        Vip,
        Offer1,
        Offer2,
        Offer3,
        Offer4,
        Offer5,
        Offer6,
        Offer7,
        Offer8,
        Offer9,
        Offer10
    };
    // Keep the same names here as in the enumeration above.
    NESTED_ENUMERATION(Type, Random, Vip, Offer1, Offer2, Offer3, Offer4, Offer5, Offer6, Offer7, Offer8,
                       Offer9, Offer10)

    Type type = Type::Random;
    // Optional. When set, it replaces the type name in the placement, which lets several rows of
    // one type stay distinct.
    std::string id;

    std::string Placement() const override;
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleOpportunity, type, id)
};

}  // namespace Template
