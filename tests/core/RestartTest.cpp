/*
 * Runs a small game through loading, restarting, cancelling and failing, and checks what its
 * managers and loads report and in which order. The scene Start holds an initialiser that brings
 * up two managers and the asset scene Yard, while the scene Restart sends the game straight back
 * to Start. Components and callbacks write messages with Tell; Told returns and empties that log,
 * so a bare Told() drops what came before the part of interest. Scene loads advance in the frames
 * that Step runs, so a test asks first, steps, and then compares.
 */
#include "core/assets/AssetCache.h"
#include "core/notifications/NotificationManager.h"
#include "core/operations/ExecutionManager.h"
#include "core/operations/HandleHelper.h"
#include "core/scenes/SceneManager.h"
#include "core/scenes/SceneNotifications.h"
#include "engine/content/Resources.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;

namespace {

// Reports its life and carries one number. The default of 3 tells a fresh component from one that
// a test has changed.
class Compactor : public EngineBehaviour {
public:
    int cubes = 3;

protected:
    void Created() override {
        EngineBehaviour::Created();
        Tell("yard created");
    }
    void FirstFrame() override { Tell("yard first frame"); }
    void Destroyed() override {
        Tell("yard destroyed");
        EngineBehaviour::Destroyed();
    }

private:
    FIELDS(EngineBehaviour, cubes)
};

// The yard's own manager, which is created again after every restart.
class YardManager : public Manager {
public:
    void OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parent) override {
        auto* assets = GetInitialiser()->TryGetManager<AssetManager>();
        assets->LoadAssetScene(
            "Panel", DefaultAsynchronousOperationOf<IScene*>([](IScene*) { Tell("panel there"); }), parent);
        GetInitialiser()->GetExecutionManager()->EnqueueExecution([] {});
        // The yard has arrived by the time this runs, so compactor is set and the expected message
        // ends in 3. Without a yard the text says "nothing" instead of reading through an empty
        // reference.
        Listen<NotificationSceneTransitionComplete>(this, [this](const auto& transition) {
            Tell("arrived in " + transition.LoadedScene + " with " +
                 (compactor ? std::to_string(compactor->cubes) : "nothing"));
        });
    }
    void OnAssetSceneLoaded(IScene& scene, const std::shared_ptr<IAssetHandle>&) override {
        Tell("asset scene " + scene.Name());
        compactor = Engine::FindComponent<Compactor>();
    }
    void OnAssetLoadingComplete(IScene* scene) override { Tell("all of " + scene->Name() + " loaded"); }

protected:
    // The manager may end before a yard has arrived, so the reference is tested first. On a
    // restart the manager ends ahead of the yard, which is why the count can still be read:
    // "manager destroyed, cubes: 7" comes before "yard destroyed".
    void Destroyed() override {
        if (compactor)
            Tell("manager destroyed, cubes: " + std::to_string(compactor->cubes));
        Manager::Destroyed();
    }

private:
    FIELDS(Manager)
    Engine::Ref<Compactor> compactor;
};

// Downloads one car, which arrives when the test says so.
class Downloads : public Manager, public IAssetBundles {
public:
    struct Download : IHandle {
        DefaultAsynchronousOperationOf<Engine::Object*> operation;
        bool Cancel() override {
            operation.OnCancel();
            return true;
        }
    };

    bool Ready() const override { return true; }
    bool ContainsAsset(const std::string& assetName) const override { return assetName == "car"; }
    // Only the latest request can be reached through download, as a second one replaces the
    // pointer. The caller shares ownership, so a request lives on when the test drops its own
    // pointer.
    std::shared_ptr<IHandle> LoadAsset(const std::string&, Engine::TypeKey,
                                       DefaultAsynchronousOperationOf<Engine::Object*> operation) override {
        download = std::make_shared<Download>();
        download->operation = std::move(operation);
        return download;
    }
    std::shared_ptr<Download> download;

private:
    FIELDS(Manager)
};

