/*
 * Runs adverts on top of one platform object. Activate() obtains the platform, its result sets
 * m_activated or m_failed, and the consent step then sets m_ready, without which no advert is
 * requested or shown. Callers that come too early wait in events that run once when their state is
 * reached. Answers come back through actions wrapped with the manager's queue; each request or
 * display has its own entry in m_calls, and erasing it cuts off whatever would still arrive.
 * Watched videos are counted by the hour in the save game.
 */
#include "monetisation/adverts/AdvertManager.h"

#include "core/logging/DebugLogging.h"
#include "core/operations/ExecutionManager.h"
#include "core/scenes/SceneInitialiser.h"
#include "core/text/Locale.h"
#include "data/storage/JsonHelper.h"
#include "data/storage/SaveGameManager.h"
#include "monetisation/adverts/AdvertisingIdentifiers.h"
#include "services/OutsideServices.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {
namespace {

// Clears the event first, since an action may register others.
void RunAndClear(Event<>& actions) {
    // The old actions run from a temporary, so one that is added during the run goes into the
    // emptied event and is not lost with the clearing.
    std::exchange(actions, {})();
}

// Callbacks are optional throughout, and calling an empty std::function would throw
// std::bad_function_call.
void Run(const std::function<void()>& action) {
    if (action)
        action();
}

}  // namespace

void AdvertManager::Log(const std::string& text) {
    DebugLogging::Log<AdvertManager>(text);
}

SaveGameManager& AdvertManager::GetSaveGameManager() const {
    // The cast is to a reference, so an initialiser of another kind raises std::bad_cast instead
    // of giving null.
    return *dynamic_cast<SceneInitialiser&>(*GetInitialiser()).GetSaveGameManager();
}

std::shared_ptr<ExecutionQueue> AdvertManager::Queue() const {
    return GetInitialiser()->GetExecutionManager()->Queue();
}

// ---- Lifecycle

void AdvertManager::OnInitialise() {
    Manager::OnInitialise();
    Refresh();
}

void AdvertManager::Frame() {
    // The platform exists from the first Activate() on and is updated from then, before it has
    // reported its result.
    if (m_platform)
        m_platform->Update();
}

void AdvertManager::OnPause(bool paused) {
    Manager::OnPause(paused);
    // Asks for the identifier again on return, since the player can change the tracking choice in
    // the device settings while the game is in the background. Until the answer comes,
    // m_identifierReady is false again.
    if (!paused)
        Refresh();
    if (m_activated)
        m_platform->OnApplicationPause(paused);
}

// Callers that are still waiting for an answer get none. The network goes on starting for the next ones.
void AdvertManager::OnDeactivate() {
    // m_reports is left alone, in contrast to m_calls, so the result of an activation still
    // reaches OnActivateResult and sets the state. It then finds empty callbacks, which Run skips.
    m_calls.clear();
    for (Event<>* actions : {&m_activatedAction, &m_failedAction, &m_readyAction})
        actions->Clear();
    m_onActivateComplete.Clear();
    m_onFirstComplete = m_onFirstFailed = {};
    Manager::OnDeactivate();
}

void AdvertManager::OnShutdown() {
    // A platform that did not initialise is not deactivated. This happens before the base class
    // shuts down.
    if (m_available)
        DeactivatePlatform(*m_platform);
    Manager::OnShutdown();
}

// ---- The advertising identifier

void AdvertManager::Refresh() {
    m_identifierReady = false;
    m_identifierRequest = {};  // ignores an answer that is still pending
    const auto& service = OutsideServices::Instance().advertisingIdentifiers;
    m_identifierSupported = service != nullptr;
    // Without a service the identifier counts as ready but absent, with tracking off, so that
    // those who wait for it go on.
    if (!service)
        return SetIdentifier(std::nullopt, false);
    service->Request(m_identifierRequest.Wrap(
        Queue(), std::function([this](std::string identifier, bool tracking, std::string error) {
            Log(fmt::format("Refresh: tracking: {}: error: {}", tracking, error));
            // An error is only logged: the identifier is taken as it was delivered, and the
            // waiting actions run in this case too.
            SetIdentifier(identifier, tracking);
        })));
}

void AdvertManager::SetIdentifier(std::optional<std::string> identifier, bool tracking) {
    m_trackingEnabled = tracking;
    m_identifier = std::move(identifier);
    // The values and the flag are set before the event is raised, so a listener that reads them
    // gets the new ones.
    m_identifierReady = true;
    m_identifierReadyAction();
}

