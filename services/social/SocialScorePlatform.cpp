/*
 * Implements the score platform by delegation to an underlying ISocialPlatform, which
 * InitialiseSocialPlatform obtains and the other methods then use. Leaderboards and achievements
 * are the underlying platform's own objects, so they pass through unchanged. Users differ: they
 * are unwrapped on the way in by Authenticate and converted on the way out by LoadUsers. The high
 * score query is built on top of a leaderboard created here.
 */
#include "services/social/SocialScorePlatform.h"

#include "engine/base/Error.h"
#include "services/social/CorvaneScorePlatformLocalUser.h"

namespace Corvane {

void SocialScorePlatform::InitialiseSocialPlatform() {
    // The pointer is null until this line has run, and the other methods dereference it without a
    // check, so nothing may be forwarded earlier.
    engineDerivedSocialPlatform = GetInstanceOfEngineDerivedSocialPlatform();
}

void SocialScorePlatform::Authenticate(ILocalUser& user, SuccessAction callback) {
    // The underlying platform needs its own user object, which only this wrapper type can supply.
    // For another type the cast gives null, and the exception is thrown before the callback is
    // passed on.
    auto* own = dynamic_cast<CorvaneScorePlatformLocalUser*>(&user);
    if (!own)
        throw InvalidCast("The user is of another platform");
    engineDerivedSocialPlatform->Authenticate(own->EngineDerivedLocalUser(), std::move(callback));
}

std::shared_ptr<Achievement> SocialScorePlatform::CreateAchievement() {
    return engineDerivedSocialPlatform->CreateAchievement();
}

std::shared_ptr<ILeaderboard> SocialScorePlatform::CreateLeaderboard() {
    return engineDerivedSocialPlatform->CreateLeaderboard();
}

bool SocialScorePlatform::GetLoading(const ILeaderboard& board) const {
    return engineDerivedSocialPlatform->GetLoading(board);
}

void SocialScorePlatform::LoadAchievementDescriptions(
    std::function<void(const std::vector<AchievementDescription>&)> callback) {
    engineDerivedSocialPlatform->LoadAchievementDescriptions(std::move(callback));
}

void SocialScorePlatform::LoadAchievements(std::function<void(const std::vector<Achievement>&)> callback) {
    engineDerivedSocialPlatform->LoadAchievements(std::move(callback));
}

void SocialScorePlatform::LoadFriends(ILocalUser&, SuccessAction callback) {
    // The argument is ignored; the friends are those of the underlying platform's local user.
    engineDerivedSocialPlatform->LoadFriends(*engineDerivedSocialPlatform->localUser(), std::move(callback));
}

void SocialScorePlatform::LoadScores(ILeaderboard& board, SuccessAction callback) {
    engineDerivedSocialPlatform->LoadScores(board, std::move(callback));
}

void SocialScorePlatform::LoadScores(const std::string& leaderboardID,
                                     std::function<void(const std::vector<Score>&)> callback) {
    engineDerivedSocialPlatform->LoadScores(leaderboardID, std::move(callback));
}

void SocialScorePlatform::LoadUsers(const std::vector<std::string>& userIDs,
                                    std::function<void(const CorvaneProfileList&)> callback) {
    // The lambda holds only a weak pointer, so a pending request doesn't keep this platform alive.
    // If the platform is gone when the profiles arrive, the callback still runs, with an empty
    // list. The platform must be owned by a shared_ptr, otherwise the lock fails every time.
    engineDerivedSocialPlatform->LoadUsers(
        userIDs, [self = weak_from_this(), callback = std::move(callback)](const UserProfileList& profiles) {
            if (const auto platform = self.lock())
                platform->CastLoadedUsers(profiles, callback);
            else
                callback({});
        });
}

void SocialScorePlatform::ReportProgress(const std::string& achievementID, double progress,
                                         SuccessAction callback) {
    engineDerivedSocialPlatform->ReportProgress(achievementID, progress, std::move(callback));
}

void SocialScorePlatform::ReportScore(std::int64_t score, const std::string& board, SuccessAction callback) {
    engineDerivedSocialPlatform->ReportScore(score, board, std::move(callback));
}

void SocialScorePlatform::ShowAchievementsUI() {
    engineDerivedSocialPlatform->ShowAchievementsUI();
}

void SocialScorePlatform::ShowLeaderboardUI() {
    engineDerivedSocialPlatform->ShowLeaderboardUI();
}

void SocialScorePlatform::QueryPlayerHighScore(const std::string& board,
                                               std::function<void(const Score& score)> onGetScore,
                                               std::function<void()> onFailed) {
    const std::shared_ptr<ILeaderboard> leaderboard = CreateLeaderboard();
    leaderboard->SetId(board);
    // Capturing the leaderboard keeps it alive until the scores arrive, and the result is read
    // from it. An empty onFailed is skipped, but onGetScore is called untested and must not be
    // empty.
    leaderboard->LoadScores(
        [leaderboard, onGetScore = std::move(onGetScore), onFailed = std::move(onFailed)](bool success) {
            if (success)
                onGetScore(leaderboard->localUserScore());
            else if (onFailed)
                onFailed();
        });
}

}  // namespace Corvane
