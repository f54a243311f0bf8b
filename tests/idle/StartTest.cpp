/*
 * Starts the whole game in a test runtime and checks its start, restart and failures, then the
 * segment and the experiment that a player is given. StartedGame waits until the yard is loaded
 * and the logo splash has gone; starts that must fail use the plain TestGame, as the yard never
 * comes. Quit, LetPass and Start play a later session on the same stored data, while Restart
 * replaces the initialiser within the running game. After a Restart the tests recognise the new
 * initialiser by its instance id.
 */
#include "core/scenes/SceneManager.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/canvas/Label.h"
#include "engine/content/Resources.h"
#include "engine/input/Input.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scenes.h"
#include "engine/system/Device.h"
#include "engine/system/Links.h"
#include "engine/system/Store.h"
#include "idle/balancing/YardRows.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/manager/StandaloneTemplateGameManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/segments/MetaDataStorageTemplate.h"
#include "idle/start/LogoSplash.h"
#include "idle/start/StandaloneTemplateInitialiser.h"
#include "tests/harness/TestGame.h"
#include "yard/game/GameIdleTemplateInitialiser.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

// The game up to the end of its start.
struct StartedGame : TestGame {
    explicit StartedGame(TestOptions options = {}) : TestGame(std::move(options)) { WaitForYard(); }
    void WaitForYard() {
        // A start that takes longer than five seconds is recorded as a failure, but the test goes
        // on. The initialiser is checked first because the search gives null until it exists.
        EXPECT_TRUE(Until(5s, [&] {
            return Initialiser() && Initialiser()->GetAssetScene() && !Shows("LogoSplash(Clone)");
        }));
    }
    // Searches anew on each call, so the result follows a restart. Do not keep the pointer across
    // one.
    Game::GameIdleTemplateInitialiser* Initialiser() {
        return Engine::FindComponent<Game::GameIdleTemplateInitialiser>();
    }
    std::vector<std::string> Managers() {
        std::vector<std::string> names;
        // The names keep the order in which the managers were acquired.
        for (const Corvane::BaseManager* manager : Initialiser()->AcquiredManagers())
            names.push_back(manager->GetClass().Name());
        return names;
    }
};

}  // namespace

TEST(Start, BringsTheManagersUpInTheirOrderAndTheYardBesideIt) {
    StartedGame game;
    // The comparison covers number and order, so a manager that is added, dropped or moved has to
    // be changed here as well.
    const std::vector<std::string> order{"IdleTemplateExperimentManager",
                                         "DebugLoggingConfigurationManager",
                                         "ExecutionManager",
                                         "NotificationManager",
                                         "SceneManager",
                                         "AssetManager",
                                         "DebugManager",
                                         "TemplateSaveGameManager",
                                         "CacheManager",
                                         "FileManager",
                                         "TemplateDataManager",
                                         "TemplateUiManager",
                                         "TemplateAnalyticsManager",
                                         "GameExperimentManager",
                                         "SocialManager",
                                         "ScreenCaptureManager",
                                         "LocalNotificationManager",
                                         "TemplateIapManager",
                                         "GameStoreManager",
                                         "KeyboardManager",
                                         "UiRenderTextureManager",
                                         "TouchManager",
                                         "TemplateAdvertManager",
                                         "IdleGameManager",
                                         "IdleTemplateOpportunityManager",
                                         "IdleTemplateCorvaneIoManager",
                                         "RestManager"};
    EXPECT_EQ(game.Managers(), order);
    EXPECT_EQ(game.Initialiser()->GetAssetScene()->Name(), "yard");
    EXPECT_EQ(game.Initialiser()->GetRuntimeConfiguration()->DeepLinkScheme(), "cvyard");
    EXPECT_EQ(game.Initialiser()->DataManager()->ConvertLocalisationText("loc_items_item_tyre"), "Tire");
}

TEST(Start, TheFirstSessionIsTheFirstOnlyOnce) {
    StartedGame game;
    const double firstLaunch = game.Initialiser()->FirstLaunchTime();
    EXPECT_TRUE(game.Initialiser()->FirstSession());

    game.Quit();
    // A day lies between the sessions, so a launch time written a second time would differ from
    // the first.
    game.LetPass(24h);
    game.Start();
    game.WaitForYard();
    EXPECT_FALSE(game.Initialiser()->FirstSession());
    EXPECT_EQ(game.Initialiser()->FirstLaunchTime(), firstLaunch);
}

