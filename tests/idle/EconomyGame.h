/*
 * Sets up a game that has an economy but no yard, for tests of the template's managers.
 * EconomyGame lays a small scene over the content, and the EconomyInitialiser in it brings in
 * EconomyManager and, if chosen, a scripted store. The choices reach these classes through the
 * runtime's Keep, so Register has to store them after each start and before the first frame. Tests
 * then work with the manager through the arrow operator.
 */
#pragma once

#include "engine/classes/Classes.h"
#include "engine/objects/Objects.h"
#include "engine/system/Logger.h"
#include "engine/system/Store.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "tests/harness/TestGame.h"
#include "tests/monetisation/ScriptedStore.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <string>

namespace Harness {

// What a test decides before the manager is there: given to the game, or after Begin with
// Runtime().Keep<EconomyChoices>().
struct EconomyChoices {
    // Copied when the manager initialises, so a later change has no effect on that manager. The
    // reminder and menu choices are read at each call.
    bool showsDebugAdverts = false;
    bool remindsPlayer = false;
    bool showsEveryMenu = false;  // also those that depend on the game and not on its tables
    bool hasStore = false;        // a Scripted::Store, which sells packs and a manager
};

// A game that consists only of its economy, with all features of the template.
class EconomyManager : public Template::IdleTemplateGameManager {
public:
    using IdleTemplateGameManager::SelectWorld;
    using IdleTemplateGameManager::UnlockZone;
    using IdleTemplateGameManager::Upgrade;
    using IdleTemplateGameManager::UpgradeOrnament;
    using IdleTemplateGameManager::WipePreferences;

    bool SupportsBank() const override { return hasBank || ShowsEveryMenu(); }
    // Like the other public switches here, this belongs to the manager and not to the choices, so
    // it is false again after a restart.
    bool hasBank = false;
    bool SupportsGenericMenu1() const override { return ShowsEveryMenu(); }
    bool SupportsGenericMenu2() const override { return ShowsEveryMenu(); }
    bool SupportsSound() const override { return ShowsEveryMenu(); }
    std::vector<std::string> GameButtonList() const override {
        return ShowsEveryMenu() ? std::vector<std::string>{"garage", "league"} : std::vector<std::string>{};
    }
    bool SupportsUnlocks() const override { return suggestsUnlocks; }
    bool suggestsUnlocks = false;
    bool SupportsRequestDialog() const override { return asksPlayer; }
    bool SupportsNotifications() const override { return asksPlayer; }
    bool asksPlayer = false;
    int notificationRequests = 0;

    void OnInitialise() override {
        // Set before the base class initialises, so that it already finds the chosen value.
        showDebugAdverts = Engine::Current().Keep<EconomyChoices>().showsDebugAdverts;
        IdleTemplateGameManager::OnInitialise();
    }

protected:
    bool ShowReminderNotifications() const override {
        return Engine::Current().Keep<EconomyChoices>().remindsPlayer;
    }
    void ShowEnableNotificationsRequest(const std::string&, const std::string&, const std::string&) override {
        // Counts the request instead of showing a dialog, so tests can tell how often the player
        // would have been asked.
        ++notificationRequests;
    }
    PatchMode PreferencesPatchMode() const override { return PatchMode::World; }

private:
    FIELDS(IdleTemplateGameManager)
    static bool ShowsEveryMenu() { return Engine::Current().Keep<EconomyChoices>().showsEveryMenu; }
};

// Replaces the managers that the template would acquire with those of the test. Without hasStore,
// purchases stay with the template's own manager.
class EconomyInitialiser : public Template::IdleTemplateInitialiser {
protected:
    Template::IdleTemplateGameManager* AcquireGameManager() override {
        return &AcquireManager<EconomyManager>();
    }
    Template::TemplateIapManager& AcquireIapManager() override {
        if (Engine::Current().Keep<EconomyChoices>().hasStore)
            return AcquireManager<Scripted::Store>();
        return IdleTemplateInitialiser::AcquireIapManager();
    }

private:
    FIELDS(IdleTemplateInitialiser)
};

// Starts the game without a yard, using its own tables or those of the test. The economy is set up as soon as
// the game has started.
class EconomyGame : public TestGame {
public:
    using Tables = std::map<std::string, std::string>;  // CSV texts by sheet
    using Files = std::map<std::string, std::string>;   // other content by path