Subscription AdvertManager::RegisterIdentifierReadyAction(Action action) {
    if (!action)
        return {};
    if (m_identifierReady)
        action();
    // The action stays registered even if it has just run, and runs again after every later
    // Refresh, for example when the game returns from a pause. It must therefore bear being called
    // repeatedly.
    return m_identifierReadyAction.Add(std::move(action));
}

// ---- Activation

bool AdvertManager::Activate(Action onComplete, Action onFailed) {
    // Only the first call starts the platform. Later ones join its result: they are answered at
    // once if it is known, and otherwise wait in m_onActivateComplete. The return value says
    // whether the platform initialised, not whether activation has succeeded.
    if (!std::exchange(m_alreadyActivated, true)) {
        m_onFirstComplete = std::move(onComplete);
        m_onFirstFailed = std::move(onFailed);
        m_platform = ActivatePlatform(
            m_reports.Wrap(Queue(), std::function([this](bool result) { OnActivateResult(result); })));
        // Known as soon as ActivatePlatform returns, whereas success or failure arrives later
        // through OnActivateResult. Availability is listened to only on a platform that
        // initialised.
        m_available = m_platform->Initialised();
        if (m_available) {
            m_platform->AvailabilityEvent.Add(m_reports.Wrap(
                Queue(),
                std::function([this](AdType type, bool available) { OnAvailability(type, available); })));
        }
    } else if (m_available) {
        Log(fmt::format("Activate: Reactivating: Activated: {}: Failed: {}", m_activated, m_failed));
        if (m_activated) {
            Run(onComplete);
        } else if (m_failed) {
            Run(onFailed);
        } else {
            Log("Activate: Reactivating: Waiting for onActivateComplete");
            // Success leads to RegisterReadyAction rather than to the callback itself, so this
            // caller also waits until consent is settled.
            m_onActivateComplete.Add([=, this](bool result) {
                if (result)
                    RegisterReadyAction(onComplete);
                else
                    Run(onFailed);
            });
        }
    }
    // Drops what was registered before this call, since there is no usable platform to wait for.
    if (!m_available) {
        m_activatedAction.Clear();
        m_failedAction.Clear();
        m_readyAction.Clear();
    }
    return m_available;
}

void AdvertManager::OnActivateResult(bool result) {
    // Both callbacks are taken out of their members first, so neither can be run a second time
    // from there.
    const Action onComplete = std::exchange(m_onFirstComplete, {});
    const Action onFailed = std::exchange(m_onFirstFailed, {});
    Log(fmt::format("Activate: result: {}", result));
    std::exchange(m_onActivateComplete, {})(result);
    if (result) {
        // Has to be set before the actions run: the one that UpdateConsent registers calls
        // GdprApplicable, which throws while m_activated is false.
        m_activated = true;
        RunAndClear(m_activatedAction);
        // If UpdateConsent was called during the start, its action has just set m_ready and
        // onComplete runs here at once. Otherwise it waits for SetReady.
        RegisterReadyAction(onComplete);
        return;
    }
    // Set first, so that an action which registers another during the run gets the right
    // treatment: a failed action runs at once, while an activated or ready one is ignored.
    m_failed = true;
    RunAndClear(m_failedAction);
    m_readyAction.Clear();
    m_activatedAction.Clear();
    Run(onFailed);
}

void AdvertManager::SetReady() {
    // Consent may be updated repeatedly, but the ready actions are run for the first time only.
    if (m_ready)
        return;
    Log("Setting manager to be ready");
    m_ready = true;
    RunAndClear(m_readyAction);
}

// Runs the action now, later or not at all, depending on whether activation has succeeded, is
// undecided or has failed. RegisterFailedAction mirrors this for the opposite result.
void AdvertManager::RegisterActivatedAction(Action action) {
    if (!action || m_failed)
        return;
    if (m_activated)
        action();
    else
        m_activatedAction.Add(std::move(action));
}

void AdvertManager::RegisterFailedAction(Action action) {
    if (!action || m_activated)
        return;
    if (m_failed)
        action();
    else
        m_failedAction.Add(std::move(action));
}

