/*
 * Runs a headless game on a temporary content folder, so that a test can write files and load
 * scenes from them. Write makes the game look at the folder again, and Step moves the clock before
 * running one frame, in which a load is expected to finish.
 */
#pragma once

#include "engine/content/Resources.h"
#include "engine/objects/SceneObject.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <string>
#include <utility>

// A headless game whose content is written by the test.
class ContentGame : public testing::Test {
protected:
    explicit ContentGame(std::function<void(Engine::Classes&)> registerClasses = {})
        : game(Given(std::move(registerClasses))) {}

    void Write(const std::string& path, std::string_view text) {
        const std::filesystem::path file = folder.Path() / path;
        std::filesystem::create_directories(file.parent_path());
        // The temporary stream closes at the end of this statement, so the text is on disk before
        // the resources look.
        std::ofstream(file) << text;
        game.GetResources().LookAgain();
    }

    void Step() {
        time->Advance(0.05);
        game.Step();
    }

    // The first root of the scene.
    Engine::SceneObject& LoadScene(const std::string& name) {
        const auto load = game.GetScenes().Load(name);
        Step();
        if (!load->GetScene())
            throw std::runtime_error(load->Failure());
        return *load->GetScene()->Roots().front();
    }
    std::string MistakesIn(const std::string& scene) {
        const auto load = game.GetScenes().Load(scene);
        Step();
        return load->Failure();
    }

private:
    Engine::Surroundings Given(std::function<void(Engine::Classes&)> registerClasses) {
        Engine::Surroundings given = Harness::Headless(time, std::move(registerClasses));
        given.contentFolder = folder.Path();
        return given;
    }

protected:
    // The order matters: Given uses the folder and sets the time while game is being built, so
    // both must be declared before it.
    Harness::TemporaryFolder folder;
    Engine::SteppedTime* time = nullptr;
    Engine::Runtime game;
};
