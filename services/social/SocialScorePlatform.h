/*
 * Adds a score query to the platform contract and leaves two steps to derived classes: supplying
 * the underlying platform and converting the users it loads. HasScoreImplementation,
 * CanPubliclyPost and UpdateCcpa also remain for them to implement. Instances must be held by a
 * shared_ptr, because loading users relies on weak_from_this.
 */
#pragma once

#include "services/social/SocialPlatform.h"

#include <memory>
#include <string>
#include <vector>

namespace Corvane {

// The base of platforms with scores and achievements. It forwards all calls to the underlying platform.
class SocialScorePlatform : public SocialPlatform, public std::enable_shared_from_this<SocialScorePlatform> {
public:
    // Valid only after InitialiseSocialPlatform, since it dereferences the pointer set there.
    ISocialPlatform& EngineDerivedSocialPlatform() const { return *engineDerivedSocialPlatform; }

    // The player's own score on that leaderboard.
    void QueryPlayerHighScore(const std::string& board, std::function<void(const Score& score)> onGetScore,
                              std::function<void()> onFailed = {});

    // Doesn't set localUser, so a derived class has to do that itself.
    void InitialiseSocialPlatform() override;
    void Authenticate(ILocalUser& user, SuccessAction callback) override;
    std::shared_ptr<Achievement> CreateAchievement() override;
    std::shared_ptr<ILeaderboard> CreateLeaderboard() override;
    bool GetLoading(const ILeaderboard& board) const override;
    void LoadAchievementDescriptions(
        std::function<void(const std::vector<AchievementDescription>&)> callback) override;
    void LoadAchievements(std::function<void(const std::vector<Achievement>&)> callback) override;
    void LoadFriends(ILocalUser& user, SuccessAction callback) override;
    void LoadScores(ILeaderboard& board, SuccessAction callback) override;
    void LoadScores(const std::string& leaderboardID,
                    std::function<void(const std::vector<Score>&)> callback) override;
    void LoadUsers(const std::vector<std::string>& userIDs,
                   std::function<void(const CorvaneProfileList&)> callback) override;
    void ReportProgress(const std::string& achievementID, double progress, SuccessAction callback) override;
    void ReportScore(std::int64_t score, const std::string& board, SuccessAction callback) override;
    void ShowAchievementsUI() override;
    void ShowLeaderboardUI() override;

protected:
    // Called from InitialiseSocialPlatform rather than a constructor, where a call could not reach
    // the derived override.
    virtual std::shared_ptr<ISocialPlatform> GetInstanceOfEngineDerivedSocialPlatform() = 0;
    // LoadUsers hands its caller's callback over to this method, so an implementation that doesn't
    // call it leaves the caller without an answer.
    virtual void CastLoadedUsers(const UserProfileList& engineDerivedUserProfiles,
                                 std::function<void(const CorvaneProfileList&)> callback) = 0;

private:
    // Private, so derived classes reach it through EngineDerivedSocialPlatform and can't replace
    // it.
    std::shared_ptr<ISocialPlatform> engineDerivedSocialPlatform;
};

}  // namespace Corvane