void AdvertManager::RegisterReadyAction(Action action) {
    // Ready comes after activation, so a failure means that it will not come, and the action is
    // dropped instead of kept.
    if (!action || m_failed)
        return;
    if (m_ready)
        action();
    else
        m_readyAction.Add(std::move(action));
}

// ---- Consent

void AdvertManager::UpdateConsent(bool ageConfirmed, bool consentGiven) {
    if (!m_available)
        throw InvalidOperation("UpdateConsent should not be called before Activate()");
    Log(fmt::format("UpdateConsent: ageConfirmed: {}: consentGiven: {}: Failed: {}: Activated: {}",
                    ageConfirmed, consentGiven, m_failed, m_activated));
    RegisterActivatedAction([=, this] {
        const bool isApplicable = GdprApplicable();
        Log(fmt::format(
            "UpdateConsent: RegisterActivatedAction: inapplicable: {}: ageConfirmed: {}: consentGiven: {}",
            !isApplicable, ageConfirmed, consentGiven));
        // Where the GDPR does not apply, both values are passed as true whatever the player said:
        // false and false become true and true. Where it applies they pass unchanged, so a
        // confirmed age with refused consent stays true and false.
        m_platform->SetGdprAgeConfirmed(!isApplicable || ageConfirmed);
        m_platform->SetGdprConsentGiven(!isApplicable || consentGiven);
        // Comes last, so the platform has its consent values before waiting callers begin to
        // request adverts.
        SetReady();
    });
}

// The alternative to UpdateConsent: the platform obtains the consent itself, and the manager
// becomes ready when it reports back. Unlike UpdateConsent it throws once the manager is ready.
void AdvertManager::RequestConsent() {
    if (!m_available)
        throw InvalidOperation("RequestConsent should not be called before Activate()");
    if (m_ready)
        throw InvalidOperation("RequestConsent cannot be called after the manager is ready");
    RegisterActivatedAction([this] {
        m_platform->RequestGdprConsent(m_reports.Wrap(Queue(), std::function([this] { SetReady(); })));
    });
}

void AdvertManager::UpdateCcpa(bool doNotSell) {
    if (!m_available)
        throw InvalidOperation("UpdateCcpa should not be called before Activate()");
    Log(fmt::format("UpdateCcpa: doNotSell: {}", doNotSell));
    // Does not make the manager ready: UpdateConsent or RequestConsent is needed besides.
    RegisterActivatedAction([=, this] {
        Log(fmt::format("UpdateCcpa: RegisterActivatedAction: doNotSell: {}", doNotSell));
        m_platform->SetCcpaDoNotSell(doNotSell);
    });
}

bool AdvertManager::GdprApplicable() const {
    if (!m_activated)
        throw InvalidOperation("AdvertManager is not activated - unable to obtain GdprApplicable status");
    // The platform's own finding takes precedence; the region of the locale decides only if it has
    // none.
    return m_platform->GdprApplicable().value_or(Locale::GdprRegion());
}

bool AdvertManager::CcpaApplicable() const {
    // Rests on the locale alone, so it can be asked before activation, unlike GdprApplicable.
    return Locale::CcpaRegion();
}

// ---- Requests

bool AdvertManager::CanRequestAdvert(AdType type) const {
    // m_ready is tested first because m_platform may still be null before Activate(). An advert
    // that is loaded, loading, on display or being hidden blocks another of its type, but not one
    // of a different type.
    return m_ready && m_platform->IsAdOfTypeSupported(type) && !m_platform->IsAdOfTypeRequested(type) &&
           !m_platform->HasAdOfType(type) && !m_platform->DisplayingAdOfType(type) &&
           !m_platform->HidingAdOfType(type);
}

bool AdvertManager::RequestAdvert(AdType type, Action onComplete, ErrorAction onFailed) {
    const bool isPossible = CanRequestAdvert(type);
    Log(fmt::format("RequestAdvert: Ready: {}: CanRequestAdvert: {}", m_ready, isPossible));
    // With false neither callback will run, so the caller must not wait for one.
    if (!isPossible)
        return false;
    ++m_requestCount;
    const int call = ++m_lastCall;
    // Success and failure share this entry. Whichever comes first erases it, which cuts off the
    // other and keeps m_requestCount from being lowered twice for one request.
    SafeActions& actions = m_calls[call];
    const auto complete = actions.Wrap(Queue(), std::function([=, this] {
                                           m_calls.erase(call);
                                           --m_requestCount;
                                           // It appears by itself, even if it was hidden meanwhile.
                                           if (type == AdType::Banner)
                                               m_platform->HideAd(AdType::Banner, m_bannerAdvertHidden);
                                           Run(onComplete);
                                       }));
    const auto failed = actions.Wrap(Queue(), std::function([=, this](std::string message) {
                                         m_calls.erase(call);
                                         --m_requestCount;
                                         if (onFailed)
                                             onFailed(message);
                                     }));
    // The callbacks are complete and m_requestCount is raised before the platform is called.
    m_platform->RequestAd(type, complete, failed);
    return true;
}

