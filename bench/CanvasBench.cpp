#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <benchmark/benchmark.h>

#include <string>

// A canvas on which nothing happens, with every second widget a text.
static void StillCanvas(benchmark::State& state) {
    Harness::BareEngine game;
    Engine::SceneObject& canvas = Engine::CreateRectObject("Canvas");
    canvas.Add<Engine::Canvas>();
    for (int widget = 0; widget < state.range(0); ++widget) {
        Engine::SceneObject& object = Engine::CreateRectObject("Widget", &canvas);
        if (widget % 2)
            object.Add<Engine::Label>().SetText("Widget " + std::to_string(widget));
        else
            object.Add<Engine::Image>();
    }
    game.Step();
    for (auto _ : state) {
        game->GetCanvases().Update();
        benchmark::DoNotOptimize(game->GetCanvases().Pictures());
    }
}
BENCHMARK(StillCanvas)->Arg(500)->Unit(benchmark::kMicrosecond);