class GameInitialiser : public SceneInitialiser {
public:
    void OnInitialise() override {
        SceneInitialiser::OnInitialise();
        AcquireManager<Downloads>();
        AcquireManager<YardManager>();
    }
    SaveGameManager* GetSaveGameManager() const override { return nullptr; }

private:
    FIELDS(SceneInitialiser)
};

class BackInitialiser : public SceneInitialiser {
public:
    SaveGameManager* GetSaveGameManager() const override { return nullptr; }

protected:
    // Once Restart has loaded, this asks for the first scene again, so a single
    // LoadScene("Restart") makes the full round trip to Start.
    void OnLoadingComplete() override { GetSceneManager()->LoadScene(GetSceneManager()->FirstSceneName); }

private:
    FIELDS(SceneInitialiser)
};

class RestartTest : public FrameworkGame {
protected:
    // Writes the scenes and starts the game from them. assetScene goes into the description of
    // Start as it is, so a name without a scene file, such as "Yrad", makes the start fail. This
    // function hides the Start of the base class, which is why the call below needs its qualified
    // name.
    void Start(const std::string& assetScene = "Yard") {
        WriteScene("Start",
                   R"({"name": "Game", "components": [{"type": "GameInitialiser", "assetSceneName": ")" +
                       assetScene + R"("}]})");
        WriteScene("Restart", R"({"name": "Back", "components": [{"type": "BackInitialiser"}]})");
        WriteScene("Yard", R"({"name": "Compactor", "components": [{"type": "Compactor"}]})");
        WriteScene("Panel");
        FrameworkGame::Start("Start", [](Engine::Classes& classes) {
            classes.Add<Compactor>("Test.Compactor");
            classes.Add<YardManager>("Test.YardManager");
            classes.Add<Downloads>("Test.Downloads");
            classes.Add<GameInitialiser>("Test.GameInitialiser");
            classes.Add<BackInitialiser>("Test.BackInitialiser");
        });
    }
    SceneManager& Scenes() { return *Engine::FindComponent<SceneManager>(); }
    std::vector<std::string> SceneNames() {
        std::vector<std::string> names;
        for (const auto& scene : game->GetScenes().All())
            names.push_back(scene->Name());
        return names;
    }
};

const Heard StartedYard{"yard created", "asset scene Yard",        "yard first frame",
                        "panel there",  "arrived in Start with 3", "all of Yard loaded"};

}  // namespace

TEST_F(RestartTest, TheYardArrivesPhaseByPhase) {
    Start();
    Step(10);
    EXPECT_EQ(Told(), StartedYard);
    EXPECT_FALSE(Scenes().Busy());
    EXPECT_EQ(game->GetScenes().Active().Name(), "Yard");
}

TEST_F(RestartTest, ARestartKeepsTheCoreAndMakesTheRestAnew) {
    Start();
    Step(10);
    Told();
    const Engine::Ref<SceneManager> scenes = Scenes();
    const Engine::Ref<YardManager> yard = Engine::FindComponent<YardManager>();
    // Seven marks this yard: the old manager reports it at its end, while the yard made by the
    // restart begins with 3 again.
    Engine::FindComponent<Compactor>()->cubes = 7;

    scenes->LoadScene("Restart");
    Step(30);
    Heard expected{"manager destroyed, cubes: 7", "yard destroyed"};
    expected.insert(expected.end(), StartedYard.begin(), StartedYard.end());
    EXPECT_EQ(Told(), expected);
    EXPECT_TRUE(scenes);
    EXPECT_FALSE(yard);
    EXPECT_NE(Engine::FindComponent<YardManager>(), nullptr);
    EXPECT_EQ(SceneNames(), (Heard{"Start", "Yard", "Panel"}));
    EXPECT_FALSE(scenes->Busy());
}

TEST_F(RestartTest, AMissingYardIsAFailedStart) {
    Start("Yrad");
    testing::internal::CaptureStderr();
    Step(10);
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_NE(log.find("Failed to load scene: 'Yrad'."), std::string::npos) << log;
    EXPECT_NE(log.find("The scene \"Yrad\" is missing"), std::string::npos) << log;
    EXPECT_EQ(game->ExitCode(), 1);
}

