#include "services/social/FacebookLocalUser.h"

#include "core/logging/DebugLogging.h"
#include "data/storage/JsonHelper.h"
#include "engine/base/Error.h"
#include "services/OutsideServices.h"
#include "services/social/FacebookSocialPlatform.h"
#include "services/social/SocialNetwork.h"

#include <optional>
#include <vector>

namespace Corvane {
namespace {

struct Person {
    std::string id, name;
    RECORD(id, name)
};
struct FriendList {
    std::vector<Person> data;
    RECORD(data)
};

// Returns nothing when the network's answer cannot be read.
template <class T>
std::optional<T> Read(const std::string& rawResult) {
    try {
        return JsonHelper::DeserialiseObject<T>(rawResult);
    } catch (const JsonError&) {
        DebugLogging::LogException(std::current_exception());
        return std::nullopt;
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
        const auto user = self.lock();
        callback(user && result && result->error.empty() && user->ReadFriends(result->rawResult));
    });
}

void FacebookLocalUser::ReadDetails(const std::string& rawResult) {
    if (const auto person = Read<Person>(rawResult)) {
        SetId(person->id);
        SetUserName(person->name);
    }
}

bool FacebookLocalUser::ReadFriends(const std::string& rawResult) {
    auto friendList = Read<FriendList>(rawResult);
    if (!friendList)
        return false;
    cachedFriends.clear();
    for (Person& found : friendList->data) {
        const auto userProfile = std::make_shared<FacebookUserProfile>(socialPlatform());
        userProfile->SetAsFriend();
        userProfile->SetId(std::move(found.id));
        userProfile->SetUserName(std::move(found.name));
        cachedFriends.push_back(userProfile);
    }
    return true;
}

}  // namespace Corvane
