/*
 * Gives tests a headless game whose content they write themselves into a temporary folder. A test
 * first writes its scenes and other content, then calls Start, which builds the runtime and loads
 * a scene, and then Step, which moves time on by fixed amounts. Classes under test report through
 * Tell, and Told hands the reports to the test.
 */
#pragma once

#include "core/CoreClasses.h"
#include "core/scenes/SceneInitialiser.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Corvane {

using Heard = std::vector<std::string>;

// The events recorded by the test's managers and initialisers, in order.
struct Notebook {
    Heard heard;
};

// The notes are kept by the current game, so they end with it.
inline void Tell(const std::string& what) {
    Engine::Current().Keep<Notebook>().heard.push_back(what);
}

// A game with managers and scenes defined by the test.
class FrameworkGame : public testing::Test {
protected:
    void Write(const std::string& path, const std::string& text) {
        const std::filesystem::path file = folder.Path() / "content" / path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << text;
    }
    // The objects are JSON texts separated by commas, without the outer brackets.
    void WriteScene(const std::string& name, const std::string& objects = "") {
        Write("scenes/" + name + ".json", "{\"objects\": [" + objects + "]}");
    }

    void Start(const std::string& scene, std::function<void(Engine::Classes&)> registerClasses) {
        // Time is still null before this call, so Step may only follow Start.
        Engine::Surroundings given = Harness::Headless(time, [&](Engine::Classes& classes) {
            RegisterCoreClasses(classes);
            registerClasses(classes);
        });
        given.dataFolder = (folder.Path() / "data").string();
        given.contentFolder = (folder.Path() / "content").string();
        std::filesystem::create_directories(folder.Path() / "content");
        game = std::make_unique<Engine::Runtime>(std::move(given));
        game->GetScenes().Load(scene);
    }
    void Step(int frames = 1) {
        for (int frame = 0; frame < frames; ++frame) {
            // Time moves before the frame runs, so the frame sees the new time. Fifty frames make
            // one second.
            time->Advance(0.02);
            game->Step();
        }
    }
    // Empties the notebook as well, so each call gives only what was told since the last one.
    Heard Told() { return std::exchange(game->Keep<Notebook>().heard, {}); }

    // Declared before the game and so destroyed after it, which lets a closing game still use its
    // files.
    Harness::TemporaryFolder folder;
    std::unique_ptr<Engine::Runtime> game;
    Engine::SteppedTime* time = nullptr;
};

}  // namespace Corvane