TEST_F(RestartTest, ASceneThatNobodyStartsEndsAllManagers) {
    Start();
    WriteScene("Museum");
    Step(10);
    const Engine::Ref<ManagerRoot> root = Engine::FindComponent<ManagerRoot>();
    // Goes round the SceneManager: the scene is loaded directly and the root is told of it by
    // hand. The single step lets the scene arrive first, since the next line takes the last scene
    // of the list for the new one.
    const auto load = [&](const std::string& scene) {
        game->GetScenes().Load(scene);
        Step();
        root->OnSceneLoaded(game->GetScenes().All().back());
        Step(2);
    };
    load("Restart");
    EXPECT_TRUE(root);
    Step(20);
    Scenes().CreateScene("Picture", true, {});
    // Unlike Restart, Museum is written without an initialiser. Nobody takes over, so the root
    // ends, and with it go the SceneManager and the scene Picture.
    load("Museum");
    EXPECT_FALSE(root);
    EXPECT_EQ(Engine::FindComponent<SceneManager>(), nullptr);
    EXPECT_EQ(game->GetScenes().Find("Picture"), nullptr);
}

// ---- Additive loads

TEST_F(RestartTest, RequestsAreServedOneAfterTheOther) {
    Start();
    Step(10);
    Told();
    for (const char* name : {"A", "B", "C", "D"})
        WriteScene(name);
    game->GetResources().LookAgain();
    // Both callbacks copy the name, because they can run in later steps, when the caller's string
    // is gone. A failed load reports itself by a null scene.
    const auto ask = [&](const std::string& name) {
        return Scenes().LoadSceneAdditive(
            name, [name](IScene* scene) { Tell(name + (scene ? " there" : " missing")); },
            [name] { Tell(name + " cancelled"); });
    };
    ask("Missing");
    ask("A");
    const auto b = ask("B");
    ask("C");
    // The first request for C is still waiting, so a second one is refused at once; the first
    // stays in the queue and arrives.
    EXPECT_THROW(ask("C"), Engine::ArgumentError);
    EXPECT_TRUE(b->Cancel());
    // Cancelling works once: the second call returns false and does not tell "B cancelled" again.
    EXPECT_FALSE(b->Cancel());
    Step(8);
    const Heard told = Told();
    EXPECT_EQ(std::count(told.begin(), told.end(), "C there"), 1);
    EXPECT_EQ(std::count(told.begin(), told.end(), "A there"), 1);
    EXPECT_EQ(std::count(told.begin(), told.end(), "B there"), 0);
    EXPECT_EQ(std::count(told.begin(), told.end(), "Missing missing"), 1);
    EXPECT_EQ(std::count(told.begin(), told.end(), "B cancelled"), 1);
    EXPECT_EQ(game->GetScenes().Find("B"), nullptr);
    EXPECT_THROW(Scenes().LoadScene("Start"), Engine::ArgumentError);
}

TEST_F(RestartTest, ALoadHasOneOutcomeEvenIfItCancelsItself) {
    Start();
    Step(10);
    Told();
    AssetManager& assets = *Engine::FindComponent<AssetManager>();
    const std::map<std::string, std::string> outcomes{
        {"there", "Panel"}, {"failed", "Missing"}, {"cancelled", "Panel"}};
    for (const auto& [outcome, scene] : outcomes) {
        const auto group = assets.CreateAssetLoadGroup({}, nullptr, [] { Tell("group finalised"); });
        AssetManager::Handle handle;
        // Cancels the load from inside its own callback, which must not lead to a second outcome.
        // The handle is captured by reference because it is still empty here and gets its value
        // only when LoadAssetScene returns.
        const auto end = [&](const char* what) {
            HandleHelper::CancelAndMakeDefault(handle);
            Tell(what);
        };
        DefaultAsynchronousOperationOf<IScene*> operation([&](IScene*) { end("there"); });
        operation.failedAction.Add([&](const IError&) { end("failed"); });
        operation.cancelAction.Add([&] { end("cancelled"); });
        handle = assets.LoadAssetScene(scene, operation, group, [] { Tell("finalised"); });
        if (outcome == "cancelled")
            handle->Cancel();
        Step(5);
        // For "failed" the log reads failed, finalised, group finalised: one outcome, then the end
        // of the load, then the end of its group.
        EXPECT_EQ(Told(), (Heard{outcome, "finalised", "group finalised"}));
    }
}

