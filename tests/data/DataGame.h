#pragma once

#include "core/CoreClasses.h"
#include "data/DataClasses.h"
#include "data/tables/TableReader.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <memory>
#include <string>
#include <utility>

// The framework in a folder of its own; the test writes the content.
class DataGame : public testing::Test {
protected:
    using Register = std::function<void(Engine::Classes&)>;

    explicit DataGame(Register registerClasses = {}) : m_register(std::move(registerClasses)) { Start(); }

    void Start() {
        Engine::Surroundings given;
        auto source = std::make_unique<Engine::SteppedTime>(1.8e9);
        time = source.get();
        given.time = std::move(source);
        given.headless = true;
        given.dataFolder = (folder.Path() / "data").string();
        given.contentFolder = (folder.Path() / "content").string();
        given.registerClasses = [this](Engine::Classes& classes) {
            Corvane::RegisterCoreClasses(classes);
            Corvane::RegisterDataClasses(classes);
            if (m_register)
                m_register(classes);
        };
        std::filesystem::create_directories(folder.Path() / "content");
        game = std::make_unique<Engine::Runtime>(std::move(given));
        Corvane::TableReader::AddTo(*game);
    }
    void StartAgain() {
        game.reset();
        Start();
    }

    void Write(const std::string& path, const std::string& text) {
        const std::filesystem::path file = folder.Path() / "content" / path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << text;
        game->GetResources().LookAgain();
    }
    void Step(int frames = 1) {
        for (int frame = 0; frame < frames; ++frame) {
            time->Advance(0.02);
            game->Step();
        }
    }

    Harness::TemporaryFolder folder;
    std::unique_ptr<Engine::Runtime> game;
    Engine::SteppedTime* time = nullptr;

private:
    Register m_register;
};