TEST(Start, ARestartKeepsTheSaveStoreAndMakesTheRestAnew) {
    StartedGame game;
    // Such a reference turns empty when its object is destroyed, which shows below that the texts
    // were thrown away while the store lived on.
    const Engine::Ref<Corvane::SaveGameManager> store(game.Initialiser()->GetSaveGameManager());
    const Engine::Ref<Corvane::TemplateDataManager> texts(game.Initialiser()->DataManager());
    // The quotient has 17 digits, so the exact comparison at the end fails if any of them is
    // rounded away.
    store->SetDouble("Balance", 1e17 / 3.0);
    const std::uint32_t before = game.Initialiser()->InstanceId();

    game.Initialiser()->Restart();
    ASSERT_TRUE(game.Until(5s, [&] {
        // The old initialiser could still be found and fulfil the other conditions, so the changed
        // id is what proves the restart.
        return game.Initialiser() && game.Initialiser()->InstanceId() != before &&
               game.Initialiser()->GetAssetScene();
    }));
    EXPECT_EQ(game.Initialiser()->GetSaveGameManager(), store.Get());
    EXPECT_FALSE(texts);
    EXPECT_FALSE(game.Initialiser()->FirstSession());
    EXPECT_EQ(store->GetDouble("Balance"), 1e17 / 3.0);
}

TEST(Start, ANewPlayerKeepsWhatTheFirstStartHasStored) {
    StartedGame game;
    // The counterpart of the next test: a fresh store is not taken for an outdated one, so nothing
    // is cleared and there is no news.
    EXPECT_TRUE(game.Runtime().GetStore().HasKey("IdleGameManager_FirstLaunchDay"));
    EXPECT_EQ(game.Runtime().GetStore().TakeNews(), "");
}

TEST(Start, ProgressThatIsTooOldIsCopiedBeforeItIsDeleted) {
    StartedGame game;
    Engine::Store& store = game.Runtime().GetStore();
    store.SetInt("Cars before", 7);
    // Without this key the next start takes the stored progress for an old one and clears it.
    store.DeleteKey("[0.5 Data Refactor] Force Pref Reset");
    game.Quit();
    game.Start();
    game.WaitForYard();
    // The store is fetched again, since the reference from above belongs to the session that was
    // quit.
    EXPECT_FALSE(game.Runtime().GetStore().HasKey("Cars before"));
    EXPECT_NE(game.Runtime().GetStore().TakeNews().find("progress.old"), std::string::npos);
}

// Loading stops, and the player can read the reason.
TEST(Start, AFailureStaysOnTheScreen) {
    // One case names a sheet that does not exist, the other has a scene that cannot be parsed.
    const std::map<std::string, std::string> broken[] = {
        {{"tables/data_game_localisation/sheets.txt", "LocalisationDataStorageAsset:\nNowhere\n"}},
        {{"scenes/yard.json", "{"}},
    };
    for (const auto& content : broken) {
        // Each case gets a game of its own, in which the given text replaces the file at that
        // path.
        TestGame game({.content = content});
        game.Run(3s);
        EXPECT_FALSE(game.TakeFaults().empty());
        EXPECT_EQ(game.Runtime().GetScenes().Find("yard"), nullptr);
        EXPECT_TRUE(game.Shows("BootError/Button"));
    }
}

TEST(Start, AFolderThatCannotBeMadeIsAFailureToo) {
    StartedGame game;
    game.Quit();
    std::filesystem::remove_all(game.DataFolder() + "/Data");
    // A file now has the folder's name, so the folder cannot be created. The temporary stream
    // closes at the end of this statement, before the game starts.
    std::ofstream(game.DataFolder() + "/Data") << "not a folder";
    game.Start();
    game.Run(3s);
    EXPECT_FALSE(game.TakeFaults().empty());
    EXPECT_EQ(game.Runtime().GetScenes().Find("yard"), nullptr);
    EXPECT_TRUE(game.Shows("BootError/Button"));
}

TEST(Start, AFailedRestartStaysOnTheScreenToo) {
    const std::string yard = "scenes/yard.json";
    StartedGame game({.content = {{"scenes/unused.json", R"({"objects": []})"}}});
    // The first start has already read the good scene, so only the restart meets the broken one.
    std::ofstream(game.ContentFolder() + "/" + yard) << "{";
    game.Initialiser()->Restart();
    game.Run(3s);
    EXPECT_FALSE(game.TakeFaults().empty());
    EXPECT_EQ(game.Runtime().GetScenes().Find("yard"), nullptr);
    EXPECT_TRUE(game.Shows("BootError/Button"));
}

