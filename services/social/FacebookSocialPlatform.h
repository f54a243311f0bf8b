#pragma once

#include "services/social/SocialNetwork.h"
#include "services/social/SocialPlatform.h"

#include <memory>
#include <string>

namespace Corvane {

class FacebookLocalUser;

// The only social network that the game supports. It has friends and pictures, but no scores. Where the
// network's kit is missing, nobody is logged in and every request fails.
class FacebookSocialPlatform : public SocialPlatform,
                               public std::enable_shared_from_this<FacebookSocialPlatform> {
public:
    static constexpr const char* logCategory = "Corvane.Social.FacebookSocialPlatform";

    FacebookLocalUser& LocalUser() const;
    std::string AccessToken() const;  // empty: none

    void InitialiseSocialPlatform() override;
    bool HasScoreImplementation() const override { return false; }
    bool CanPubliclyPost() const override { return true; }
    void Authenticate(ILocalUser& user, SuccessAction callback) override;
    void LoadFriends(ILocalUser& user, SuccessAction callback) override {
        user.LoadFriends(std::move(callback));
    }
    void UpdateCcpa(bool) override {}

    // Not supported; these throw an error.
    std::shared_ptr<Achievement> CreateAchievement() override;
    std::shared_ptr<ILeaderboard> CreateLeaderboard() override;
    bool GetLoading(const ILeaderboard& board) const override;
    void LoadAchievementDescriptions(
        std::function<void(const std::vector<AchievementDescription>&)> callback) override;
    void LoadAchievements(std::function<void(const std::vector<Achievement>&)> callback) override;
    void LoadScores(ILeaderboard& board, SuccessAction callback) override;
    void LoadScores(const std::string& leaderboardID,
                    std::function<void(const std::vector<Score>&)> callback) override;
    void LoadUsers(const std::vector<std::string>& userIDs,
                   std::function<void(const CorvaneProfileList&)> callback) override;
    void ReportProgress(const std::string& achievementID, double progress, SuccessAction callback) override;
    void ReportScore(std::int64_t score, const std::string& board, SuccessAction callback) override;
    void ShowAchievementsUI() override;
    void ShowLeaderboardUI() override;

private:
    void OnInitComplete();
    void RequestLocalUser();
    static bool ValidateResult(const SocialNetwork::Result* result);
};

}  // namespace Corvane