bool AdvertManager::HasAdvert(AdType adType) const {
    return m_ready && m_platform->IsAdOfTypeSupported(adType) && m_platform->HasAdOfType(adType);
}

bool AdvertManager::RequestingAdvert(AdType adType) const {
    return m_ready && m_platform->IsAdOfTypeSupported(adType) && m_platform->IsAdOfTypeRequested(adType);
}

void AdvertManager::OnAvailability(AdType type, bool available) {
    // The set holds the types that are available now. Insertion and removal tell whether anything
    // changed, so two reports of true in a row raise the event once.
    const bool hasChanged = available ? m_advertHasBecomeAvailableSet.insert(type).second
                                      : m_advertHasBecomeAvailableSet.erase(type);
    if (hasChanged)
        AdvertHasBecomeAvailable(type, available);
}

bool AdvertManager::AdvertCapped(AdType adType, const std::string& placement, Action onUncapped) {
    // False also means "not known yet" here, and onUncapped is not kept in that case.
    if (!m_ready)
        return false;
    const std::string name = "Advert: " + NameOf(adType) + ": Placement: " + placement;
    const int call = ++m_lastCall;
    Action uncapped;
    if (onUncapped) {
        // An entry is made only if someone wants to hear of the end of the cap. It lasts until the
        // platform reports that, or until OnDeactivate clears it.
        uncapped = m_calls[call].Wrap(Queue(), std::function([=, this] {
                                          m_calls.erase(call);
                                          Log(fmt::format("{}: uncapped after delay", name));
                                          onUncapped();
                                      }));
    }
    if (!m_platform->IsAdOfTypeCapped(adType, placement, uncapped)) {
        // Nothing is left to wait for. If no entry was made, erasing does nothing.
        m_calls.erase(call);
        return false;
    }
    Log(fmt::format("{}: capped", name));
    return true;
}

// ---- Display

bool AdvertManager::DisplayAdvert(AdType adType, Action completeAction, Action cancelledAction,
                                  ErrorAction failedAction, RewardAction rewardGiven,
                                  const std::string& placement) {
    // Nothing has been registered at this point, so a caller that gets false hears from none of
    // its actions.
    if (!HasAdvert(adType))
        return false;
    // Only the first result counts, whatever the network reports later.
    const int call = ++m_lastCall;
    SafeActions& actions = m_calls[call];
    const auto watched = actions.Wrap(Queue(), std::function([=, this] {
                                          m_calls.erase(call);
                                          if (adType == AdType::VideoReward) {
                                              // The history is brought up to date before the
                                              // caller's action runs, so that action already sees
                                              // the new count and time. AdvertHasCompleted follows
                                              // last.
                                              CountRewardedVideo();
                                              SetVideoRewardCompleteTime(RealEpochSeconds());
                                          }
                                          Run(completeAction);
                                          AdvertHasCompleted(adType);
                                      }));
    const auto cancelled = actions.Wrap(Queue(), std::function([=, this] {
                                            m_calls.erase(call);
                                            Run(cancelledAction);
                                        }));
    const auto failed = actions.Wrap(Queue(), std::function([=, this](std::string message) {
                                         m_calls.erase(call);
                                         if (failedAction)
                                             failedAction(message);
                                     }));
    // Leaves the entry in m_calls, unlike the three results above, so that the result which
    // follows a reward is still delivered.
    const auto reward = actions.Wrap(Queue(), std::function([=](std::string name, double amount) {
                                         if (rewardGiven)
                                             rewardGiven(name, amount);
                                     }));
    m_platform->DisplayAd(adType, watched, cancelled, failed, reward, placement);
    return true;
}

bool AdvertManager::DisplayingAdvert(AdType type) const {
    return m_ready && m_platform->DisplayingAdOfType(type);
}

