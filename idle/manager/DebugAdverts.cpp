/*
 * Simulates adverts with timers. Request notes the wanted types, ReportAvailability compares them
 * with the manager's CanShowAdvert and passes on only changes, and Display starts the Show
 * routine, which holds a busy panel over the game and then calls one of two actions. The end of an
 * advert sets the time from which IsAvailable counts the next delay for that type.
 */
#include "idle/manager/DebugAdverts.h"

#include "engine/input/Input.h"
#include "engine/running/Runtime.h"
#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"

#include <cmath>

namespace Template {
namespace {

constexpr double BlockTime = 25.0;        // after each advert
constexpr double BannerBlockTime = 15.0;  // after the first request
constexpr double OfflineInterval = 30.0;  // each interval starts with a period without adverts
constexpr double OfflineTime = 5.0;
constexpr float Duration = 1.5f;

double Now() {
    return Current().GetClock().RealTime();
}

}  // namespace

DebugAdverts::DebugAdverts(BasicTemplateGameManager& manager) : m_manager(manager) {
    // Gives each type an entry, because IsAvailable reads the map with at(), which throws for a
    // missing key. The first advert therefore also waits for BlockTime.
    for (const Enumeration::Entry& entry : NamesOf<AdType>().Entries())
        m_shownTimeMap[static_cast<AdType>(entry.value)] = Now();
}

void DebugAdverts::Request(AdType type) {
    // Only the first banner request starts the delay; a repeated one inserts nothing and leaves
    // the time alone.
    if (m_requestedSet.insert(type).second && type == AdType::Banner)
        m_bannerRequestTime = Now();
}

bool DebugAdverts::IsAvailable(AdType type) const {
    if (type == AdType::Banner)
        return m_bannerRequestTime > 0.0 && Now() > m_bannerRequestTime + BannerBlockTime;
    // Both limits must be over. At a real time of 62 seconds the remainder is 2, so nothing is
    // available; at 66 it is 6.
    return Now() > m_shownTimeMap.at(type) + BlockTime && std::fmod(Now(), OfflineInterval) > OfflineTime;
}

void DebugAdverts::ReportAvailability() {
    for (const AdType type : m_requestedSet) {
        const bool isReady = m_manager.CanShowAdvert(type);
        // insert and erase tell whether the set was altered, so an unchanged state is not reported
        // again.
        const bool hasChanged = isReady ? m_readySet.insert(type).second : m_readySet.erase(type) > 0;
        if (hasChanged)
            m_manager.OnAdvertManagerAdvertAvailable(type, isReady);
    }
}

bool DebugAdverts::Display(AdType type, std::function<void()> completeAction,
                           std::function<void()> cancelledAction, const std::string& placement) {
    if (!m_manager.CanShowAdvert(type))
        return false;
    m_manager.StartRoutine(Show(type, std::move(completeAction), std::move(cancelledAction), placement));
    return true;
}

// Takes its arguments by value, because the routine goes on over several frames after Display has
// returned.
Routine DebugAdverts::Show(AdType type, std::function<void()> completeAction,
                           std::function<void()> cancelledAction, std::string placement) {
    const std::string where = placement.empty() ? "default placement" : "\"" + placement + "\"";
    auto mute = m_manager.MuteSound();
    auto busy = m_manager.SetBusy(false, NameOf(type) + "<br><size=75%>" + where);
    const Input& input = Current().GetInput();
    float timer = 0.0f;
    while (timer < Duration && !input.IsDown(Key::Escape)) {
        co_await NextFrame();
        timer += Current().GetClock().UnscaledDeltaTime();
    }
    const bool isWatched = timer >= Duration;
    busy->Dispose();
    m_shownTimeMap[type] = Now();
    if (isWatched)
        m_manager.GetAdvertManager()->TrackDebugAdvert(type);
    mute->Dispose();
    // Runs last, when the panel and the mute are released and the shown time is set, so the action
    // meets the game in its normal state.
    if (const auto& action = isWatched ? completeAction : cancelledAction)
        action();
}

}  // namespace Template
