#pragma once

#include "engine/classes/Fields.h"

#include <string>

namespace Template {

// How this build is known to the advert network. Empty in the shipped game, which shows no adverts.
struct AdvertConfiguration {
    std::string advertisingIdIos, advertisingSecretIos, bannerIdIos, interstitialIdIos, rewardedIdIos;
    std::string advertisingIdAndroid, advertisingSecretAndroid, bannerIdAndroid, interstitialIdAndroid,
        rewardedIdAndroid;
    RECORD(advertisingIdIos, advertisingSecretIos, bannerIdIos, interstitialIdIos, rewardedIdIos,
           advertisingIdAndroid, advertisingSecretAndroid, bannerIdAndroid, interstitialIdAndroid,
           rewardedIdAndroid)
};

}  // namespace Template
