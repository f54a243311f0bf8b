#pragma once

#include "services/social/SocialPlatform.h"

#include <memory>
#include <string>

namespace Corvane {

// A profile on a score platform.
class CorvaneScorePlatformUserProfile : public CorvaneUserProfile {
public:
    CorvaneScorePlatformUserProfile(SocialPlatform& initialSocialPlatform,
                                    std::shared_ptr<IUserProfile> initialEngineDerivedUserProfile)
        : CorvaneUserProfile(initialSocialPlatform),
          engineDerivedUserProfile(std::move(initialEngineDerivedUserProfile)) {}

    std::string id() const override { return engineDerivedUserProfile->id(); }
    std::string userName() const override { return engineDerivedUserProfile->userName(); }
    bool isFriend() const override { return engineDerivedUserProfile->isFriend(); }
    UserState state() const override { return engineDerivedUserProfile->state(); }
    Ref<Texture> image() const override { return engineDerivedUserProfile->image(); }
    bool HasImage() const override { return static_cast<bool>(image()); }

protected:
    IUserProfile& EngineDerivedUserProfile() const { return *engineDerivedUserProfile; }

private:
    std::shared_ptr<IUserProfile> engineDerivedUserProfile;
};

}  // namespace Corvane
