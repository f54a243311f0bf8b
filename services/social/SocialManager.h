#pragma once

#include "core/managers/Manager.h"
#include "core/notifications/INotification.h"
#include "services/social/SocialPlatform.h"

#include <functional>
#include <memory>
#include <typeinfo>
#include <vector>

namespace Corvane {

class NotificationAuthenticatedSocialPlatform : public BaseNotification {
public:
    NotificationAuthenticatedSocialPlatform(std::shared_ptr<SocialPlatform> platform, bool success)
        : Platform(std::move(platform)), AuthenticationSuccess(success) {}

    std::shared_ptr<SocialPlatform> Platform;
    bool AuthenticationSuccess;
};

// Gives access to all supported social platforms.
class SocialManager final : public Manager {
public:
    using Platform = std::shared_ptr<SocialPlatform>;
    using Predicate = std::function<bool(const SocialPlatform& platform)>;

    Platform GetFirstMatchingSocialPlatform(const Predicate& predicate) const;  // null when none matches
    std::vector<Platform> GetMatchingSocialPlatforms(const Predicate& predicate) const;
    Platform GetMatchingSocialPlatform(const std::type_info& type) const;

    void UpdateCcpa(bool doNotSell);  // whether the sale of the player's data is prohibited

    // From all networks to which the player is logged in.
    void LoadAllFriends(SuccessAction callback);
    CorvaneProfileList GetAllFriends() const;  // once they are loaded
    bool AllFriendsLoaded() const { return m_allFriendsLoaded; }

    void OnInitialise() override;

private:
    FIELDS(Manager)

    std::vector<Platform> socialPlatforms;
    bool m_allFriendsLoaded = false;
};

}  // namespace Corvane
