#include "services/social/CorvaneScorePlatformLocalUser.h"

namespace Corvane {

void CorvaneScorePlatformLocalUser::Authenticate(SuccessAction callback) {
    engineDerivedLocalUser->Authenticate(std::move(callback));
}

void CorvaneScorePlatformLocalUser::Authenticate(
    std::function<void(bool success, const std::string& message)> callback) {
    Authenticate([callback = std::move(callback)](bool success) { callback(success, ""); });
}

void CorvaneScorePlatformLocalUser::LoadFriends(SuccessAction callback) {
    engineDerivedLocalUser->LoadFriends([this, callback = std::move(callback)](bool success) {
        if (success)
            cachedFriends = CastAndGetFriends(engineDerivedLocalUser->friends());
        callback(success);
    });
}

}  // namespace Corvane
