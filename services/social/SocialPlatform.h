/*
 * Sets the contract for a social network and the profiles on it. A platform is constructed, then
 * initialised through a virtual call, and its loading and reporting requests take callbacks for
 * their results. Profiles are shared objects that refer back to a platform, while the player is
 * reached through a pointer that the platform itself keeps.
 */
#pragma once

#include "services/social/SocialInterfaces.h"

#include <memory>
#include <string>
#include <vector>

namespace Corvane {

class SocialPlatform;

class ICorvaneUserProfile {
public:
    virtual ~ICorvaneUserProfile() = default;
    virtual SocialPlatform& socialPlatform() const = 0;
    virtual void Invite() = 0;
};
using CorvaneProfileList = std::vector<std::shared_ptr<ICorvaneUserProfile>>;

// Virtual inheritance leaves one ILocalUser in a class that also inherits it virtually by another
// route. A reference to ILocalUser can then be cast down only with dynamic_cast.
class ICorvaneLocalUser : public virtual ILocalUser {
public:
    virtual const CorvaneProfileList& GetFriends() const = 0;  // empty until they are loaded
};

// A profile on one platform.
class CorvaneUserProfile : public ICorvaneUserProfile, public virtual IUserProfile {
public:
    explicit CorvaneUserProfile(SocialPlatform& initialSocialPlatform)
        : cachedSocialPlatform(initialSocialPlatform) {}

    SocialPlatform& socialPlatform() const override { return cachedSocialPlatform; }
    virtual bool HasImage() const = 0;
    // The default callback is empty, so implementations must test it before calling it.
    virtual void FetchImage(SuccessAction complete = {}) = 0;

private:
    // Not owned: the platform must outlive its profiles. A reference member also rules out
    // assigning one profile to another.
    SocialPlatform& cachedSocialPlatform;
};

// A social network with the player's own profile. `InitialiseSocialPlatform` must be called once, right after
// construction.
class SocialPlatform {
public:
    virtual ~SocialPlatform() = default;

    // Callers can't replace the pointer through this reference, but they can change the user it
    // points to.
    const std::shared_ptr<ICorvaneLocalUser>& LocalUser() const { return localUser; }

    virtual void InitialiseSocialPlatform() = 0;
    virtual bool HasScoreImplementation() const = 0;
    virtual bool CanPubliclyPost() const = 0;
    virtual void Authenticate(ILocalUser& user, SuccessAction callback) = 0;
    virtual std::shared_ptr<Achievement> CreateAchievement() = 0;
    virtual std::shared_ptr<ILeaderboard> CreateLeaderboard() = 0;
    virtual bool GetLoading(const ILeaderboard& board) const = 0;
    virtual void LoadAchievementDescriptions(
        std::function<void(const std::vector<AchievementDescription>&)> callback) = 0;
    virtual void LoadAchievements(std::function<void(const std::vector<Achievement>&)> callback) = 0;
    virtual void LoadFriends(ILocalUser& user, SuccessAction callback) = 0;
    virtual void LoadScores(ILeaderboard& board, SuccessAction callback) = 0;
    virtual void LoadScores(const std::string& leaderboardID,
                            std::function<void(const std::vector<Score>&)> callback) = 0;
    virtual void LoadUsers(const std::vector<std::string>& userIDs,
                           std::function<void(const CorvaneProfileList&)> callback) = 0;
    virtual void ReportProgress(const std::string& achievementID, double progress,
                                SuccessAction callback) = 0;
    virtual void ReportScore(std::int64_t score, const std::string& board, SuccessAction callback) = 0;
    virtual void ShowAchievementsUI() = 0;
    virtual void ShowLeaderboardUI() = 0;
    virtual void UpdateCcpa(bool doNotSell) = 0;

protected:
    // Null until a derived class sets it; nothing in this class does.
    std::shared_ptr<ICorvaneLocalUser> localUser;
};

}  // namespace Corvane
