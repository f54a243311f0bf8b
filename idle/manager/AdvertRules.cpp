/*
 * Decides whether an advert may be requested or shown now. IsAdvertBlocked applies the settings
 * and the no-ads mode, the CanShow methods cover availability and caps, and InterstitialApplicable
 * covers the time since the start and since the last advert. The experiment settings are read at
 * each call, so remote changes take effect at once.
 */
#include "engine/running/Runtime.h"
#include "idle/experiments/BaseTemplateExperimentManager.h"
#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

#include <algorithm>

namespace Template {

bool BasicTemplateGameManager::HasAdvert(AdType type) const {
    return GetAdvertManager()->HasAdvert(type);
}

bool BasicTemplateGameManager::CanShowAdvert(AdType type) {
    return m_debugAdverts ? m_debugAdverts->IsAvailable(type) : HasAdvert(type);
}

bool BasicTemplateGameManager::IsAdvertCapped(AdType type, const std::string& placement, Action onUncapped) {
    return GetAdvertManager()->AdvertCapped(type, placement, std::move(onUncapped));
}

bool BasicTemplateGameManager::CanShowInterstitial(AdvertServedReason) {
    return CanShowAdvert(AdType::Interstitial) && !IsAdvertCapped(AdType::Interstitial);
}

bool BasicTemplateGameManager::CanShowVideoReward(const std::string& placement) {
    // A bypassed video needs neither a loaded advert nor room under the cap.
    return BypassRewardedVideos() ||
           (CanShowAdvert(AdType::VideoReward) && !IsAdvertCapped(AdType::VideoReward, placement));
}

bool BasicTemplateGameManager::BypassRewardedVideos() const {
    const BaseTemplateExperimentManager& experiments = *GetExperimentManager();
    // Either the general switch or a pattern that matches the player's segment is enough.
    return experiments.BypassRewardedVideos->Value() ||
           experiments.RewardedVideoBypassedSegment->Compare(TemplateInitialiser()->Segment());
}

bool BasicTemplateGameManager::IsAdvertBlocked(AdType type) const {
    if (AdvertsDisabled())
        return true;
    switch (type) {
        case AdType::Interstitial:
            return NoAdsMode() || !InterstitialsEnabled();
        case AdType::VideoReward:
            // Bypassed videos are not played, so none need to be loaded. The no-ads mode does not
            // block rewarded videos.
            return BypassRewardedVideos() || !RewardedVideosEnabled();
        case AdType::Banner:
            return NoAdsMode() || !BannersEnabled();
        case AdType::OfferWall:
            break;
    }
    return false;
}

// Keeps an interval after the start, which is longer in the first session, and after other adverts.
bool BasicTemplateGameManager::InterstitialApplicable() const {
    const BaseTemplateExperimentManager& experiments = *GetExperimentManager();
    const double interval = experiments.AdvertInterval->Value();
    double blockTime = experiments.AdvertBlockTime->Value();
    if (GetAnalyticsManager()->FirstSession())
        blockTime = std::max(blockTime, experiments.FirstSessionAdvertBlockTime->Value());
    // With an interval of 60, a block time of 0 and a first-session value of 180, the first
    // session waits 180 seconds and later ones 60.
    if (blockTime < 1.0)
        blockTime = interval;
    const double now = Current().GetClock().RealTime();
    // An interval below one second turns interstitials off.
    return interval >= 1.0 && now - m_gameStartTime > blockTime && now - m_advertShownTime > interval;
}

}  // namespace Template
