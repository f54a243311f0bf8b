/*
 * Keeps adverts loaded and tells the menus what can be shown. Frame requests the adverts at an
 * interval, and a request must pass the block rules before it goes to the debug adverts or the
 * advert manager. Availability comes back through OnAdvertManagerAdvertAvailable, which raises the
 * events and refreshes the banner. Buttons without a video are noted with the time, so that their
 * wait can be logged.
 */
#include "engine/running/Runtime.h"
#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

namespace Template {
namespace {

constexpr float AdvertRequestInterval = 10.0f;

}  // namespace

void BasicTemplateGameManager::Frame() {
    BaseTemplateGameManager::Frame();
    // Unscaled, so that requests go on while the game time is slowed or stopped.
    m_advertRequestTimer += Current().GetClock().UnscaledDeltaTime();
    if (m_advertRequestTimer >= AdvertRequestInterval) {
        RequestAdverts();
        // Starts again from zero, so a long frame causes one round of requests, not several.
        m_advertRequestTimer = 0.0f;
    }
    if (m_debugAdverts)
        m_debugAdverts->ReportAvailability();
}

void BasicTemplateGameManager::RequestAdverts() {
    RequestAdvert(AdType::Banner);
    RequestAdvert(AdType::VideoReward);
    RequestAdvert(AdType::Interstitial);
}

void BasicTemplateGameManager::RequestAdvert(AdType type) {
    if (IsAdvertBlocked(type) || !AllowRequestAdvert(type))
        return;
    if (m_debugAdverts)
        return m_debugAdverts->Request(type);
    const bool isRequested = GetAdvertManager()->RequestAdvert(
        type, [=, this] { GetAnalyticsManager()->LogAdvertLoaded(type); },
        [=, this](const std::string& message) {
            GetAnalyticsManager()->LogAdvertRequestFailed(type, message);
        });
    // Logged only if the manager accepted the request; the two callbacks log its outcome.
    if (isRequested)
        GetAnalyticsManager()->LogAdvertRequested(type);
}

// Only one request runs at a time; the regular requests repeat any that are skipped.
void BasicTemplateGameManager::RequestAdvert(AdType type, float delay) {
    if (!m_delayedRequest.IsRunning())
        m_delayedRequest = StartRoutine(RequestAdvertDelayed(type, delay));
}

Routine BasicTemplateGameManager::RequestAdvertDelayed(AdType type, float delay) {
    co_await Seconds(delay);
    // Checks the rules again, as they may have changed during the delay.
    RequestAdvert(type);
}

// ---- Events for the menus

void BasicTemplateGameManager::OnAdvertManagerAdvertAvailable(AdType type, bool available) {
    AdvertAvailabilityHasChanged(type, available);
    if (type == AdType::Banner) {
        BannerAvailabilityHasChanged(available);
        RefreshBanner();
    } else if (type == AdType::VideoReward) {
        VideoRewardAvailabilityHasChanged(available);
    }
}

bool BasicTemplateGameManager::BannerVisible() {
    return CanShowAdvert(AdType::Banner) && !GetAdvertManager()->BannerAdvertHidden();
}

void BasicTemplateGameManager::SetBannerVisible(bool visible) {
    // Keeps the caller's wish apart from the block, so that RefreshBanner can show the banner
    // again once the block is gone.
    m_bannerHidden = !visible;
    GetAdvertManager()->HideBannerAdvert(m_bannerHidden || IsAdvertBlocked(AdType::Banner));
    const bool isVisible = BannerVisible();
    // Raises the event only if the visibility differs from that of the previous call.
    if (isVisible != std::exchange(m_previousBannerVisible, isVisible))
        BannerVisibilityHasChanged(isVisible);
}

void BasicTemplateGameManager::RefreshBanner() {
    SetBannerVisible(!m_bannerHidden);
}

void BasicTemplateGameManager::RegisterVideoRewardButton(const std::string& placement) {
    // Registering again while no video can be shown restarts the wait.
    if (!CanShowVideoReward(placement))
        m_videoRewardButtonMap[placement] = RealEpochSeconds();
}

void BasicTemplateGameManager::OnVideoRewardAvailabilityChange(bool) {
    // A button registered at second 100 and served at second 130 logs 30 and is removed; one that
    // is still capped stays.
    std::erase_if(m_videoRewardButtonMap, [this](const auto& waiting) {
        const auto& [placement, since] = waiting;
        if (!CanShowVideoReward(placement))
            return false;
        GetAnalyticsManager()->LogRewardedAdvertButtonDelay(placement, RealEpochSeconds() - since);
        return true;
    });
}

void BasicTemplateGameManager::LogAnalytics(const std::string& eventName, const EventData& data) {
    GetAnalyticsManager()->LogGameEvent(eventName, data);
}

}  // namespace Template