// A game without the idle economy, with the same services.
TEST(Start, AGameWithoutTheEconomyStartsAndStartsAgain) {
    // The start scene is put together here: the scene it loads beside itself is empty, and the
    // segments come from the component next to the initialiser.
    TestGame game({.scene = "standalone",
                   .content = {{"scenes/nothing.json", R"({"objects": []})"},
                               {"scenes/standalone.json", R"({"objects": [{"name": "Start", "components": [
                                   {"type": "MetaDataStorageTemplate", "asset": "tables/segments"},
                                   {"type": "StandaloneTemplateInitialiser", "assetSceneName": "nothing",
                                    "templateMetaData": "#self"}]}]})"}}});
    const auto initialiser = [] { return Engine::FindComponent<Template::StandaloneTemplateInitialiser>(); };
    // The same three conditions as for the yard, applied to the other type of initialiser.
    const auto isReady = [&] {
        return initialiser() && initialiser()->GetAssetScene() && !game.Shows("LogoSplash(Clone)");
    };
    ASSERT_TRUE(game.Until(5s, isReady));
    EXPECT_TRUE(initialiser()->FirstSession());
    EXPECT_EQ(initialiser()->AcquiredManagers().front(), initialiser()->ExperimentManager());
    EXPECT_EQ(initialiser()->BaseExperimentManager()->AdvertInterval->Value(), 120.0);
    EXPECT_EQ(initialiser()->Segment(), "default");

    Template::StandaloneTemplateGameManager& manager = *initialiser()->GetGameManager();
    EXPECT_EQ(manager.TemplateInitialiser(), initialiser());
    // Without the economy these calls throw instead of giving null or false.
    EXPECT_THROW(manager.GetIoManager(), Engine::NotImplemented);
    EXPECT_THROW(manager.SoundEnabled(), Engine::NotImplemented);
    {
        // The handles live until the end of the block, so neither reaches into the pause and the
        // restart that follow.
        const auto busy = manager.SetBusy(true, "loc_template_loading");
        const auto mute = manager.MuteSound();
        game.Step();
        EXPECT_TRUE(game.Shows("BusyCanvas/Message"));
    }
    game.Pause();
    game.LetPass(1h);
    game.Resume();

    const std::uint32_t before = initialiser()->InstanceId();
    manager.RestartTemplate();
    ASSERT_TRUE(
        game.Until(5s, [&] { return initialiser() && initialiser()->InstanceId() != before && isReady(); }));
    EXPECT_FALSE(initialiser()->FirstSession());
}

TEST(Start, AFailureCanBeReported) {
    StartedGame game;
    EXPECT_EQ(Engine::FindComponent<Template::LogoSplash>(true), nullptr);  // the game is ready

    // The language is set before the copy is made, so that the splash finds it when it fills in
    // its texts.
    game.Runtime().GetDevice().language = "fr";
    const auto original =
        game.Runtime().GetResources().Load<Template::LogoSplash>("LogoSplash/prefab_logosplash");
    // The splash of the start is gone, so the test shows a copy of its prefab and leaves the
    // loaded original as it is.
    Template::LogoSplash& splash = Engine::Copy(*original);
    bool isReported = false;
    splash.BootError([&] { isReported = true; });
    game.Step();
    const Engine::SceneObject& button = *splash.GetSceneObject().Find("BootError/Button");
    EXPECT_EQ(button.Find("Text")->Get<Engine::Label>()->Text(), "Envoyer un rapport");
    // The tap lands ten units above the button's own position. Press and release use the same
    // point, so that they make one tap.
    const Engine::Vector2 middle(button.GetTransform().Position().x,
                                 button.GetTransform().Position().y + 10.0f);
    game.Runtime().GetInput().Press(middle);
    game.Runtime().GetInput().Release(middle);
    game.Run(1s);
    EXPECT_TRUE(isReported);
}

TEST(Start, TheReportNamesTheFirstCause) {
    TestGame game({.content = {{"scenes/yard.json", "{"}}});
    std::string mail;
    // Catches the address instead of opening a mail program, and returns true as if it had been
    // opened.
    game.Runtime().GetLinks().SetOpener([&](const std::string& address) {
        mail = address;
        return true;
    });
    game.Run(3s);
    EXPECT_FALSE(game.TakeFaults().empty());
    game.Tap("BootError/Button");
    // The address is percent-encoded, hence the %20 for a space. The platform is expected by its
    // name, so the test passes only on Linux.
    for (const char* part : {"on%20Linux", "InvalidOperation", "yard.json"})
        EXPECT_NE(mail.find(part), std::string::npos) << mail;
}

