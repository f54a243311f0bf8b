#pragma once

#include "services/social/CorvaneScorePlatformUserProfile.h"

#include <memory>
#include <string>

namespace Corvane {

// The player's own profile on a score platform.
class CorvaneScorePlatformLocalUser : public CorvaneScorePlatformUserProfile,
                                      public ICorvaneLocalUser,
                                      public std::enable_shared_from_this<CorvaneScorePlatformLocalUser> {
public:
    CorvaneScorePlatformLocalUser(SocialPlatform& initialSocialPlatform,
                                  std::shared_ptr<ILocalUser> initialEngineDerivedLocalUser,
                                  std::shared_ptr<IUserProfile> initialEngineDerivedUserProfile)
        : CorvaneScorePlatformUserProfile(initialSocialPlatform, std::move(initialEngineDerivedUserProfile)),
          engineDerivedLocalUser(std::move(initialEngineDerivedLocalUser)) {}

    ILocalUser& EngineDerivedLocalUser() const { return *engineDerivedLocalUser; }

    bool authenticated() const override { return engineDerivedLocalUser->authenticated(); }
    bool underage() const override { return engineDerivedLocalUser->underage(); }
    UserProfileList friends() const override { return engineDerivedLocalUser->friends(); }
    const CorvaneProfileList& GetFriends() const override { return cachedFriends; }

    void Authenticate(SuccessAction callback) override;
    void Authenticate(std::function<void(bool success, const std::string& message)> callback) override;
    void LoadFriends(SuccessAction callback) override;

protected:
    virtual CorvaneProfileList CastAndGetFriends(const UserProfileList& commonUserProfiles) = 0;

private:
    std::shared_ptr<ILocalUser> engineDerivedLocalUser;
    CorvaneProfileList cachedFriends;
};

}  // namespace Corvane