TEST_F(RestartTest, AFailedCompletionHoldsUpNoOtherScene) {
    Start();
    Step(10);
    WriteScene("A");
    WriteScene("B");
    game->GetResources().LookAgain();
    // The callback of A throws while the queue is being served. The error must show up on stderr,
    // and B behind it must still arrive.
    Scenes().LoadSceneAdditive("A", [](IScene*) { throw Engine::Error("The panel is broken"); }, {});
    Scenes().LoadSceneAdditive("B", [](IScene*) { Tell("B there"); }, {});
    testing::internal::CaptureStderr();
    Step(8);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("The panel is broken"), std::string::npos);
    // The messages of the start are still in this log, so B is counted instead of the whole being
    // compared.
    const Heard told = Told();
    EXPECT_EQ(std::count(told.begin(), told.end(), "B there"), 1);

    const auto unwanted =
        Scenes().LoadSceneAdditive("A", {}, [] { throw Engine::Error("The panel is broken"); });
    Scenes().LoadSceneAdditive("B", [](IScene*) { Tell("B there again"); }, {});
    // This time the caller's own call runs the throwing callback, so the error reaches the caller.
    // B is served all the same.
    EXPECT_THROW(unwanted->Cancel(), Engine::Error);
    Step(8);
    EXPECT_EQ(Told(), Heard{"B there again"});
}

TEST_F(RestartTest, AGroupIsFinalisedWithItsLastChild) {
    Start();
    Step(10);
    Told();
    AssetManager& assets = *Engine::FindComponent<AssetManager>();
    const auto group =
        assets.CreateAssetLoadGroup(DefaultAsynchronousOperation([] { Tell("group complete"); }), nullptr,
                                    [] { Tell("group finalised"); });
    DefaultAsynchronousOperationOf<IScene*> failing;
    failing.failedAction.Add([](const IError&) { Tell("child failed"); });
    assets.LoadAssetScene("Missing", failing, group);
    assets.LoadAssetScene(
        "Panel", DefaultAsynchronousOperationOf<IScene*>([](IScene*) { Tell("child there"); }), group);
    // An empty name and a name already in the queue are refused with different errors. Neither
    // refused request may leave a child behind, or the group would never be finalised.
    EXPECT_THROW(assets.LoadAssetScene("", failing, group), Engine::InvalidOperation);
    EXPECT_THROW(assets.LoadAssetScene("Panel", failing, group), Engine::ArgumentError);  // already waiting
    Step(6);
    const Heard told = Told();
    // Four messages leave room for one from each callback. Only the place of the last is fixed:
    // the group ends after its children.
    ASSERT_EQ(told.size(), 4u);
    EXPECT_EQ(told.back(), "group finalised");
    EXPECT_TRUE(group->Finalised());
    EXPECT_FALSE(group->Cancel());
    EXPECT_THROW(assets.LoadAssetScene("Panel", failing, group), Engine::InvalidOperation);
    EXPECT_EQ(assets.ManagedCount(), 0);
}

TEST_F(RestartTest, PersistentScenesArriveEvenIfTheGameRestartsMeanwhile) {
    Start();
    Step(10);
    for (const char* name : {"A", "B"})
        WriteScene(name);
    game->GetResources().LookAgain();
    Told();
    AssetManager& assets = *Engine::FindComponent<AssetManager>();
    // The trailing true, here and in the loads below, makes them persistent. The restart is
    // requested first, so both scenes have to arrive in spite of it.
    const auto group = assets.CreateAssetLoadGroup({}, nullptr, {}, true);
    Scenes().LoadScene("Restart");
    for (const std::string name : {"A", "B"}) {
        assets.LoadAssetScene(
            name, DefaultAsynchronousOperationOf<IScene*>([name](IScene*) { Tell(name + " there"); }), group,
            {}, true);
    }
    Step(30);
    const Heard told = Told();
    EXPECT_EQ(std::count(told.begin(), told.end(), "A there"), 1);
    EXPECT_EQ(std::count(told.begin(), told.end(), "B there"), 1);
    EXPECT_TRUE(group->Finalised());
}

