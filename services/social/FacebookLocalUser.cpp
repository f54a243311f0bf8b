#include "services/social/FacebookLocalUser.h"

#include "data/storage/JsonHelper.h"
#include "engine/base/Error.h"
#include "services/OutsideServices.h"
#include "services/social/FacebookSocialPlatform.h"
#include "services/social/SocialNetwork.h"

#include <memory>

namespace Corvane {
namespace {

struct Friend {
    std::string id, name;
    RECORD(id, name)
};
struct FriendList {
    std::vector<Friend> data;
    RECORD(data)
};

}  // namespace

FacebookLocalUser::FacebookLocalUser(FacebookSocialPlatform& initialSocialPlatform)
    : FacebookUserProfile(initialSocialPlatform) {}

bool FacebookLocalUser::authenticated() const {
    const auto& network = OutsideServices::Instance().socialNetwork;
    return network && network->IsLoggedIn();
}

bool FacebookLocalUser::underage() const {
    throw NotImplemented("The network does not tell the player's age");
}

UserProfileList FacebookLocalUser::friends() const {
    UserProfileList profiles;
    for (const auto& profile : cachedFriends)
        profiles.push_back(std::dynamic_pointer_cast<IUserProfile>(profile));
    return profiles;
}

void FacebookLocalUser::Authenticate(SuccessAction callback) {
    socialPlatform().Authenticate(*this, std::move(callback));
}

void FacebookLocalUser::Authenticate(std::function<void(bool success, const std::string& message)> callback) {
    Authenticate([callback = std::move(callback)](bool success) { callback(success, ""); });
}

void FacebookLocalUser::LoadFriends(SuccessAction callback) {
    const auto& network = OutsideServices::Instance().socialNetwork;
    if (!network)
        return callback(false);
    network->Get("/me/friends", [this, callback = std::move(callback)](const SocialNetwork::Result* result) {
        const bool success = result && result->error.empty();
        if (success)
            ReadFriends(result->rawResult);
        callback(success);
    });
}

void FacebookLocalUser::ReadFriends(const std::string& rawResult) {
    cachedFriends.clear();
    for (Friend& found : JsonHelper::DeserialiseObject<FriendList>(rawResult).data) {
        const auto userProfile = std::make_shared<FacebookUserProfile>(socialPlatform());
        userProfile->SetAsFriend();
        userProfile->SetId(std::move(found.id));
        userProfile->SetUserName(std::move(found.name));
        cachedFriends.push_back(userProfile);
    }
}

}  // namespace Corvane