    explicit EconomyGame(const Tables& tables = {}, const EconomyChoices& choices = {},
                         const Files& files = {})
        : TestGame({.scene = "economy", .content = Content(tables, files)}), m_choices(choices) {
        // TestGame's constructor has started the program but run no frame, so the classes can
        // still be registered in time.
        SetUp();
    }

    // Leaves room to change the choices or add services before WaitUntilSetUp runs the first
    // frames. Changes must follow this call, as Register overwrites the choices.
    void Begin() {  // without running a frame
        TestGame::Start();
        Register();
    }
    // Hides the method of TestGame, which is not virtual: a start through a TestGame reference
    // would leave out the registration.
    void Start() {
        TestGame::Start();
        SetUp();
    }
    void Step(double seconds = 0.05) {
        // All but one frame's worth passes without frames: Step(10.0) skips 9.95 seconds and then
        // runs one frame of 0.05. Less than 0.05 would turn the clock back.
        LetPass(Seconds(seconds - 0.05));
        TestGame::Step();
    }
    using TestGame::Run;
    void Run(double seconds) { Run(Seconds(seconds)); }
    void RestartAfter(double seconds) {
        Quit();
        LetPass(Seconds(seconds));
        Start();
    }
    void PauseFor(double seconds) {
        Pause();
        LetPass(Seconds(seconds));
        Resume();
    }

    void WaitUntilSetUp() {
        // The limit is in game time, at most about 100 frames of 0.05 seconds. Reaching it fails
        // the test but does not stop it.
        EXPECT_TRUE(Until(Seconds(5.0), [&] { return IsSetUp(); }));
    }
    // The manager is missing until the initialiser has acquired it, and its online time has to
    // start counting as well.
    bool IsSetUp() const { return Manager() && Manager()->OnlineTime() > 0; }
    // Looked up at each call because every run has a manager of its own. A pointer kept by a test
    // is no longer valid after Quit.
    EconomyManager* Manager() const { return Engine::FindComponent<EconomyManager>(); }
    EconomyManager* operator->() const { return Manager(); }
    // Needs the choice hasStore; otherwise there is no such component to refer to.
    Scripted::Store& RealMoneyStore() const { return *Engine::FindComponent<Scripted::Store>(); }
    Engine::Store& Store() { return Runtime().GetStore(); }
    // Changes the store while the game is closed.
    void Write(const std::function<void(Engine::Store&)>& change) {
        Engine::Logger logger;
        // Opens the progress directly with its own logger, since there is no runtime to ask for
        // them after Quit.
        Engine::Store store(DataFolder() + "/progress", logger);
        change(store);
    }

private:
    static Files Content(const Tables& tables, const Files& files) {
        Files content{
            {"scenes/nothing.json",
             R"({"objects": [{"name": "EventSystem", "components": ["EventSystem", "PointerModule"]}]})"},
            {"scenes/economy.json", R"({"objects": [{"name": "Start", "components": [
                {"type": "MetaDataStorageTemplate", "asset": "tables/segments"},
                {"type": "EconomyInitialiser", "assetSceneName": "nothing", "templateMetaData": "#self",
                 "embeddedData": {"type": "IdleTemplateInitialiserData", "operationMode": "Both",
                                  "defaultMetaData": "balancing"}}]}]})"}};
        for (const auto& [sheet, text] : tables)
            content["tables/balancing/" + sheet + ".csv"] = text;
        // insert keeps entries that exist, so the two scenes and the given tables win over a file
        // with the same path.
        content.insert(files.begin(), files.end());
        return content;
    }
    // Classes and choices belong to the runtime, which is new in each run, so this is repeated at
    // every start.
    void Register() {
        Runtime().GetClasses().Add<EconomyManager>("Test.EconomyManager");
        Runtime().GetClasses().Add<EconomyInitialiser>("Test.EconomyInitialiser");
        Runtime().GetClasses().Add<Scripted::Store>("Test.Store");
        Runtime().Keep<EconomyChoices>() = m_choices;
    }
    void SetUp() {
        Register();
        WaitUntilSetUp();
    }

    // The choices for every run. A change made through Keep lasts only until that run ends.
    EconomyChoices m_choices;
};

}  // namespace Harness