TEST_F(RestartTest, ACacheLoadsWhatItHasNotYet) {
    for (const char* name : {"Cube", "Wheel"})
        Write(std::string(name) + ".json",
              R"({"object": {"name": "It", "components": [{"type": "Compactor"}]}})");
    Start();
    Step(10);
    Told();
    const auto cache = AssetCache::Create(*Engine::FindComponent<GameInitialiser>());
    const auto load = [&](const std::vector<std::string>& names) {
        AssetNameGathering gathering;
        for (const std::string& name : names)
            gathering.Add(name);
        DefaultAsynchronousOperationOf<const AssetsByName&> callbacks(
            [](const AssetsByName& loaded) { Tell("loaded " + std::to_string(loaded.size())); });
        callbacks.failedAction.Add([](const IError&) { Tell("failed"); });
        cache->LoadAssets(gathering, callbacks);
    };
    // The empty name and the repeated Cube add nothing, Missing fails, and one asset remains:
    // "failed", then "loaded 1". The loaded object holds a Compactor that is not brought to life,
    // or "yard created" would be in the log as well.
    load({"Cube", "", "Cube", "Missing"});
    Step(3);
    EXPECT_EQ(Told(), (Heard{"failed", "loaded 1"}));
    EXPECT_NE(cache->GetComponent<Compactor>("Cube"), nullptr);
    // Wheel was never asked for: TryGetAsset answers null, while GetAsset throws KeyNotFound. Cube
    // is there, but as a SceneObject; its Compactor is only a component, so asking for it as the
    // asset gives InvalidCast.
    EXPECT_EQ(cache->TryGetAsset<Engine::SceneObject>("Wheel"), nullptr);
    EXPECT_THROW(cache->GetAsset<Engine::SceneObject>("Wheel"), Engine::KeyNotFound);
    EXPECT_THROW(cache->GetAsset<Compactor>("Cube"), Engine::InvalidCast);
    EXPECT_THROW(load({"Cube"}), Engine::InvalidOperation);

    load({"Cube", "Wheel"});
    // The reset comes while the load is still under way. Its callbacks stay silent, and the Cube
    // from the first load is dropped too.
    cache->Reset();
    Step(3);
    EXPECT_TRUE(Told().empty());
    EXPECT_FALSE(cache->Contains("Cube"));
    EXPECT_FALSE(cache->Contains("Wheel"));
}

TEST_F(RestartTest, ADownloadedAssetComesFromItsBundle) {
    Start();
    Step(10);
    Told();
    AssetManager& assets = *Engine::FindComponent<AssetManager>();
    Downloads& downloads = *Engine::FindComponent<Downloads>();
    AssetManager::Handle handle;
    const auto ask = [&] {
        DefaultAsynchronousOperationOf<Engine::Ref<Engine::SceneObject>> operation(
            [](const Engine::Ref<Engine::SceneObject>& car) { Tell(car->Name()); });
        // Clears the outer handle while Cancel is running on it, so the load has to stay alive
        // without it until "finalised" has been told.
        operation.cancelAction.Add([&] {
            handle = nullptr;
            Tell("cancelled");
        });
        handle = assets.LoadAsset<Engine::SceneObject>("car", operation, nullptr, [] { Tell("finalised"); });
    };
    ask();
    downloads.download->operation.OnComplete(&Engine::CreateObject("Car"));
    EXPECT_EQ(Told(), (Heard{"Car", "finalised"}));
    ask();
    downloads.download = nullptr;  // only the load itself still holds it
    EXPECT_TRUE(handle->Cancel());
    EXPECT_EQ(Told(), (Heard{"cancelled", "finalised"}));
}
