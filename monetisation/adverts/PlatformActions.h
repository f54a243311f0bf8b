#pragma once

#include "monetisation/adverts/IAdvertPlatform.h"

namespace Corvane {

// What a caller of an advert platform waits for. An exception from the caller is logged and goes no further:
// the platform has already noted what has happened.
class PlatformAction {
public:
    static void CallAction(const IAdvertPlatform::Action& action, const char* methodName);
    static void CallErrorAction(const IAdvertPlatform::ErrorAction& action, const std::string& error,
                                const char* methodName);
};

struct PlatformRequestAction {
    IAdvertPlatform::Action Complete;
    IAdvertPlatform::ErrorAction Failed;

    void CallComplete() const { PlatformAction::CallAction(Complete, "CallComplete"); }
    void CallFailed(const std::string& error) const {
        PlatformAction::CallErrorAction(Failed, error, "CallFailed");
    }
};

struct PlatformDisplayAction {
    IAdvertPlatform::Action Watched, Cancelled;
    IAdvertPlatform::ErrorAction Error;
    IAdvertPlatform::RewardAction RewardGiven;
    bool RewardRequired = false;  // without a reward it counts as cancelled
    bool rewardValid = false;

    void CallComplete() const;
    void CallError(const std::string& error) const {
        PlatformAction::CallErrorAction(Error, error, "CallError");
    }
    void CallRewardGiven(const std::string& name, double value);
};

}  // namespace Corvane
