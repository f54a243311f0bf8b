#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

class Counter : public Component {
public:
    int frames = 0;

protected:
    void Frame() override { ++frames; }

private:
    FIELDS(Component, frames)
};

// What a frame costs in which so many components do next to nothing.
void RunFrames(benchmark::State& state) {
    Surroundings given;
    auto source = std::make_unique<SteppedTime>(1.8e9);
    SteppedTime& time = *source;
    given.time = std::move(source);
    given.headless = true;
    given.registerClasses = [](Classes& classes) { classes.Add<Counter>("Bench.Counter"); };
    Runtime game(std::move(given));
    for (int index = 0; index < state.range(0); ++index)
        CreateObject("Counter").Add<Counter>();
    game.Step();
    for (auto _ : state) {
        time.Advance(0.016);
        game.Step();
    }
}

}  // namespace

BENCHMARK(RunFrames)->Name("FrameHooks")->Arg(10000)->Unit(benchmark::kMillisecond);
