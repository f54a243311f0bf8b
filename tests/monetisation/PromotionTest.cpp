/*
 * Runs a whole game against a local HTTP server to test its promotions: fetching a list of videos,
 * showing one that is usable, and reporting impressions, clicks and installs that came through
 * deep links. The server's handlers share the list and the received bodies with the test, under a
 * mutex. Answers arrive in real time while the game's clock follows its frames, so tests use Wait
 * for the server and Until or Run for game time. Quit and Start on the same TestGame show what is
 * kept between sessions.
 */
#include "engine/objects/SceneObject.h"
#include "engine/system/Store.h"
#include "idle/promotion/IdleTemplateCorvaneIoManager.h"
#include "tests/harness/LocalServer.h"
#include "tests/harness/TestGame.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <atomic>
#include <mutex>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

// A simulated server of the maker, which can be offline, and a game that knows its address.
class PromotionTest : public testing::Test {
protected:
    PromotionTest() {
        server.Get("/waterfall/yard", [this](const httplib::Request&, httplib::Response& response) {
            const std::lock_guard lock(mutex);
            response.set_content(list, "application/json");
            ++fetched;
        });
        // Installs and metrics end up in the same lists, so a test that counts bodies counts both
        // kinds.
        const auto keep = [this](const httplib::Request& request, httplib::Response& response) {
            const std::lock_guard lock(mutex);
            response.status = isDown ? 503 : 200;
            (isDown ? refused : bodies).push_back(request.body);
        };
        server.Post("/v2/install", keep);
        server.Post("/metrics", keep);
        server.Start();
        const std::string url = server.Url("/video.mp4"), shop = server.Url("/ship");
        // Each of the four has one defect: no application id, a negative creative, a malformed
        // address, and a store link to a local file. In the usual list they stand before 17, so
        // the game has to pass over them.
        unfit = fmt::format("{}, {}, {}, {}", Video(16, url, shop, ""), Video(-1, url, shop, "a"),
                            Video(1, "http://[", shop, "a"), Video(2, url, "file:///bin/ship", "a"));
        list = fmt::format("[{}, {}]", unfit, Video(17, url, shop, "a"));
        options.content["configuration/runtimeconfiguration.json"] =
            R"({"type": "RuntimeConfiguration", "deepLinkIdentifier": "yard", "makerServerUrl": ")" +
            server.Url() + R"("})";
    }

    static std::string Video(int creative, const std::string& url, const std::string& link,
                             const std::string& application) {
        // Doubled braces stand for single ones in fmt. The arguments go in without JSON escaping,
        // so they must not contain quotes or backslashes.
        return fmt::format(R"({{"creative": {}, "url": "{}", "store_link": "{}", )"
                           R"("android_bundle_id": "{}", "to_app": "SHIP"}})",
                           creative, url, link, application);
    }
    // Has the game ask for the list on the next day.
    void Fetch(TestGame& game, const std::string& answer) {
        game.Quit();
        {
            const std::lock_guard lock(mutex);
            list = answer;
        }
        // The list is fetched once a day, so the restart alone would not ask for it. The count is
        // read before Start, or a quick answer could be missed.
        game.LetPass(24h);
        const int before = fetched;
        game.Start();
        Wait(game, [&] { return fetched > before; });
    }

    // Responses arrive in real time, while the game's time follows its frames.
    static void Wait(TestGame& game, const std::function<bool()>& condition) {
        // Gives up after 3000 frames, at least three seconds of real time, and then fails without
        // ending the test. Each turn also moves the game's clock on.
        for (int step = 0; step < 3000 && !condition(); ++step) {
            game.Step();
            std::this_thread::sleep_for(1ms);
        }
        EXPECT_TRUE(condition());
    }
    std::size_t Count(const std::vector<std::string>& list) {
        const std::lock_guard lock(mutex);
        return list.size();
    }
    static Template::IdleTemplateCorvaneIoManager& Promotions(TestGame& game) {
        return *game.Find("IdleTemplateCorvaneIoManager").Get<Template::IdleTemplateCorvaneIoManager>();
    }

    LocalServer server;
    std::atomic<int> fetched = 0;
    std::mutex mutex;
    std::string list, unfit;  // videos: the server's answer, and those that cannot be shown
    bool isDown = false;
    std::vector<std::string> bodies, refused;
    TestOptions options;
};

}  // namespace

TEST_F(PromotionTest, AVideoIsShownForAWhileAndItsClicksAreReported) {
    TestGame game(options);
    Wait(game, [&] { return fetched > 0; });
    ASSERT_TRUE(game.Until(3min, [&] { return Promotions(game).CurrentVideo() != nullptr; }));
    const auto video = Promotions(game).CurrentVideo();
    EXPECT_EQ(video->CreativeId, 17);  // nothing can be done with the others
    EXPECT_GT(game.Runtime().GetClock().RealTime(), 60.0);

    // Both actions are gathered into one report, with a single entry for creative 17.
    video->ImpressionAction();
    video->ClickedAction();
    Wait(game, [&] { return Count(bodies) == 1; });
    EXPECT_EQ(bodies[0], R"({"from_app":"yard","platform":"G","data":[{"creative":17,"to_app":"SHIP",)"
                         R"("impressions":1,"clicks":1}]})");
    EXPECT_TRUE(game.Until(61s, [&] { return Promotions(game).CurrentVideo() == nullptr; }));

    game.Quit();
    game.Start();
    game.Run(10s);
    EXPECT_EQ(fetched, 1);  // only once a day
    for (const std::string& fault : game.TakeFaults())
        EXPECT_TRUE(fault.ends_with("/video.mp4: 404 Not Found")) << fault;  // this server has no film
}

