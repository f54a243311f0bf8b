#include "core/CoreClasses.h"
#include "core/EngineBehaviour.h"
#include "core/logging/DebugLogging.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <benchmark/benchmark.h>

using namespace Corvane;

namespace {

class Worker : public EngineBehaviour {
public:
    UpdateState OnUpdate() override {
        ++steps;
        return UpdateState::Updating;
    }
    int steps = 0;

private:
    FIELDS(EngineBehaviour)
};

class SmallGame {
public:
    SmallGame() {
        Engine::Surroundings given;
        auto source = std::make_unique<Engine::SteppedTime>(1.8e9);
        m_time = source.get();
        given.time = std::move(source);
        given.headless = true;
        given.registerClasses = [](Engine::Classes& classes) {
            RegisterCoreClasses(classes);
            classes.Add<Worker>("Bench.Worker");
        };
        m_game = std::make_unique<Engine::Runtime>(std::move(given));
    }
    void Step() {
        m_time->Advance(0.016);
        m_game->Step();
    }

private:
    Engine::SteppedTime* m_time;
    std::unique_ptr<Engine::Runtime> m_game;
};

// What a frame costs in which so many components are called by registration.
void RunRegistered(benchmark::State& state) {
    SmallGame game;
    for (int index = 0; index < state.range(0); ++index)
        Engine::CreateObject("Worker").Add<Worker>().RegisterForUpdate(UpdateType::Update);
    game.Step();
    for (auto _ : state)
        game.Step();
}

// A plain line of a category that nobody has switched on.
void LogHidden(benchmark::State& state) {
    SmallGame game;
    for (auto _ : state)
        DebugLogging::Log<Worker>("Nobody reads this");
}

}  // namespace

BENCHMARK(RunRegistered)
    ->Name("RegisteredUpdates")
    ->Arg(0)
    ->Arg(100)
    ->Arg(1000)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK(LogHidden)->Name("HiddenLogLine")->Unit(benchmark::kMicrosecond);