TEST(Start, TheSessionHasBalancingDataOfItsOwn) {
    StartedGame game;
    const auto& original = *Engine::Current().GetResources().Load<Corvane::MetaDataStorage>("balancing");
    const auto mine =
        game.Initialiser()->GetMetaDataStorage()->GetDataStorage<Template::MetaDataStorageIdleCar>();
    const auto loaded = original.GetDataStorage<Template::MetaDataStorageIdleCar>();
    ASSERT_EQ(mine.size(), loaded.size());
    // The list holds pointers, so this changes the session's data itself. If that were the loaded
    // asset, both amounts would have grown by 7 and still be equal.
    mine.front()->component1Amount += 7;
    EXPECT_NE(mine.front()->component1Amount, loaded.front()->component1Amount);
}

// The first row that fits the player is his.
TEST(Segments, APlayerBelongsWhereHisRegionDaysAndVideosPutHim) {
    TestOptions options;
    // The first table turns the region into a tier and the second is searched from top to bottom.
    // No row has the tier "poor", so players from France end up in "default".
    options.content = {
        {"tables/segments/Segment Tier.csv", "Region,Tier\nUS,rich\nFR,poor\n"},
        {"tables/segments/Segment.csv",
         "ID,Tier,Variant,Day 1,Has Purchases,1 Day Adverts,3 Day Adverts,7 Day Adverts,Time Since Advert\n"
         "buyer,rich,,false,true,0,0,0,0\n"
         "watching,rich,,false,false,2,0,0,600\n"
         "faithful,rich,,false,false,0,0,3,0\n"
         "new,rich,,true,false,0,0,0,0\n"
         "red,rich,red,false,false,0,0,0,0\n"
         "blue,rich,blue,false,false,0,0,0,0\n"}};
    StartedGame game(options);
    const auto segment = [&] { return game.Initialiser()->Segment(); };
    // One watched video takes two calls: the first counts it, and the second sets the time from
    // which the last column is measured.
    const auto watch = [&] {
        game.Initialiser()->GetAdvertManager()->TrackDebugAdvert(Corvane::AdType::VideoReward);
        game.Initialiser()->GetAdvertManager()->SetVideoRewardCompleteTime(
            game.Runtime().GetClock().UtcSeconds());
    };
    // On the first day, without a purchase or a video, the first three rows do not fit and "new"
    // is next.
    EXPECT_EQ(segment(), "new");
    watch();
    EXPECT_EQ(segment(), "new");
    watch();
    // Two videos within a day, the last one less than 600 seconds ago, fit a row that stands above
    // "new".
    EXPECT_EQ(segment(), "watching");
    // 11 minutes are 660 seconds, which is past the limit of 600, while it is still the first day.
    game.LetPass(11min);
    game.Step();
    EXPECT_EQ(segment(), "new");
    // Now the first day is over, and two videos are short of the three that "faithful" asks for.
    // Both coloured rows fit, and one of their variants is drawn.
    game.LetPass(24h);
    game.Step();
    const std::string drawn = segment();
    EXPECT_TRUE(drawn == "red" || drawn == "blue") << drawn;
    watch();
    // This is the third video within seven days. "watching" does not fit, because the other two
    // are more than a day old.
    EXPECT_EQ(segment(), "faithful");

    game.Quit();
    // After eight days all three videos lie outside the seven, which leads back to the coloured
    // rows. The variant is read from the store and not drawn again.
    game.LetPass(8 * 24h);
    game.Start();
    game.WaitForYard();
    EXPECT_EQ(segment(), drawn) << "it stays his";
    // No row has this variant, so the stored one does not count and another is drawn.
    game.Runtime().GetStore().SetString("BaseTemplateInitialiser_SegmentVariant", "green");
    EXPECT_TRUE(segment() == "red" || segment() == "blue") << "it is offered no more";

    // The first game was given a copy of the options, so they can be changed here for a second
    // one.
    options.language = "fr-FR";
    StartedGame elsewhere(options);
    EXPECT_EQ(elsewhere.Initialiser()->Segment(), "default");
}

