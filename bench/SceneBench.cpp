/*
 * Times the first step of a new runtime after a scene with many templated objects was requested.
 * The content is written once to a temporary folder, and each iteration then builds its own
 * runtime on it. Creating and destroying the runtime happens while the timer is paused.
 */
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>
#include <string>

using namespace Engine;

namespace {

// A yard with 300 machines, copied from 60 templates with five objects each; some are modified in the scene.
void WriteYard(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder / "scenes");
    for (int index = 0; index < 60; ++index) {
        std::ofstream(folder / ("machine" + std::to_string(index) + ".json")) << R"({"object": {
                "components": [{"type": "BoxCollider", "size": [2, 3, 2]}, {"type": "RigidBody", "isKinematic": true},
                               {"type": "HingeJoint", "connected": "#Arm"}],
                "children": [
                    {"name": "Body", "position": [0, 1, 0], "components": [{"type": "ShapeRenderer", "colour": "#8FA3AD"}]},
                    {"name": "Arm", "rotation": [0, 45, 0], "components": [{"type": "RigidBody", "mass": 3}],
                     "children": [{"name": "Hook", "components": [{"type": "ShapeRenderer", "edge": 0.1}]}]},
                    {"name": "Lamp", "layer": "Tap", "components": [{"type": "Light", "colour": "#FFF1B8"}]}]}})";
    }
    // Closed when the function returns, so the text is complete on disk before the first load.
    std::ofstream scene(folder / "scenes" / "yard.json");
    scene << "{\"objects\": [";
    for (int index = 0; index < 300; ++index) {
        // Machine 61 uses template machine1 and stands at x = 4, z = 12. The joints all point to
        // the arm of Machine 7, so the first seven machines refer to an object that comes later in
        // the file.
        scene << (index ? ",\n" : "") << "{\"name\": \"Machine " << index << "\", \"template\": \"machine"
              << index % 60 << "\", \"position\": [" << index % 20 * 4 << ", 0, " << index / 20 * 4
              << R"(], "components": [{"type": "HingeJoint", "connected": "#Machine 7/Arm"}],
                  "children": [{"name": "Body", "components": [{"type": "ShapeRenderer", "size": [1, 2, 3]}]}]})";
    }
    scene << "]}";
}

void LoadScene(benchmark::State& state) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "yard-bench";
    WriteYard(folder);
    for (auto _ : state) {
        state.PauseTiming();
        Surroundings given;
        // A fixed start time gives each iteration the same clock.
        given.time = std::make_unique<SteppedTime>(1.8e9);
        given.headless = true;
        given.contentFolder = folder.string();
        auto game = std::make_unique<Runtime>(std::move(given));
        const auto load = game->GetScenes().Load("yard");
        state.ResumeTiming();
        game->Step();
        state.PauseTiming();
        game.reset();
        // The timer has to run again before the iteration ends, because the next one begins by
        // pausing it.
        state.ResumeTiming();
        // The result of the load is held separately from the game, so its failure can be read
        // after the reset. SkipWithError does not leave the loop by itself, hence the break.
        if (!load->Failure().empty()) {
            state.SkipWithError(load->Failure().c_str());
            break;
        }
    }
    std::filesystem::remove_all(folder);
}

}  // namespace

BENCHMARK(LoadScene)->Name("LoadScene")->Unit(benchmark::kMillisecond);
