#include "services/social/SocialManager.h"

#include "engine/base/Error.h"
#include "services/social/FacebookSocialPlatform.h"

#include <algorithm>
#include <iterator>

namespace Corvane {

void SocialManager::OnInitialise() {
    Manager::OnInitialise();
    socialPlatforms = {std::make_shared<FacebookSocialPlatform>()};
    for (const Platform& platform : socialPlatforms)
        platform->InitialiseSocialPlatform();
}

SocialManager::Platform SocialManager::GetFirstMatchingSocialPlatform(const Predicate& predicate) const {
    const auto found =
        std::ranges::find_if(socialPlatforms, [&](const Platform& platform) { return predicate(*platform); });
    return found == socialPlatforms.end() ? nullptr : *found;
}

std::vector<SocialManager::Platform> SocialManager::GetMatchingSocialPlatforms(
    const Predicate& predicate) const {
    std::vector<Platform> matching;
    std::ranges::copy_if(socialPlatforms, std::back_inserter(matching),
                         [&](const Platform& platform) { return predicate(*platform); });
    return matching;
}

SocialManager::Platform SocialManager::GetMatchingSocialPlatform(const std::type_info& type) const {
    return GetFirstMatchingSocialPlatform(
        [&](const SocialPlatform& platform) { return typeid(platform) == type; });
}

void SocialManager::UpdateCcpa(bool doNotSell) {
    for (const Platform& platform : socialPlatforms)
        platform->UpdateCcpa(doNotSell);
}

void SocialManager::LoadAllFriends(SuccessAction callback) {
    const BackRef<SocialManager> self(*this);
    const auto step = [self, callback = std::move(callback), waiting = socialPlatforms.size(),
                       succeeded = true](bool success) mutable {
        succeeded &= success;
        if (--waiting > 0 || !self)
            return;
        self->m_allFriendsLoaded = true;
        callback(succeeded);
    };
    // All platforms share one counter.
    const auto shared = std::make_shared<std::function<void(bool)>>(step);
    for (const Platform& platform : std::vector(socialPlatforms)) {
        if (platform->LocalUser()->authenticated())
            platform->LocalUser()->LoadFriends([shared](bool success) { (*shared)(success); });
        else
            (*shared)(true);
    }
}

CorvaneProfileList SocialManager::GetAllFriends() const {
    if (!m_allFriendsLoaded)
        throw InvalidOperation("You must LoadAllFriends before calling this");
    CorvaneProfileList all;
    for (const Platform& platform : socialPlatforms) {
        const CorvaneProfileList& friends = platform->LocalUser()->GetFriends();
        all.insert(all.end(), friends.begin(), friends.end());
    }
    return all;
}

}  // namespace Corvane
