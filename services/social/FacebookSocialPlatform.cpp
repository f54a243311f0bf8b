#include "services/social/FacebookSocialPlatform.h"

#include "core/logging/DebugLogging.h"
#include "engine/base/Error.h"
#include "services/OutsideServices.h"
#include "services/social/FacebookLocalUser.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

SocialNetwork* Network() {
    return OutsideServices::Instance().socialNetwork.get();
}

[[noreturn]] void Refuse() {
    throw NotSupported("This social platform has no scores and achievements");
}

}  // namespace

FacebookLocalUser& FacebookSocialPlatform::LocalUser() const {
    return dynamic_cast<FacebookLocalUser&>(*localUser);
}

std::string FacebookSocialPlatform::AccessToken() const {
    return Network() ? Network()->AccessToken() : "";
}

void FacebookSocialPlatform::InitialiseSocialPlatform() {
    SocialNetwork* network = Network();
    if (!localUser) {
        localUser = std::make_shared<FacebookLocalUser>(*this);
        if (network && network->IsInitialised() && network->IsLoggedIn())
            RequestLocalUser();
    }
    if (!network || network->IsInitialised())
        return;
    network->Initialise(
        [self = weak_from_this()] {
            if (const auto platform = self.lock())
                platform->OnInitComplete();
        },
        {});
}

void FacebookSocialPlatform::OnInitComplete() {
    if (Network()->IsLoggedIn())
        RequestLocalUser();
    Network()->FetchDeferredAppLinkData([](const SocialNetwork::Result* result) {
        if (result)
            DebugLogging::Log(
                logCategory,
                fmt::format("FB.Mobile.FetchDeferredAppLinkData(): Url: {}: Raw result: {}: Result: {}",
                            result->url, result->rawResult, result->error));
    });
}

void FacebookSocialPlatform::RequestLocalUser() {
    Network()->Get("/me", [self = weak_from_this()](const SocialNetwork::Result* result) {
        const auto platform = self.lock();
        if (platform && ValidateResult(result))
            platform->LocalUser().ReadDetails(result->rawResult);
    });
}

bool FacebookSocialPlatform::ValidateResult(const SocialNetwork::Result* result) {
    if (!result) {
        DebugLogging::LogError(logCategory, "Attempting to validate Facebook result but result is null");
        return false;
    }
    if (!result->error.empty()) {
        DebugLogging::LogError(logCategory, result->error);
        return false;
    }
    if (result->cancelled)
        DebugLogging::Log(logCategory, "Request cancelled");
    return !result->cancelled;
}

void FacebookSocialPlatform::Authenticate(ILocalUser&, SuccessAction callback) {
    if (!Network() || !Network()->IsInitialised())
        return callback(false);
    DebugLogging::Log(logCategory, "Logging in with read permission");
    Network()->LogInWithReadPermissions(
        {"public_profile", "email", "user_friends"},
        [self = weak_from_this(), callback](const SocialNetwork::Result* result) {
            const auto platform = self.lock();
            const bool isValid = platform && ValidateResult(result);
            if (isValid)
                platform->RequestLocalUser();
            callback(isValid);
        });
}

std::shared_ptr<Achievement> FacebookSocialPlatform::CreateAchievement() {
    Refuse();
}
std::shared_ptr<ILeaderboard> FacebookSocialPlatform::CreateLeaderboard() {
    Refuse();
}
bool FacebookSocialPlatform::GetLoading(const ILeaderboard&) const {
    Refuse();
}
void FacebookSocialPlatform::LoadAchievementDescriptions(
    std::function<void(const std::vector<AchievementDescription>&)>) {
    Refuse();
}
void FacebookSocialPlatform::LoadAchievements(std::function<void(const std::vector<Achievement>&)>) {
    Refuse();
}
void FacebookSocialPlatform::LoadScores(ILeaderboard&, SuccessAction) {
    Refuse();
}
void FacebookSocialPlatform::LoadScores(const std::string&, std::function<void(const std::vector<Score>&)>) {
    Refuse();
}
void FacebookSocialPlatform::LoadUsers(const std::vector<std::string>&,
                                       std::function<void(const CorvaneProfileList&)>) {
    Refuse();
}
void FacebookSocialPlatform::ReportProgress(const std::string&, double, SuccessAction) {
    Refuse();
}
void FacebookSocialPlatform::ReportScore(std::int64_t, const std::string&, SuccessAction) {
    Refuse();
}
void FacebookSocialPlatform::ShowAchievementsUI() {
    Refuse();
}
void FacebookSocialPlatform::ShowLeaderboardUI() {
    Refuse();
}

}  // namespace Corvane
