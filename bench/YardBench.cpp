#include "app/Options.h"
#include "app/Program.h"
#include "bench/BusyYard.h"
#include "engine/drawing/Drawing.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scenes.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/menus/GameMenuController.h"
#include "yard/stations/CarParkStation.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <memory>
#include <string_view>

namespace {

std::unique_ptr<Game::Program> StartYard(const std::filesystem::path& data, bool headless = true) {
    std::filesystem::remove_all(data);
    Game::Options options;
    options.headless = headless;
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
    const auto page = static_cast<Template::MenuState>(state.range(0));
    auto* const manager = Engine::FindComponent<Game::IdleGameManager>();
    while (!manager->OpenMenu(page))  // refused while panels are loading
        program->Step();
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

// By how many milliseconds the frame in which a menu first opens is longer than the one before it: the best
// of several starts, since other programs disturb it. Without a display, the window is drawn by software.
static void MenuOpens(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    using Milliseconds = std::chrono::duration<double, std::milli>;
    if (!std::getenv("DISPLAY"))
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
    std::map<std::string, double> longer;
    for (auto _ : state) {
        const auto program = StartYard(Data, false);
        const auto frame = [&] {
            const auto start = Clock::now();
            program->Step();
            return Milliseconds(Clock::now() - start).count();
        };
        for (int count = 0; count < 60; ++count)
            frame();
        auto& manager = *Engine::FindComponent<Game::IdleGameManager>();
        for (const char* menu : {"Crane", "Compactor", "CarLot", "Extractor", "Breaker", "Warehouse",
                                 "Crafting", "Orders", "CarActions"}) {
            const double before = std::min({frame(), frame(), frame()});
            const auto start = Clock::now();
            if (menu == std::string_view("CarActions"))
                manager.SelectCar(*manager.dataManager->carParkStation->GetNextCar());
            else
                manager.OpenMenu(menu);
            const double opening = Milliseconds(Clock::now() - start).count();
            const double now = opening + frame() - before;
            longer[menu] = std::min(longer.try_emplace(menu, now).first->second, now);
            for (const auto& menus = manager.GetGameMenuController(); !menus->MenuFullyOpened();)
                frame();
        }
    }
    for (const auto& [menu, milliseconds] : longer)
        state.counters[menu] = milliseconds;
}
BENCHMARK(MenuOpens)->Iterations(3)->Unit(benchmark::kMillisecond);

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
