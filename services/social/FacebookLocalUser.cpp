#include "services/social/FacebookLocalUser.h"

#include "core/logging/DebugLogging.h"
#include "data/storage/JsonHelper.h"
#include "engine/base/Error.h"
#include "services/OutsideServices.h"
#include "services/social/FacebookSocialPlatform.h"
#include "services/social/SocialNetwork.h"

#include <nlohmann/json.hpp>

#include <utility>

namespace Corvane {
namespace {

// Both throw when something is missing or of another kind.
void ReadPerson(const Json& person, FacebookUserProfile& profile) {
    std::string id = person.at("id"), name = person.at("name");
    profile.SetId(std::move(id));
    profile.SetUserName(std::move(name));
}
CorvaneProfileList FriendsOf(const Json& answer, SocialPlatform& platform) {
    CorvaneProfileList friends;
    for (const Json& person : answer.at("data").get_ref<const Json::array_t&>()) {
        const auto userProfile = std::make_shared<FacebookUserProfile>(platform);
        userProfile->SetAsFriend();
        ReadPerson(person, *userProfile);
        friends.push_back(userProfile);
    }
    return friends;
}

// False when the network's answer cannot be read.
template <class Use>
bool Read(const std::string& rawResult, Use use) {
    try {
        use(JsonHelper::Parse(rawResult));
        return true;
    } catch (const std::exception&) {
        DebugLogging::LogException(std::current_exception());
        return false;
    }
}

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
    network->Get("/me/friends", [self = weak_from_this(),
                                 callback = std::move(callback)](const SocialNetwork::Result* result) {
        const auto user = std::static_pointer_cast<FacebookLocalUser>(self.lock());
        callback(user && result && result->error.empty() && user->ReadFriends(result->rawResult));
    });
}

void FacebookLocalUser::ReadDetails(const std::string& rawResult) {
    Read(rawResult, [this](const Json& answer) { ReadPerson(answer, *this); });
}

bool FacebookLocalUser::ReadFriends(const std::string& rawResult) {
    return Read(rawResult,
                [this](const Json& answer) { cachedFriends = FriendsOf(answer, socialPlatform()); });
}

}  // namespace Corvane
