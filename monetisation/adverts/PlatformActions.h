#pragma once

#include "monetisation/adverts/IAdvertPlatform.h"

namespace Corvane {

// The callbacks of one request to an advert platform. Exceptions from the caller are logged here, so that
// they do not disturb the platform.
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
