/*
 * Times the update loop with different numbers of registered components, and separately a log call
 * whose category is disabled. Both start an engine with the same classes.
 */
#include "core/CoreClasses.h"
#include "core/EngineBehaviour.h"
#include "core/logging/DebugLogging.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <benchmark/benchmark.h>

using namespace Corvane;

namespace {

class Worker : public EngineBehaviour {
public:
    // Does next to nothing, so the time measured is that of the update mechanism around it.
    UpdateState OnUpdate() override {
        ++steps;
        return UpdateState::Updating;
    }
    int steps = 0;

private:
    FIELDS(EngineBehaviour)
};

void RegisterClasses(Engine::Classes& classes) {
    RegisterCoreClasses(classes);
    classes.Add<Worker>("Bench.Worker");
}

// The cost of a frame with this many registered components.
void RunRegistered(benchmark::State& state) {
    Harness::BareEngine game(RegisterClasses);
    for (int index = 0; index < state.range(0); ++index)
        Engine::CreateObject("Worker").Add<Worker>().RegisterForUpdate(UpdateType::Update);
    game.Step();
    for (auto _ : state)
        game.Step();
}

// A plain line in a category that is disabled.
void LogHidden(benchmark::State& state) {
    Harness::BareEngine game(RegisterClasses);
    for (auto _ : state)
        DebugLogging::Log<Worker>("Nobody reads this");
}

}  // namespace

// The run with 0 components shows what an empty frame costs. Subtract it from the run with 1000
// and divide by 1000 to get the cost per component.
BENCHMARK(RunRegistered)
    ->Name("RegisteredUpdates")
    ->Arg(0)
    ->Arg(100)
    ->Arg(1000)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK(LogHidden)->Name("HiddenLogLine")->Unit(benchmark::kMicrosecond);
