/*
 * Times two lookups in the balancing tables, after the program has started headless and the asset
 * has been loaded once. The argument chooses the query: 1 asks for the single row of the globals,
 * 0 for the table of cars.
 */
#include "app/Options.h"
#include "app/Program.h"
#include "data/tables/MetaDataStorage.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/YardRows.h"

#include <benchmark/benchmark.h>

#include <filesystem>

// Queries that the economy makes dozens of times per step: the single row of the globals, then all cars.
static void RowQuery(benchmark::State& state) {
    Game::Options options;
    options.headless = true;
    options.dataFolder = std::filesystem::temp_directory_path() / "yard-bench-tables";
    Game::Program program(options);
    const auto balancing = program.GetRuntime().GetResources().Load<Corvane::MetaDataStorage>("balancing");
    const bool isSingle = state.range(0) == 1;
    for (auto _ : state) {
        // DoNotOptimize keeps the unused result from being optimised away. The second query passes
        // only the address of its result, so no rows are copied.
        if (isSingle)
            benchmark::DoNotOptimize(balancing->GetSingleDataStorage<Template::MetaDataStorageIdleGlobals>());
        else
            benchmark::DoNotOptimize(&balancing->GetDataStorage<Template::MetaDataStorageIdleCar>());
    }
}
BENCHMARK(RowQuery)->ArgName("single")->Arg(1)->Arg(0)->Unit(benchmark::kNanosecond);
