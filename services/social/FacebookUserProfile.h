#pragma once

#include "services/social/SocialPlatform.h"

#include <memory>
#include <string>
#include <string_view>

namespace Corvane {

class FacebookUserProfile : public CorvaneUserProfile,
                            public std::enable_shared_from_this<FacebookUserProfile> {
public:
    static constexpr std::string_view LogCategory = "Social/Facebook";

    using CorvaneUserProfile::CorvaneUserProfile;

    std::string id() const override { return cachedId; }
    void SetId(std::string id) { cachedId = std::move(id); }
    std::string userName() const override { return cachedUserName; }
    void SetUserName(std::string name) { cachedUserName = std::move(name); }
    bool isFriend() const override { return cachedIsFriend; }
    void SetAsFriend() { cachedIsFriend = true; }
    Ref<Texture> image() const override { return cachedImage; }
    bool HasImage() const override { return static_cast<bool>(cachedImage); }
    UserState state() const override;

    void FetchImage(SuccessAction complete = {}) override;
    void Invite() override;

private:
    std::string cachedId, cachedUserName;
    Ref<Texture> cachedImage;
    bool cachedIsFriend = false;
};

}  // namespace Corvane
