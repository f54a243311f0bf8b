/*
 * Shows interstitials and rewarded videos. Both entry methods first request adverts, then check
 * the rules and pass wrapped callbacks to DisplayAdvert, which hands them to the debug adverts if
 * there are some and otherwise to the advert manager. While an advert of the manager runs, the
 * game is blocked and muted. When it ends, the outcome is logged, the block is lifted and the
 * caller's callback runs.
 */
#include "core/logging/DebugLogging.h"
#include "engine/running/Runtime.h"
#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <fmt/format.h>

namespace Template {
namespace {

constexpr float DelayBeforeNextRequest = 1.0f;

// Callers may leave a callback empty; calling an empty std::function would throw.
void Run(const std::function<void()>& action) {
    if (action)
        action();
}

}  // namespace

void BasicTemplateGameManager::ResetAdvertShownTime() {
    m_advertShownTime = Current().GetClock().RealTime();
}

bool BasicTemplateGameManager::ShowInterstitial(AdvertServedReason reason, Action onComplete,
                                                FailedAction onFailed) {
    // Requested even if the checks below refuse, so that an advert can be ready for a later call.
    RequestAdvert(AdType::Interstitial);
    RequestAdvert(AdType::VideoReward);
    if (IsAdvertBlocked(AdType::Interstitial) || !CanShowInterstitial(reason) || !InterstitialApplicable())
        return false;
    // An interstitial that is cancelled counts as shown, so both outcomes restart the interval; a
    // failure does not.
    const Action finished = [=, this] {
        ResetAdvertShownTime();
        Run(onComplete);
    };
    return DisplayAdvert(AdType::Interstitial, reason, finished, finished, std::move(onFailed));
}

bool BasicTemplateGameManager::ShowVideoReward(AdvertServedReason reason, Action onComplete,
                                               Action onCancelled, FailedAction onFailed,
                                               const std::string& placement) {
    RequestAdvert(AdType::Interstitial);
    RequestAdvert(AdType::VideoReward);
    // Must come before the block check, because IsAdvertBlocked reports bypassed videos as
    // blocked.
    if (BypassRewardedVideos()) {
        StartRoutine(CompleteNextFrame(std::move(onComplete)));
        return true;
    }
    if (IsAdvertBlocked(AdType::VideoReward) || !CanShowVideoReward(placement))
        return false;
    const auto shown = [this](Action action) {
        return [=, this] {
            ResetAdvertShownTime();
            Run(action);
        };
    };
    return DisplayAdvert(AdType::VideoReward, reason, shown(std::move(onComplete)),
                         shown(std::move(onCancelled)), std::move(onFailed), placement);
}

Routine BasicTemplateGameManager::CompleteNextFrame(Action onComplete) {
    // Waits a frame, so that the callback runs after ShowVideoReward has returned.
    co_await NextFrame();
    Run(onComplete);
}

bool BasicTemplateGameManager::DisplayAdvert(AdType type, AdvertServedReason reason, Action completeAction,
                                             Action cancelledAction, FailedAction failedAction,
                                             const std::string& placement) {
    // The debug adverts take over here: this method then neither logs nor blocks anything, and
    // failedAction is not passed on.
    if (m_debugAdverts)
        return m_debugAdverts->Display(type, std::move(completeAction), std::move(cancelledAction),
                                       placement);

    // Blocks the game until the advert ends. This is also undone if no callback is ever called.
    struct Covers {
        std::shared_ptr<BusyBlocker> busy;
        std::shared_ptr<SoundMute> mute;
    };
    const auto covers = std::make_shared<Covers>();
    // The capture copies placement, so the callbacks do not depend on the caller's string.
    const auto end = [=, this](AdvertServedStatus status, const std::string& error) {
        GetAnalyticsManager()->LogAdvertServed(type, reason, status, AdvertUnavailableReason::None, error,
                                               placement);
        *covers = {};
    };
    const auto complete = [=, this] {
        Log(fmt::format("DisplayAdvert: completeAction: ID: {}", m_debugAdvertIdentifier));
        RequestAdvert(type, DelayBeforeNextRequest);
        // Lifts the block and the mute before the caller's callback runs.
        end(AdvertServedStatus::Default, "");
        Run(completeAction);
    };
    const auto cancelled = [=, this] {
        Log(fmt::format("DisplayAdvert: cancelledAction: ID: {}", m_debugAdvertIdentifier));
        RequestAdvert(type, DelayBeforeNextRequest);
        end(AdvertServedStatus::Cancelled, "");
        Run(cancelledAction);
    };
    const auto failed = [=, this](const std::string& error) {
        Log(fmt::format("DisplayAdvert: failedAction: Error: {}: ID: {}", error, m_debugAdvertIdentifier));
        // Makes no delayed request; after an error the regular requests try again.
        end(AdvertServedStatus::Error, error);
        if (failedAction)
            failedAction(error);
    };
    if (!GetAdvertManager()->DisplayAdvert(type, complete, cancelled, failed, {}, placement))
        return false;
    // The game is blocked only after this point, so a refused advert leaves it running.
    Log(fmt::format("DisplayAdvert: Started: ID: {}", ++m_debugAdvertIdentifier));
    GetAnalyticsManager()->LogAdvertStarted(type, reason, placement);
    *covers = {SetBusy(), MuteSound()};
    return true;
}

}  // namespace Template
