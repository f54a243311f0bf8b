#pragma once

#include "services/social/FacebookUserProfile.h"

#include <string>

namespace Corvane {

class FacebookSocialPlatform;

// The player's own profile, with the list of friends once it is loaded.
class FacebookLocalUser : public FacebookUserProfile, public ICorvaneLocalUser {
public:
    explicit FacebookLocalUser(FacebookSocialPlatform& initialSocialPlatform);

    bool authenticated() const override;
    bool underage() const override;
    UserProfileList friends() const override;
    const CorvaneProfileList& GetFriends() const override { return cachedFriends; }

    void Authenticate(SuccessAction callback) override;
    void Authenticate(std::function<void(bool success, const std::string& message)> callback) override;
    void LoadFriends(SuccessAction callback) override;

    // From the network's answer. One that cannot be read is logged and changes nothing.
    void ReadDetails(const std::string& rawResult);

private:
    bool ReadFriends(const std::string& rawResult);

    CorvaneProfileList cachedFriends;
};

}  // namespace Corvane
