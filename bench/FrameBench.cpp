/*
 * Measures how long a frame takes with 10000 components whose Frame does no more than increment a
 * counter, so the result is mainly what the engine itself spends on them.
 */
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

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

// The cost of a frame with this many components that do almost nothing.
void RunFrames(benchmark::State& state) {
    Harness::BareEngine game([](Classes& classes) { classes.Add<Counter>("Bench.Counter"); });
    for (int index = 0; index < state.range(0); ++index)
        CreateObject("Counter").Add<Counter>();
    // Keeps the first frame after the creation out of the measurement.
    game.Step();
    for (auto _ : state) {
        game.Step(0.016);
    }
}

}  // namespace

BENCHMARK(RunFrames)->Name("FrameHooks")->Arg(10000)->Unit(benchmark::kMillisecond);
