#pragma once

#include "core/EngineAssetObject.h"
#include "engine/classes/Enumeration.h"

#include <string>
#include <string_view>
#include <vector>

namespace Template {

// The products that this build sells for real money.
class RuntimeIapConfiguration : public EngineAssetObject {
public:
    static constexpr std::string_view RuntimeIapConfigurationName = "configuration/runtimeiapconfiguration";

    struct Iap {
        enum class IapType { Consumable, NonConsumable, NoAds, Skip, Manager, DoubleMoney };
        NESTED_ENUMERATION(IapType, Consumable, NonConsumable, NoAds, Skip, Manager, DoubleMoney)

        std::string suffix;
        IapType type = IapType::Consumable;
        RECORD(suffix, type)
    };

    std::string iapPrefix;  // prefix of the product ids; empty: the application id
    std::vector<Iap> iapList;
    bool noAdsOnPurchase = false;

    static Ref<RuntimeIapConfiguration> GetInstance();  // null when the build has no such file

    std::string IapIdentifier() const;
    std::string GetIapIdentifier(const Iap& iap) const { return IapIdentifier() + "." + iap.suffix; }

private:
    FIELDS(EngineAssetObject, iapPrefix, iapList, noAdsOnPurchase)
};

}  // namespace Template