void AdvertManager::HideBannerAdvert(bool hide) {
    // Before the manager is ready the wish is ignored and not remembered.
    if (!m_ready || hide == m_bannerAdvertHidden)
        return;
    // Loads a banner if none is there. If one is already loaded, loading or on display, the
    // request is refused without harm, and the lines below deal with a banner on display.
    if (!hide)
        RequestAdvert(AdType::Banner);
    if (m_platform->DisplayingAdOfType(AdType::Banner))
        m_platform->HideAd(AdType::Banner, hide);
    // A banner that is still loading reads this flag when it completes, so it follows the latest
    // wish and not the one at the time of its request.
    m_bannerAdvertHidden = hide;
    // Listeners are told whether the banner is shown, the opposite of the parameter.
    BannerAdvertHasToggled(!hide);
}

void AdvertManager::SetBannerPosition(BannerPosition bannerPosition) {
    if (m_ready)
        m_platform->SetBannerPosition(bannerPosition);
}

// ---- History of watched videos

double AdvertManager::VideoRewardCompleteTime() const {
    return GetSaveGameManager().GetDouble(RewardedVideoCompleteKey);
}

void AdvertManager::SetVideoRewardCompleteTime(double time) {
    GetSaveGameManager().SetDouble(RewardedVideoCompleteKey, time);
}

double AdvertManager::TimeSinceVideoRewardComplete() const {
    // In seconds of the epoch clock against a saved time, so the time while the game was closed
    // counts too.
    return RealEpochSeconds() - VideoRewardCompleteTime();
}

// Newest hour first. An unreadable history is discarded.
std::vector<AdvertManager::TrackingWindow>& AdvertManager::TrackingWindowList() {
    if (!m_cachedTrackingWindowList) {
        // Creates the empty list first: if parsing throws, the assignment below does not happen
        // and the list stays empty but valid. Later calls then use this cache and do not parse
        // again.
        m_cachedTrackingWindowList.emplace();
        try {
            m_cachedTrackingWindowList = JsonHelper::DeserialiseObject<std::vector<TrackingWindow>>(
                GetSaveGameManager().GetString(TrackingWindowListKey, "[]"));
        } catch (const JsonError&) {
            DebugLogging::LogException(std::current_exception());
        }
        // Drops single entries with impossible values and keeps the rest. The saved text itself
        // changes only when the next video is counted.
        std::erase_if(*m_cachedTrackingWindowList, [](const TrackingWindow& window) {
            constexpr int MostInAnHour = 3600;
            return window.EpochHour < 0 || window.RewardedCount < 0 || window.RewardedCount > MostInAnHour;
        });
    }
    return *m_cachedTrackingWindowList;
}

void AdvertManager::CountRewardedVideo() {
    std::vector<TrackingWindow>& windows = TrackingWindowList();
    // The newest window is at the front, so looking at that one is enough. A second video in the
    // same hour raises its count, and the first of a new hour opens a window.
    if (windows.empty() || windows.front().EpochHour != EpochHour())
        windows.insert(windows.begin(), {EpochHour(), 0});
    ++windows.front().RewardedCount;

    // Relies on the order: everything behind the first expired window is older still and goes with
    // it. With 168 hours in a week, at hour 1000 a window of hour 832 is dropped and one of 833
    // stays.
    const auto expired = std::ranges::find_if(
        windows, [](const TrackingWindow& window) { return window.EpochHour <= EpochHour() - HoursInWeek; });
    windows.erase(expired, windows.end());
    GetSaveGameManager().SetString(TrackingWindowListKey, JsonHelper::SerialiseObject(windows));
}

void AdvertManager::TrackDebugAdvert(AdType type) {
    // Adds to the history only: the completion time stays as it is, and AdvertHasCompleted is not
    // raised.
    if (type == AdType::VideoReward)
        CountRewardedVideo();
}

std::map<int, int> AdvertManager::DailyVideoRewardCount() {
    std::map<int, int> counts;
    // The key is the age in whole days, counted back from the current hour and not from midnight.
    // With 24 hours in a day, windows 3 and 23 hours old add up under 0, and one 30 hours old
    // falls under 1. Days without videos have no entry.
    for (const TrackingWindow& window : TrackingWindowList())
        counts[(EpochHour() - window.EpochHour) / HoursInDay] += window.RewardedCount;
    return counts;
}

}  // namespace Corvane
