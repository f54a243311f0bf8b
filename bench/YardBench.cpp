#include "app/Options.h"
#include "app/Program.h"
#include "bench/BusyYard.h"
#include "engine/drawing/Drawing.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scenes.h"
#include "yard/game/IdleGameManager.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <memory>

namespace {

std::unique_ptr<Game::Program> StartYard(const std::filesystem::path& data) {
    std::filesystem::remove_all(data);
    Game::Options options;
    options.headless = true;
    options.dataFolder = data.string();
    options.seed = 1;
    auto program = std::make_unique<Game::Program>(options);
    while (!program->GetRuntime().GetScenes().Find("yard"))
        program->Step();
    return program;
}

const std::filesystem::path Data = std::filesystem::temp_directory_path() / "yard-bench-data";

}  // namespace

// A frame of the whole yard without any activity.
static void YardFrame(benchmark::State& state) {
    const auto program = StartYard(Data);
    for (int frame = 0; frame < 20; ++frame)
        program->Step();
    for (auto _ : state)
        program->Step();
}
BENCHMARK(YardFrame)->Unit(benchmark::kMicrosecond);

// The same with a page of the main menu open.
static void YardFrameWithMenu(benchmark::State& state) {
    const auto program = StartYard(Data);
    program->Step();
    Engine::FindComponent<Game::IdleGameManager>()->OpenMenu(
        static_cast<Template::MenuState>(state.range(0)));
    for (int frame = 0; frame < 20; ++frame)
        program->Step();
    for (auto _ : state)
        program->Step();
}
BENCHMARK(YardFrameWithMenu)
    ->ArgName("page")
    ->Arg(static_cast<int>(Template::MenuState::UpgradeMenu1))
    ->Arg(static_cast<int>(Template::MenuState::Settings))
    ->Unit(benchmark::kMicrosecond);

// A frame of a fully unlocked yard in which everybody works without pause.
static void BusyYard(benchmark::State& state) {
    const auto program = StartYard(Data);
    auto& manager = *Engine::FindComponent<Game::IdleGameManager>();
    UnlockEverything(manager);
    int frames = 0, busy = 0;
    const auto play = [&] {
        if (frames++ % 20 == 0) {
            KeepBusy(manager);
            busy += BusyWorkers(manager);
        }
        program->Step();
    };
    while (frames < 20 * 300)
        play();
    for (auto _ : state)
        play();
    state.counters["workers"] = busy / (frames / 20.0);
}
BENCHMARK(BusyYard)->Unit(benchmark::kMicrosecond);

// The first picture of the yard, on whatever renders here.
static void YardPicture(benchmark::State& state) {
    const auto program = StartYard(Data);
    program->Step();
    for (auto _ : state)
        benchmark::DoNotOptimize(program->GetRuntime().GetDrawing().Capture());
}
BENCHMARK(YardPicture)->Iterations(40)->Unit(benchmark::kMillisecond)->UseRealTime();

// From the start of the program to the loaded yard.
static void YardLoad(benchmark::State& state) {
    for (auto _ : state)
        benchmark::DoNotOptimize(StartYard(Data));
}
BENCHMARK(YardLoad)->Unit(benchmark::kMillisecond);
