/*
 * Runs the callbacks of an advert request and decides whether a finished display counts as watched
 * or cancelled. The callbacks go through one template, which logs the call, skips an empty action
 * and catches what the action throws. A required reward has to be reported before the completion,
 * since CallComplete looks at the flag that CallRewardGiven sets.
 */
#include "monetisation/adverts/PlatformActions.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

template <class... Values>
void Call(const std::function<void(Values...)>& action, const std::string& name, const Values&... values) {
    DebugLogging::Log<PlatformAction>(name + (action ? ": Calling action" : ": No action to call"));
    if (!action)
        return;
    try {
        action(values...);
    } catch (...) {
        DebugLogging::LogException(std::current_exception());
    }
}

}  // namespace

void PlatformAction::CallAction(const IAdvertPlatform::Action& action, const char* methodName) {
    Call(action, methodName);
}

void PlatformAction::CallErrorAction(const IAdvertPlatform::ErrorAction& action, const std::string& error,
                                     const char* methodName) {
    // The type is spelled out because deduction from the text would give std::string, which
    // conflicts with the reference in the action's signature.
    Call<const std::string&>(action, methodName, error);
}

void PlatformDisplayAction::CallComplete() const {
    if (!RewardRequired || rewardValid)
        PlatformAction::CallAction(Watched, "CallWatched");
    else
        PlatformAction::CallAction(Cancelled, "CallCancelled");
}

void PlatformDisplayAction::CallRewardGiven(const std::string& name, double value) {
    rewardValid = true;
    Call<const std::string&, double>(
        RewardGiven, fmt::format("CallRewardGiven: Name: {}: Value: {}", name, value), name, value);
}

}  // namespace Corvane