TEST(Experiments, ADrawGivesEveryOneItsShare) {
    StartedGame game;
    game.Runtime().GetDevice().language = "en";
    Game::GameIdleTemplateInitialiser& initialiser = *game.Initialiser();
    ASSERT_EQ(initialiser.ExperimentList().size(), 2u);
    int second = 0;
    for (int draw = 0; draw < 10'000; ++draw)
        second += initialiser.SelectExperiment().Name == "Control 2";
    // The second experiment is expected in 5 of 100 draws, which is 500 of 10,000. Such a count
    // spreads by about 22, so a margin of 100 is hardly ever missed by chance.
    EXPECT_NEAR(second, 500, 100);

    // With this language the second experiment is not drawn at all.
    game.Runtime().GetDevice().language = "fr";
    for (int draw = 0; draw < 100; ++draw)
        EXPECT_EQ(initialiser.SelectExperiment().Name, "Control 1");
}

TEST(Experiments, APlayerKeepsHisOwn) {
    StartedGame game;
    Engine::Store& store = game.Runtime().GetStore();
    // The stored name decides without a draw, even for the experiment that is drawn rarely.
    for (const char* stored : {"Control 2", "Control 1"}) {
        store.SetString("TemplateInitialiser_Experiment", stored);
        EXPECT_EQ(game.Initialiser()->CurrentExperiment().Name, stored);
    }
    // An unknown name falls back to "Control 1" for the moment. The store keeps the old name, so
    // it would count again if that experiment came back.
    store.SetString("TemplateInitialiser_Experiment", "Gone since");
    EXPECT_EQ(game.Initialiser()->CurrentExperiment().Name, "Control 1");
    EXPECT_EQ(store.GetString("TemplateInitialiser_Experiment"), "Gone since");
}

TEST(Experiments, OnlyNewPlayersAreForcedIntoOne) {
    // The start scene carries its own settings: the only experiment has the mode 7, which is also
    // the one forced on new players.
    StartedGame game({.content = {{"scenes/start.json", R"({"objects": [{"name": "Start", "components": [
        {"type": "MetaDataStorageTemplate", "asset": "tables/segments"},
        {"type": "GameIdleTemplateInitialiser", "assetSceneName": "yard", "templateMetaData": "#self",
         "embeddedData": {"type": "IdleTemplateInitialiserData", "operationMode": "Both",
                          "defaultMetaData": "balancing", "experimentList": [{"modeString": "7"}],
                          "forceExperimentOnNewPlayers": true, "modeToForce": "7"}}]}]})"}}});
    EXPECT_EQ(game.Initialiser()->CurrentExperiment().Mode(), Template::ExperimentMode{7});
    // Simulates a player from before the experiment.
    game.Runtime().GetStore().DeleteKey("TemplateInitialiser_ForcedExperiment");
    // The store now has no note of a forced experiment, and the player is no longer new at the
    // next start, so he gets no mode.
    game.Quit();
    game.Start();
    game.WaitForYard();
    EXPECT_EQ(game.Initialiser()->CurrentExperiment().Mode(), std::nullopt);
}

TEST(Experiments, ATesterNotesAModeAndStaysWhereHeIs) {
    StartedGame game;
    Game::GameIdleTemplateInitialiser& initialiser = *game.Initialiser();
    const std::string before = initialiser.CurrentExperiment().Name;
    // Without a choice for debugging, this is the name of the current experiment; a chosen mode is
    // shown as its number.
    EXPECT_EQ(initialiser.DebugExperimentName(), "Control 1");
    initialiser.SetDebugExperiment(Template::ExperimentMode{4});
    EXPECT_EQ(initialiser.DebugExperiment(), Template::ExperimentMode{4});
    EXPECT_EQ(initialiser.DebugExperimentName(), "4");
    EXPECT_EQ(initialiser.CurrentExperiment().Name, before);
    initialiser.ClearDebugExperiment();
    // Mode -1 stands for no choice.
    EXPECT_EQ(initialiser.DebugExperiment(), Template::ExperimentMode{-1});
}

TEST(Experiments, AModeInDigitsCountsAndANameWithoutAModeDoesNot) {
    struct Case {
        const char* modeString;
        bool isValid;
        const char* hash;
    };
    for (const Case& one :
         {Case{"12", true, "C20AD4"}, Case{"Cheaper cars", false, ""}, Case{"", true, "CFCD20"}}) {
        Template::IdleExperiment experiment;
        experiment.modeString = one.modeString;
        // EnumValid and the hash are derived from the mode string here, so both are read only
        // afterwards. A name that is not a number is not valid and has no hash.
        experiment.Repair();
        EXPECT_EQ(experiment.EnumValid, one.isValid) << one.modeString;
        EXPECT_EQ(experiment.hash, one.hash) << one.modeString;
    }
}
