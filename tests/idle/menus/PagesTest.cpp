/*
 * Checks pages and panels that are opened from outside the usual menus. A web view reports the
 * opening and closing of its page, a promotion on a separate canvas keeps to a place in the game,
 * and a generic menu closes only the states that belong to it. The first two tests bring up a game
 * of their own, one of them from a scene written into the test, and the last plays the yard.
 */
#include "engine/canvas/RectTransform.h"
#include "engine/system/Links.h"
#include "idle/menus/pages/WebView.h"
#include "tests/yard/PlayedYard.h"
#include "ui/model/panels/UiManager.h"
#include "yard/menus/IdleTemplateGenericMenu.h"

#include <glm/geometric.hpp>

using namespace std::chrono_literals;
using Template::WebView;

TEST(WebView, TellsWhatHappensToItsPage) {
    Harness::TestGame game;
    game.Run(5s);
    std::vector<std::string> told;
    // Takes the place of the browser and answers that the address was opened. It writes into the
    // same list as the listeners, so one comparison checks the order as well.
    game.Runtime().GetLinks().SetOpener([&](const std::string& address) {
        told.push_back("browser " + address);
        return true;
    });
    const auto listen = [&](WebView& view) {
        view.HasOpened.Add([&](const std::string& page) { told.push_back("opened " + page); });
        view.HasClosed.Add([&](const std::string& page) {
            told.push_back("closed " + page);
            // The view must still exist while its listeners are told of the closing. It is gone
            // only after that, as the checks further down show.
            EXPECT_TRUE(Engine::FindComponent<WebView>());
        });
    };
    // Listening starts when the call has returned, so the view must not report the opening before
    // that.
    listen(WebView::OpenWebView("https://yard.example/", "News", "Close"));
    game.Step();
    game.Step();
    // The exchange empties the list, so that the second page is checked on its own.
    EXPECT_EQ(std::exchange(told, {}),
              (std::vector<std::string>{"browser https://yard.example/", "opened https://yard.example/",
                                        "closed https://yard.example/"}));
    EXPECT_FALSE(Engine::FindComponent<WebView>());

    // A page of the game stays until the player closes it.
    listen(WebView::OpenWebView("panels/main/privacy", "Our word", "Fine", false));
    game.Run(1s);
    EXPECT_EQ(game.Read("WebView/Privacy(Clone)/Card/Close"), "Fine");
    EXPECT_FALSE(game.Shows("WebView/Privacy(Clone)/Card/Title"));
    game.Tap("WebView/Privacy(Clone)/Card/Close");
    game.Step();
    EXPECT_EQ(told, (std::vector<std::string>{"opened panels/main/privacy", "closed panels/main/privacy"}));
    EXPECT_FALSE(Engine::FindComponent<WebView>());
}

// What the publisher promotes is drawn on a canvas of its own, at the place that the game has for it.
TEST(PublishersKit, FollowsItsPlaceInTheGame) {
    // Objects of the scene are referred to by "#" and their name, prefabs by their path. The
    // content is given inline, so the test depends on no scene of the game.
    Harness::TestGame game(
        {.scene = "kit",
         .content = {{"scenes/kit.json", R"({"objects": [
             {"name": "Loader", "components": [{"type": "TikariKitLoader", "tikariKitPrefab": "kit/kit"}]},
             {"name": "Canvas", "components": ["Canvas"], "children": [{"name": "Place", "rect": {"size": 100}}]},
             {"name": "Promotion", "components": [{"type": "TikariCrossPromo", "canvas": "#Canvas", "rectTransform": "#Place",
                                                   "canvasCrossPromoPrefab": "kit/promotion"}]}]})"},
                     {"kit/kit.json", R"({"object": {"name": "Kit"}})"},
                     {"kit/promotion.json", R"({"object": {"name": "Promotions", "components": ["Canvas"],
                         "children": [{"name": "View", "rect": {"size": 60}}]}})"}}});
    game.Run(200ms);
    EXPECT_TRUE(game.Shows("Kit(Clone)"));
    EXPECT_FALSE(game.Shows("Loader"));
    auto& place = dynamic_cast<Engine::RectTransform&>(game.Find("Canvas/Place").GetTransform());
    // Two places, so that a promotion that is set down once and then stays there fails. One step
    // has to be enough for it to follow.
    for (const Engine::Vector2 at : {Engine::Vector2(30.0f, 200.0f), Engine::Vector2(-80.0f, 0.0f)}) {
        place.SetAnchoredPosition(at);
        game.Step();
        EXPECT_LT(
            glm::distance(game.Find("Promotions(Clone)/View").GetTransform().Position(), place.Position()),
            0.1f);
    }
}

class GenericMenu : public PlayedYard {};

TEST_F(GenericMenu, ClosesItsOwnPageOnly) {
    auto& menu = Engine::CreateObject("League").Add<Game::IdleTemplateGenericMenu>();
    // The menu is made by hand here, so it has to be given the UI manager before it can find the
    // game's manager.
    menu.Initialise(Engine::FindComponent<Corvane::UiManager>());
    ASSERT_EQ(menu.GameManager(), manager.Get());
    using Template::MenuState;
    // Pairs the page that is opened with the state expected after Close. Settings does not belong
    // to this menu and stays open, so it stands last: a row after it would begin with a page on
    // the screen.
    for (const auto& [open, after] : {std::pair(MenuState::Generic1, MenuState::None),
                                      {MenuState::Generic2, MenuState::None},
                                      {MenuState::Settings, MenuState::Settings}}) {
        game.Run(1s);
        ASSERT_TRUE(manager->OpenMenu(open));
        menu.Close();
        EXPECT_EQ(manager->CurrentMenuState(), after);
    }
}
