/*
 * Tests the tile that advertises another game, once along the whole path and once at the menu
 * panel alone. In the first test the game fetches a list from a local web server, plays the video
 * it names in the tile, opens the store link on a tap and posts its counts back. The second test
 * hands the panel a video file directly and counts how often the tile is reported as seen. Two
 * clocks matter here: the server's answers need real time, while the game's own delays need
 * frames, so a wait for the server has to spend both.
 */
#include "data/files/File.h"
#include "engine/canvas/RawImage.h"
#include "engine/objects/SceneObject.h"
#include "engine/system/Links.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "tests/harness/LocalServer.h"
#include "tests/harness/TestGame.h"
#include "tests/harness/TestVideo.h"
#include "tests/idle/EconomyGame.h"

#include <gtest/gtest.h>

#include <mutex>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

// The maker's server has a video of another game.
class CrossPromotion : public testing::Test {
protected:
    CrossPromotion() {
        const std::string path = (folder.Path() / "ship.mp4").string();
        // The plain blue of 200 is what the first test looks for in the tile. It accepts anything
        // above 150, because video compression shifts colours a little.
        WriteVideo(path, std::vector(20, Engine::Picture(320, 180, {0, 0, 200, 255})));
        server.Get("/waterfall/yard", [this](const httplib::Request&, httplib::Response& response) {
            response.set_content(
                R"([{"creative": 17, "url": ")" + server.Url("/ship.mp4") +
                    R"(", "store_link": "https://ship.example/", "android_bundle_id": "a", "to_app": "SHIP"}])",
                "application/json");
        });
        // The bytes are read once, here, and kept inside the handler, so a request does not touch
        // the file.
        server.Get("/ship.mp4", [video = Corvane::File::ReadAllBytes(Corvane::SystemPath(path))](
                                    const httplib::Request&, httplib::Response& response) {
            response.set_content(video, "video/mp4");
        });
        // Handlers run on the server's threads, so the body is stored under the same lock that
        // Report() takes. A later report replaces an earlier one.
        server.Post("/metrics", [this](const httplib::Request& request, httplib::Response&) {
            const std::lock_guard lock(mutex);
            report = request.body;
        });
        server.Start();
        options.content["configuration/runtimeconfiguration.json"] =
            R"({"type": "RuntimeConfiguration", "deepLinkIdentifier": "yard", "makerServerUrl": ")" +
            server.Url() + R"("})";
    }

    // The server answers in real time, while the game's time follows its frames.
    static bool Wait(TestGame& game, const std::function<bool()>& condition) {
        // Each round moves the game by one frame and sleeps for at least a millisecond, so a
        // condition that never holds is given up after 6000 frames and no less than six seconds.
        for (int step = 0; step < 6000 && !condition(); ++step) {
            game.Step();
            std::this_thread::sleep_for(1ms);
        }
        return condition();
    }
    std::string Report() {
        const std::lock_guard lock(mutex);
        return report;
    }

    TemporaryFolder folder;
    LocalServer server;
    std::mutex mutex;
    std::string report;
    TestOptions options;
};

}  // namespace

TEST_F(CrossPromotion, AVideoPlaysInItsTileAndAPressOpensItsPage) {
    TestGame game(options);
    std::string opened;
    game.Runtime().GetLinks().SetOpener([&](const std::string& address) {
        opened = address;
        return true;
    });
    game.Run(58s);  // none is shown in the first minute
    ASSERT_TRUE(Wait(game, [&] { return game.Shows("CrossPromotion/Tile/Frame"); }));
    // Gives the tile time to count as seen before the tap; the report below must hold one
    // impression as well as one click.
    game.Run(2s);
    const auto picture = game.Find("CrossPromotion/Tile/Screen").Get<Engine::RawImage>()->MainTexture();
    ASSERT_TRUE(picture);
    EXPECT_GT(picture->GetPicture().At(10, 10).b, 150);
    game.Tap("CrossPromotion/Tile");
    EXPECT_EQ(opened, "https://ship.example/");
    EXPECT_TRUE(Wait(game, [&] { return !Report().empty(); }));
    EXPECT_NE(Report().find(R"("impressions":1,"clicks":1)"), std::string::npos) << Report();

    // It goes after a minute, and comes again after another one.
    ASSERT_TRUE(game.Until(1min, [&] { return !game.Shows("CrossPromotion/Tile/Frame"); }));
    // Most of the pause passes in frames alone. Wait() covers its end, with real time for whatever
    // has to load.
    game.Run(55s);
    EXPECT_TRUE(Wait(game, [&] { return game.Shows("CrossPromotion/Tile/Frame"); }));
}

// Only a tile that was there as a whole counts as seen.
TEST_F(CrossPromotion, ATileThatIsHiddenTooEarlyIsNotSeen) {
    EconomyGame game;
    using Panel = Template::IdleTemplateGameManager::MainMenuPanel;
    // The cast is not checked at run time: the assertion below catches a missing panel, but not
    // one of another type.
    const auto panel = std::static_pointer_cast<Panel>(
        Engine::FindComponent<Corvane::UiManager>()->FindPanel("uiscene_idle"));
    ASSERT_TRUE(panel);
    const std::string video = (folder.Path() / "ship.mp4").string();
    int seen = 0;
    const auto show = [&] { panel->ShowCrossPromotion(video, "https://ship.example/", [&] { ++seen; }, {}); };
    const auto isUnfolding = [&] { return game.Shows("CrossPromotion/Tile/Frame"); };

    show();
    panel->HideCrossPromotion();  // while it loads
    game.Run(2.0);
    EXPECT_FALSE(isUnfolding());
    show();
    ASSERT_TRUE(Wait(game, isUnfolding));
    // The frame has only just appeared, which is still too early for the callback: the count stays
    // at 0.
    panel->HideCrossPromotion();
    game.Run(2.0);
    EXPECT_FALSE(isUnfolding());
    EXPECT_EQ(seen, 0);

    show();
    show();  // does nothing while there is one
    ASSERT_TRUE(Wait(game, isUnfolding));
    game.Run(2.0);
    // One, although the tile was asked for twice.
    EXPECT_EQ(seen, 1);
    panel->HideCrossPromotion();
    game.Run(2.0);
    EXPECT_FALSE(isUnfolding());
    EXPECT_THROW(panel->ShowCrossPromotion("", "https://ship.example/", {}, {}), Engine::ArgumentError);
}
