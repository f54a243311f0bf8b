#pragma once

#include "engine/classes/Fields.h"

#include <string>

namespace Template {

// This build's ids for the advert network. Empty in the shipped game, which shows no adverts.
struct AdvertConfiguration {
    std::string advertisingIdIos, advertisingSecretIos, bannerIdIos, interstitialIdIos, rewardedIdIos;
    std::string advertisingIdAndroid, advertisingSecretAndroid, bannerIdAndroid, interstitialIdAndroid,
        rewardedIdAndroid;
    RECORD(advertisingIdIos, advertisingSecretIos, bannerIdIos, interstitialIdIos, rewardedIdIos,
           advertisingIdAndroid, advertisingSecretAndroid, bannerIdAndroid, interstitialIdAndroid,
           rewardedIdAndroid)
};

}  // namespace Template
