/*
 * Times the canvas code on a long list of widgets: unchanged, with one text changing, with one
 * widget switched on and off, and under a pointer. Widgets builds the list and shows it once, so
 * that the timed loops begin with a canvas that has been laid out. Most loops change one thing and
 * then call Show, which lays out and collects the pictures; comparing them with StillCanvas gives
 * the price of the change.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <benchmark/benchmark.h>

#include <string>

namespace {

// A long list of widgets; every second one is a text.
struct Widgets {
    // The step and the call of Pictures at the end do the first, expensive round here, outside the
    // timed loop.
    explicit Widgets(benchmark::State& state) {
        canvas->Add<Engine::Canvas>();
        canvas->Add<Engine::CanvasRaycaster>();
        for (int widget = 0; widget < state.range(0); ++widget) {
            Engine::SceneObject& object = Engine::CreateRectObject("Widget", canvas);
            if (widget % 2)
                object.Add<Engine::Label>().SetText("Widget " + std::to_string(widget));
            else
                object.Add<Engine::Image>();
        }
        game.Step();
        game->GetCanvases().Pictures();
    }
    // The division comes first, and "| 1" then makes the index odd, which is where the labels are:
    // 500 children give 250 | 1 = 251. The callers rely on this when they use the Label without a
    // check. There must be at least two children.
    Engine::SceneObject& Middle() { return *canvas->Children()[canvas->Children().size() / 2 | 1]; }
    void Show() {
        game->GetCanvases().LayOutAll();
        benchmark::DoNotOptimize(game->GetCanvases().Pictures());
    }

    // Must stay above canvas: members are initialised in this order, and the object can only be
    // created once the engine runs.
    Harness::BareEngine game;
    Engine::SceneObject* canvas = &Engine::CreateRectObject("Canvas");
};

}  // namespace

static void StillCanvas(benchmark::State& state) {
    Widgets widgets(state);
    for (auto _ : state)
        widgets.Show();
}
BENCHMARK(StillCanvas)->Arg(500)->Unit(benchmark::kMicrosecond);

static void CanvasWithACountingText(benchmark::State& state) {
    Widgets widgets(state);
    auto& label = *widgets.Middle().Get<Engine::Label>();
    int count = 0;
    for (auto _ : state) {
        // Counting up makes each text differ from the last, so every pass is a real change.
        label.SetText(std::to_string(++count));
        widgets.Show();
    }
}
BENCHMARK(CanvasWithACountingText)->Arg(500)->Unit(benchmark::kMicrosecond);

static void CanvasWithABlinkingWidget(benchmark::State& state) {
    Widgets widgets(state);
    for (auto _ : state) {
        // Passes alternate between hiding and showing, so the result is the average of both.
        widgets.Middle().SetActive(!widgets.Middle().IsActive());
        widgets.Show();
    }
}
BENCHMARK(CanvasWithABlinkingWidget)->Arg(500)->Unit(benchmark::kMicrosecond);

// The cost of changing one text in a long list. Layout is updated headless too.
static void ListWithACountingText(benchmark::State& state) {
    Widgets widgets(state);
    // These are added after the constructor's step, so the first timed pass also lays out the list
    // for the first time.
    widgets.canvas->Add<Engine::VerticalLayout>();
    widgets.canvas->Add<Engine::ContentFitter>().SetFit(Engine::ContentFitter::Fit::Free,
                                                        Engine::ContentFitter::Fit::Preferred);
    auto& label = *widgets.Middle().Get<Engine::Label>();
    int count = 0;
    for (auto _ : state) {
        label.SetText(std::to_string(++count));
        // Calls LayOutAll instead of Show, which leaves the collecting of pictures out of the
        // result.
        widgets.game->GetCanvases().LayOutAll();
    }
}
BENCHMARK(ListWithACountingText)->Arg(100)->Unit(benchmark::kMicrosecond);

static void PointerOverACanvas(benchmark::State& state) {
    Widgets widgets(state);
    auto& events = Engine::CreateObject("Events").Add<Engine::EventSystem>();
    // Asks the event system directly and never steps the engine, so only the search is timed.
    for (auto _ : state)
        benchmark::DoNotOptimize(events.RaycastAll({5000.0f, 5000.0f}));
}
BENCHMARK(PointerOverACanvas)->Arg(500)->Unit(benchmark::kMicrosecond);
