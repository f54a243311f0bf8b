#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Texture;
}

namespace Corvane {

// The interfaces of a network with players and scores. Desktops have none.

using SuccessAction = std::function<void(bool success)>;

enum class UserState { Online, OnlineAndAway, OnlineAndBusy, Offline, Playing };

class IUserProfile {
public:
    virtual ~IUserProfile() = default;
    virtual std::string id() const = 0;
    virtual std::string userName() const = 0;
    virtual bool isFriend() const = 0;
    virtual UserState state() const = 0;
    virtual Ref<Texture> image() const = 0;
};
using UserProfileList = std::vector<std::shared_ptr<IUserProfile>>;

class ILocalUser : public virtual IUserProfile {
public:
    virtual bool authenticated() const = 0;
    virtual bool underage() const = 0;
    virtual UserProfileList friends() const = 0;
    virtual void Authenticate(SuccessAction callback) = 0;
    virtual void Authenticate(std::function<void(bool success, const std::string& message)> callback) = 0;
    virtual void LoadFriends(SuccessAction callback) = 0;
};

struct Score {
    std::string leaderboardID, userID;
    std::int64_t value = 0;
};
struct Achievement {
    std::string id;
    double percentCompleted = 0.0;
    bool completed = false;
};
struct AchievementDescription {
    std::string id, title, achievedDescription, unachievedDescription;
    int points = 0;
    bool hidden = false;
};

class ILeaderboard {
public:
    virtual ~ILeaderboard() = default;
    virtual void SetId(const std::string& id) = 0;
    virtual bool loading() const = 0;
    virtual Score localUserScore() const = 0;
    virtual void LoadScores(SuccessAction callback) = 0;
};

class ISocialPlatform {
public:
    virtual ~ISocialPlatform() = default;
    virtual std::shared_ptr<ILocalUser> localUser() = 0;
    virtual void LoadUsers(const std::vector<std::string>& userIDs,
                           std::function<void(const UserProfileList&)> callback) = 0;
    virtual void ReportProgress(const std::string& achievementID, double progress,
                                SuccessAction callback) = 0;
    virtual void LoadAchievementDescriptions(
        std::function<void(const std::vector<AchievementDescription>&)> callback) = 0;
    virtual void LoadAchievements(std::function<void(const std::vector<Achievement>&)> callback) = 0;
    virtual std::shared_ptr<Achievement> CreateAchievement() = 0;
    virtual void ReportScore(std::int64_t score, const std::string& board, SuccessAction callback) = 0;
    virtual void LoadScores(const std::string& leaderboardID,
                            std::function<void(const std::vector<Score>&)> callback) = 0;
    virtual std::shared_ptr<ILeaderboard> CreateLeaderboard() = 0;
    virtual void ShowAchievementsUI() = 0;
    virtual void ShowLeaderboardUI() = 0;
    virtual void Authenticate(ILocalUser& user, SuccessAction callback) = 0;
    virtual void LoadFriends(ILocalUser& user, SuccessAction callback) = 0;
    virtual void LoadScores(ILeaderboard& board, SuccessAction callback) = 0;
    virtual bool GetLoading(const ILeaderboard& board) const = 0;
};

}  // namespace Corvane
