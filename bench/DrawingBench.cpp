#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/painting/Context.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/objects/Objects.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

using namespace Engine;

namespace {

// A completely full yard in an invisible window.
class FullYard {
public:
    explicit FullYard(int shapes) : m_game(InAWindow()) {
        SceneObject& sun = CreateObject("Sun");
        sun.GetTransform().SetEuler({50.0f, 150.0f, 0.0f});
        sun.Add<Light>();
        SceneObject& eye = CreateObject("Camera");
        eye.GetTransform().SetPose({0.0f, 32.0f, 27.0f}, FromEuler({50.0f, 180.0f, 0.0f}));
        camera = &eye.Add<Camera>();
        camera->SetFieldOfView(40.0f);
        Add(Shape::Box, {0.0f, -0.5f, 0.0f}, {400.0f, 1.0f, 400.0f});
        for (int index = 1; index < shapes; ++index) {
            const auto column = static_cast<float>(index % 40), row = static_cast<float>(index / 40);
            Add(static_cast<Shape>(index % 3), {column * 0.5f - 10.0f, 0.3f, row * 0.6f - 15.0f},
                Vector3(0.4f));
        }
    }

    void Step() { m_game.Step(); }
    Camera* camera = nullptr;

private:
    static Surroundings InAWindow() {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Surroundings given;
        given.time = std::make_unique<SteppedTime>(1.8e9);
        return given;
    }
    static void Add(Shape shape, const Vector3& position, const Vector3& size) {
        SceneObject& object = CreateObject("Shape");
        object.GetTransform().SetPosition(position);
        ShapeRenderer& renderer = object.Add<ShapeRenderer>();
        renderer.SetShape(shape);
        renderer.SetSize(size);
        renderer.SetColour({position.x / 20.0f + 0.5f, 0.6f, 0.4f});
    }

    Runtime m_game;
};

// The cost of whole frames. Without a GPU, the CPU renders them.
void DrawFrames(benchmark::State& state) {
    FullYard yard(static_cast<int>(state.range(0)));
    Transform& eye = yard.camera->GetTransform();
    yard.Step();
    for (auto _ : state) {
        if (state.range(1))  // moving the camera changes the whole picture
            eye.SetPosition(eye.Position() + Vector3(0.01f, 0.0f, 0.0f));
        yard.Step();
    }
}

// The CPU's share when there is a GPU: finding out what is in the picture.
void CollectScenery(benchmark::State& state) {
    FullYard yard(static_cast<int>(state.range(0)));
    Context context(nullptr);
    SurfaceStore surfaces;
    Scenery scenery(surfaces);
    for (auto _ : state)
        scenery.Collect(View(*yard.camera), Current().GetDrawing().Renderers());
}

}  // namespace

// Measures CPU time on all cores, since the threads are idle between frames.
BENCHMARK(DrawFrames)
    ->ArgNames({"shapes", "moves"})
    ->ArgsProduct({{2000}, {0, 1}})
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->Iterations(60);
BENCHMARK(CollectScenery)->Arg(2000)->Unit(benchmark::kMillisecond);