TEST_F(PromotionTest, TheVideosStayWhenSomethingElseAnswers) {
    TestGame game(options);
    Wait(game, [&] { return fetched > 0; });
    game.Run(1s);
    // Two million spaces between brackets are still a valid, empty JSON list, so only the length
    // can be the reason to refuse it.
    const std::string tooLong = "[" + std::string(2'000'000, ' ') + "]";
    for (const std::string& answer :
         {std::string("<html>Sign in to the network</html>"), std::string("null"), tooLong})
        Fetch(game, answer);
    EXPECT_TRUE(game.Until(3min, [&] { return Promotions(game).CurrentVideo() != nullptr; }));
    game.TakeFaults();
}

TEST_F(PromotionTest, VideosThatCannotBeShownAreLookedAtOnce) {
    list = "[" + unfit + "]";
    TestGame game(options);
    Wait(game, [&] { return fetched > 0; });
    game.Run(3min);
    const auto index = [&] { return game.Runtime().GetStore().GetInt("CorvaneIoManager_Index", 0); };
    // With nothing to show, the index must come to rest. If the game kept going round the list,
    // one more frame would change it.
    const int before = index();
    game.Step();
    EXPECT_EQ(index(), before);
    EXPECT_EQ(Promotions(game).CurrentVideo(), nullptr);
}

TEST_F(PromotionTest, OfTwoInstallsAtOnceTheSecondIsReportedLater) {
    TestGame game(options);
    ASSERT_TRUE(game.Until(20s, [&] { return game.Shows("IdleTemplateCorvaneIoManager"); }));
    Promotions(game).OnDeepLink("cvyard://ship/17", true);
    Promotions(game).OnDeepLink("cvyard://boat/18", true);
    Wait(game, [&] { return Count(bodies) == 1; });
    game.Run(1s);
    // The second install is kept over the restart and sent by the next session, with the name from
    // its link in capitals.
    game.Quit();
    game.Start();
    Wait(game, [&] { return Count(bodies) == 2; });
    EXPECT_EQ(bodies[1], R"({"to_app":"yard","from_app":"BOAT","creative":18})");
}

TEST_F(PromotionTest, WithoutAServerNothingIsSentAndAnInstallWaits) {
    TestGame game;
    ASSERT_TRUE(game.Until(20s, [&] { return game.Shows("IdleTemplateCorvaneIoManager"); }));
    Promotions(game).OnDeepLink("cvyard://ship/17", true);
    EXPECT_NE(game.Runtime().GetStore().GetString("CorvaneIoManager_StoredInstall"), "");
}

TEST_F(PromotionTest, AnInstallThatCouldNotBeReportedIsReportedLater) {
    isDown = true;
    TestGame game(options);
    ASSERT_TRUE(game.Until(20s, [&] { return game.Shows("IdleTemplateCorvaneIoManager"); }));
    Promotions(game).OnDeepLink("cvyard://ship/17", true);
    // With false as its second argument the same link adds no report: one body is all that arrives
    // in the end.
    Promotions(game).OnDeepLink("cvyard://ship/17", false);
    Wait(game, [&] { return Count(refused) == 1; });
    game.Run(1s);
    game.Quit();

    isDown = false;
    game.Start();
    Wait(game, [&] { return Count(bodies) == 1; });
    EXPECT_EQ(bodies[0], R"({"to_app":"yard","from_app":"SHIP","creative":17})");
    // A delivered install must not be sent again, so another restart leaves the count at 1.
    game.Run(1s);
    game.Quit();
    game.Start();
    game.Run(5s);
    EXPECT_EQ(Count(bodies), 1u);

    // The first five are ignored: no slashes after the colon, no creative, a creative that is not
    // a number, one beyond the 2,147,483,647 of a 32-bit int, and an slink without _p. In the
    // last, %26 is decoded only after the query has been split, so the & stays inside the value,
    // and the decoded text becomes the body.
    for (const char* link :
         {"cvyard:ship/17", "cvyard://ship", "cvyard://ship/x17", "cvyard://ship/99999999999",
          "cvyard://slink?p=1", "cvyard://slink/17?a=1&_p=%7B%22id%22%3A%22a%26b%22%7D"})
        Promotions(game).OnDeepLink(link, true);
    Wait(game, [&] { return Count(bodies) == 2; });
    EXPECT_EQ(bodies[1], R"({"id":"a&b"})");  // the last one's data, as it is
}
