/*
 * Runs a headless engine on a temporary folder, so that tests of the data managers work with real
 * files. Constructing the fixture starts the engine. Acquire then writes and loads a scene whose
 * initialiser calls a stored function, which acquires the wanted managers. Step moves the clock by
 * 0.02 seconds a frame, and StepUntil repeats this until a condition holds.
 */
#pragma once

#include "core/CoreClasses.h"
#include "core/scenes/SceneInitialiser.h"
#include "data/DataClasses.h"
#include "data/storage/SaveGameManager.h"
#include "data/tables/TableReader.h"
#include "engine/content/Resources.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <memory>
#include <string>
#include <thread>
#include <utility>

// Acquires the managers that a test needs.
class TestInitialiser : public Corvane::SceneInitialiser {
public:
    // Carries the function from Acquire to an initialiser that the engine creates from scene data
    // by class name, so it cannot be given an argument.
    struct Wish {
        std::function<void(TestInitialiser&)> acquire;
    };

    void OnInitialise() override {
        SceneInitialiser::OnInitialise();
        // An empty function would throw here, so the wish must be set before the scene loads.
        Engine::Current().Keep<Wish>().acquire(*this);
    }
    Corvane::SaveGameManager* GetSaveGameManager() const override {
        return TryGetManager<Corvane::SaveGameManager>();
    }

private:
    FIELDS(SceneInitialiser)
};

// The framework with a folder of its own. The test writes the content.
class DataGame : public testing::Test {
protected:
    using Register = std::function<void(Engine::Classes&)>;

    // Starts the engine here and not in SetUp, so that a derived fixture can already acquire a
    // manager in a member initialiser.
    explicit DataGame(Register registerClasses = {}) : m_register(std::move(registerClasses)) { Start(); }

    void Start() {
        Engine::Surroundings given = Harness::Headless(time, [this](Engine::Classes& classes) {
            Corvane::RegisterCoreClasses(classes);
            Corvane::RegisterDataClasses(classes);
            classes.Add<TestInitialiser>("Test.TestInitialiser");
            if (m_register)
                m_register(classes);
        });
        given.dataFolder = (folder.Path() / "data").string();
        given.contentFolder = (folder.Path() / "content").string();
        std::filesystem::create_directories(folder.Path() / "content");
        std::filesystem::create_directories(folder.Path() / "data");
        game = std::make_unique<Engine::Runtime>(std::move(given));
        Corvane::TableReader::AddTo(*game);
    }
    void StartAgain() {
        // The old engine must go first. Otherwise make_unique would build the new one while the
        // old still exists. The folder stays, and so do the files in it.
        game.reset();
        Start();
    }

    void Write(const std::string& path, const std::string& text) {
        const std::filesystem::path file = folder.Path() / "content" / path;
        std::filesystem::create_directories(file.parent_path());
        // The stream is a temporary, closed at the end of this statement, so the text is on disk
        // before the resources look again.
        std::ofstream(file) << text;
        game->GetResources().LookAgain();
    }
    void Step(int frames = 1) {
        for (int frame = 0; frame < frames; ++frame) {
            time->Advance(0.02);
            game->Step();
        }
    }

    // Acquires the manager, after those that it needs. All other managers are shut down.
    template <class TManager, class... Needed>
    TManager& Acquire() {
        Write("scenes/start.json", R"({"objects": [{"name": "Start", "components": ["TestInitialiser"]}]})");
        TManager* manager = nullptr;
        // Acquires the needed managers from left to right, then the wanted one. It refers to a
        // local variable, so the scene must run it before Acquire returns.
        game->Keep<TestInitialiser::Wish>().acquire = [&manager](TestInitialiser& initialiser) {
            (initialiser.AcquireManager<Needed>(), ...);
            manager = &initialiser.AcquireManager<TManager>();
        };
        game->GetScenes().Load("start");
        // If the initialiser has not run after two frames, the pointer is still null and Acquire
        // throws.
        Step(2);
        if (!manager)
            throw std::runtime_error("The manager has not been acquired");
        return *manager;
    }
    // Runs as many frames as another thread needs.
    void StepUntil(const std::function<bool()>& condition) {
        // Tests the condition before each frame, so one that already holds costs no frame. The
        // limit of a million frames turns an endless wait into a failure.
        for (int frame = 0; !condition(); ++frame) {
            if (frame > 1'000'000)
                throw std::runtime_error("This never happens");
            std::this_thread::yield();
            Step();
        }
    }

    // Declared before the engine and therefore destroyed after it, so the folder is still there
    // while the engine shuts down.
    Harness::TemporaryFolder folder;
    std::unique_ptr<Engine::Runtime> game;
    Engine::SteppedTime* time = nullptr;

private:
    Register m_register;
};
