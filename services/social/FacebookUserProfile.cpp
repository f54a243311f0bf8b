#include "services/social/FacebookUserProfile.h"

#include "core/logging/DebugLogging.h"
#include "engine/base/Error.h"
#include "engine/drawing/Texture.h"
#include "services/OutsideServices.h"
#include "services/social/SocialNetwork.h"

namespace Corvane {

UserState FacebookUserProfile::state() const {
    DebugLogging::LogWarning(
        LogCategory, "User online state not implemented yet for Facebook. Will always return offline");
    return UserState::Offline;
}

void FacebookUserProfile::FetchImage(SuccessAction complete) {
    const auto& network = OutsideServices::Instance().socialNetwork;
    const auto end = [self = shared_from_this(),
                      complete = std::move(complete)](const SocialNetwork::Result* result) {
        const bool hasCome = result && result->texture;
        if (hasCome)
            self->cachedImage = result->texture;
        if (complete)
            complete(hasCome);
    };
    if (network)
        network->Get("/" + id() + "/picture", end);
    else
        end(nullptr);
}

void FacebookUserProfile::Invite() {
    throw NotImplemented("Players cannot be invited");
}

}  // namespace Corvane
