/*
 * Defines the advert enums, each followed by an ENUMERATION line that repeats its values, so a new
 * value has to be added in both places.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Enumeration.h"

namespace Corvane {

enum class AdType { Interstitial, OfferWall, VideoReward, Banner };
ENUMERATION(AdType, Interstitial, OfferWall, VideoReward, Banner)

enum class BannerPosition { Bottom, Top, BottomLeft, BottomRight, TopLeft, TopRight, Center };
ENUMERATION(BannerPosition, Bottom, Top, BottomLeft, BottomRight, TopLeft, TopRight, Center)

enum class AdTestDeviceType { AdMob, Facebook };
ENUMERATION(AdTestDeviceType, AdMob, Facebook)

}  // namespace Corvane
