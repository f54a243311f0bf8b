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
    engineDerivedLocalUser->LoadFriends(
        [self = weak_from_this(), callback = std::move(callback)](bool success) {
            const auto user = self.lock();
            if (user && success)
                user->cachedFriends = user->CastAndGetFriends(user->engineDerivedLocalUser->friends());
            callback(user && success);
        });
}

}  // namespace Corvane
