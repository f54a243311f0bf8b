/*
 * Checks that a splash selector leaves just one of its objects active: the one linked to the
 * configured platform, or else the default.
 */
#include "engine/objects/SceneObject.h"
#include "engine/scenes/Scenes.h"
#include "idle/start/PlatformSplashSelector.h"
#include "tests/data/DataGame.h"

namespace {

struct PlatformSplash : DataGame {
    PlatformSplash()
        : DataGame([](Engine::Classes& classes) {
              classes.Add<Template::PlatformSplashSelector>("Template.PlatformSplashSelector");
          }) {
        // The platform comes from this setting and not from the machine that runs the test.
        Write("Configuration/AppConfig.json",
              R"({"type": "ApplicationConfiguration", "CurrentPlatform": "OSX"})");
    }
    // The remaining splash screen, given one for this platform and one for phones.
    std::string SplashFor(const std::string& platform) {
        // The parameter is both the scene's name and the platform linked to "Own". With "Windows"
        // the configured OSX matches neither link, which leaves "Default".
        Write("scenes/" + platform + ".json",
              R"({"objects": [{"name": "Own"}, {"name": "Phone"}, {"name": "Default"},
            {"name": "Selector", "components": [{"type": "PlatformSplashSelector",
                "platformSplashObjectLinks": [{"runtimePlatform": ")" +
                  platform + R"(", "splashObject": "#Own"},
                                              {"runtimePlatform": "Android", "splashObject": "#Phone"}],
                "defaultSplashObject": "#Default"}]}]})");
        game->GetScenes().Load(platform);
        Step(2);
        std::string left;
        // Joins the names of all active roots, so two splash objects left on together would show
        // as "OwnDefault" and fail the comparison.
        for (const Engine::SceneObject* root : game->GetScenes().Find(platform)->Roots())
            if (root->IsActive() && root->Name() != "Selector")
                left += root->Name();
        return left;
    }
};

}  // namespace

TEST_F(PlatformSplash, IsThePlatformsOwnElseTheDefaultOne) {
    EXPECT_EQ(SplashFor("OSX"), "Own");
    EXPECT_EQ(SplashFor("Windows"), "Default");
}
