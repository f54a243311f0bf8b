/*
 * Takes a player through login and friend loading on a scripted network. Initialisation and
 * pictures are answered when the test chooses, while other requests are answered inside the call.
 * The long test is one story whose steps build on each other: too early, cancelled, logged in,
 * friends loaded, then failed and malformed answers that must change nothing. The short test loads
 * friends with no network set.
 */
#include "engine/drawing/Texture.h"
#include "services/OutsideServices.h"
#include "services/ServicesClasses.h"
#include "services/social/FacebookLocalUser.h"
#include "services/social/FacebookSocialPlatform.h"
#include "services/social/SocialManager.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

// A social network that responds when the test says so.
class ScriptedNetwork : public SocialNetwork {
public:
    bool IsInitialised() const override { return isInitialised; }
    bool IsLoggedIn() const override { return isLoggedIn; }
    void Initialise(std::function<void()> onComplete, std::function<void(bool)>) override {
        // Kept until the test calls complete. The flag is set before onComplete runs, so code
        // called from there already finds the network initialised.
        complete = [this, onComplete] {
            isInitialised = true;
            onComplete();
        };
    }
    void Get(const std::string& path, Answer answer) override {
        paths.push_back(path);
        // A picture request stays open, and a later one replaces the kept answer. Other paths are
        // answered before Get returns, with an empty Result for a path that is not in the map.
        if (path.ends_with("/picture"))
            picture = answer;
        else
            answer(&answers[path]);
    }
    void LogInWithReadPermissions(const std::vector<std::string>& permissions, Answer answer) override {
        EXPECT_EQ(permissions, (std::vector<std::string>{"public_profile", "email", "user_friends"}));
        isLoggedIn = !login.cancelled;
        answer(&login);
    }
    void FetchDeferredAppLinkData(Answer answer) override { answer(nullptr); }
    std::string AccessToken() const override { return "token"; }

    bool isInitialised = false, isLoggedIn = false;
    std::function<void()> complete;
    Result login;
    std::map<std::string, Result> answers{
        {"/me", {.rawResult = R"({"id": "7", "name": "Ada"})"}},
        {"/me/friends",
         {.rawResult = R"({"data": [{"id": "1", "name": "Bo"}, {"id": "2", "name": "Cy"}]})"}}};
    std::vector<std::string> paths;
    Answer picture;
};

class SocialTest : public DataGame {
protected:
    SocialTest() : DataGame(RegisterServicesClasses) {}
};

}  // namespace

TEST_F(SocialTest, APlayerLogsInAndHasFriends) {
    const auto network = std::make_shared<ScriptedNetwork>();
    // Set before the manager is acquired, so the network is already in place for whatever is
    // created from here on.
    game->Keep<OutsideServices>().socialNetwork = network;
    auto& manager = Acquire<SocialManager>();
    const auto platform = std::dynamic_pointer_cast<FacebookSocialPlatform>(
        manager.GetMatchingSocialPlatform(typeid(FacebookSocialPlatform)));
    FacebookLocalUser& player = platform->LocalUser();
    std::vector<bool> successes;
    const SuccessAction note = [&](bool success) { successes.push_back(success); };

    player.Authenticate(note);  // too early
    // This function is empty until Initialise has been called, and calling an empty one throws.
    // The line therefore also proves that initialisation was requested by now.
    network->complete();
    network->login.cancelled = true;
    player.Authenticate(note);
    // Neither the early attempt nor the cancelled login may go on to request the player's data.
    EXPECT_TRUE(network->paths.empty());
    network->login.cancelled = false;
    player.Authenticate(note);
    EXPECT_EQ(successes, (std::vector{false, false, true}));
    EXPECT_EQ(player.id() + player.userName(), "7Ada");

    // Before the first load the list is refused, which differs from a loaded list that is empty.
    EXPECT_THROW(manager.GetAllFriends(), InvalidOperation);
    manager.LoadAllFriends(note);
    EXPECT_TRUE(successes.back());
    ASSERT_EQ(manager.GetAllFriends().size(), 2u);
    EXPECT_EQ(player.friends()[1]->userName(), "Cy");
    EXPECT_TRUE(player.friends()[1]->isFriend());

    // The picture request stays open while the reload replaces the profiles. The reload has a
    // callback of its own, so after the clear a single true can come from the picture alone.
    dynamic_cast<CorvaneUserProfile&>(*manager.GetAllFriends()[1]).FetchImage(note);
    manager.LoadAllFriends({[](bool) {}});
    successes.clear();
    const SocialNetwork::Result picture{.texture = Engine::CreateAsset<Engine::Texture>()};
    network->picture(&picture);  // after its friend's profile was replaced
    EXPECT_EQ(successes, std::vector{true});

    network->answers["/me/friends"].error = "no network";
    manager.LoadAllFriends(note);
    EXPECT_FALSE(successes.back());
    // In turn: JSON that breaks off, no data, data that is null, and a friend without a name. Each
    // must be reported as a failure.
    for (const char* answer :
         {R"({"data": [{"id": )", "{}", R"({"data": null})", R"({"data": [{"id": "1"}]})"}) {
        network->answers["/me/friends"] = {.rawResult = answer};
        manager.LoadAllFriends(note);
        EXPECT_FALSE(successes.back()) << answer;
    }
    // No JSON, an object without fields, an array in place of an object, and a user without a
    // name. What counts here is the player's data checked at the end.
    for (const char* answer : {"<html>", "{}", "[]", R"({"id": "8"})"}) {
        network->answers["/me"] = {.rawResult = answer};
        player.Authenticate(note);
    }
    // All answers that cannot be used leave everything as it was.
    EXPECT_EQ(manager.GetAllFriends().size(), 2u);
    EXPECT_EQ(player.id() + player.userName(), "7Ada");
}

TEST_F(SocialTest, WithoutANetworkNobodyIsLoggedIn) {
    auto& manager = Acquire<SocialManager>();
    // Starts as false, so true proves that the callback ran and reported success even with nothing
    // to load.
    bool success = false;
    manager.LoadAllFriends([&](bool loaded) { success = loaded; });
    EXPECT_TRUE(success);
    EXPECT_TRUE(manager.GetAllFriends().empty());
}
