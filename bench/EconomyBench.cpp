/*
 * Times how fast the economy answers questions about rates, levels, capacities and prices. It
 * starts the real game without a window and steps it until its manager is ready. The timed loop
 * then only reads: the game is not stepped there, so every pass asks the same questions of the
 * same state.
 */
#include "app/Options.h"
#include "app/Program.h"
#include "engine/objects/Objects.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <benchmark/benchmark.h>

#include <filesystem>

using Template::IdleUpgrade;

// The requests of a busy yard in one frame: 30 levels, rates, capacities and prices.
static void EconomyReads(benchmark::State& state) {
    Game::Options options;
    options.headless = true;
    options.dataFolder = (std::filesystem::temp_directory_path() / "yard-bench-economy").string();
    // Must happen before the Program is made. Progress and the headless clock are kept in this
    // folder, and what an earlier run left would change the start.
    std::filesystem::remove_all(options.dataFolder);
    Game::Program program(options);
    // Searches again at each call, because the manager only appears while the scenes load during
    // the steps.
    const auto manager = [] { return Engine::FindComponent<Template::IdleTemplateGameManager>(); };
    while (!manager() || !manager()->OnlineTime())
        program.Step();
    const Template::IdleTemplateGameManager& economy = *manager();

    constexpr IdleUpgrade rates[] = {IdleUpgrade::CraneRate, IdleUpgrade::DeliveryRate,
                                     IdleUpgrade::OrdersRate};
    constexpr IdleUpgrade capacities[] = {IdleUpgrade::CarParkCapacity, IdleUpgrade::WarehouseCapacity1,
                                          IdleUpgrade::WarehouseCapacity2};
    for (auto _ : state) {
        // Ten rounds of 3 rates and 3 * 3 questions about capacities make 10 * 12 = 120 calls for
        // each pass, 30 of each kind.
        for (int round = 0; round < 10; ++round) {
            for (const IdleUpgrade rate : rates)
                benchmark::DoNotOptimize(economy.GetRate(rate, economy.World(), economy.Zone()));
            for (const IdleUpgrade capacity : capacities) {
                benchmark::DoNotOptimize(economy.GetUpgradeLevel(capacity, economy.World(), economy.Zone()));
                benchmark::DoNotOptimize(economy.GetCapacity(capacity, economy.World(), economy.Zone()));
                benchmark::DoNotOptimize(economy.GetUpgradeCost(capacity, economy.World(), economy.Zone()));
            }
        }
    }
}
BENCHMARK(EconomyReads)->Unit(benchmark::kMicrosecond);
