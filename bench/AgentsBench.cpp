/*
 * Times engine frames in which agents walk between random places while obstacles stand in their
 * way and sometimes move. The ground, the surface, 20 cars and the agents are set up once, outside
 * the timed loop. Each timed pass moves some cars if a second of game time is over, gives new
 * goals to agents that have arrived, and steps the engine.
 */
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/physics/BoxCollider.h"
#include "tests/harness/BareEngine.h"

#include <benchmark/benchmark.h>

#include <random>

using namespace Engine;

namespace {

// The cost of a frame with this many workers in a full-size yard, in which a car arrives or leaves every
// second.
void WalkAbout(benchmark::State& state) {
    Harness::BareEngine game;

    CreateObject("Ground").Add<BoxCollider>().SetBox({0, -0.5f, 0}, {400, 1, 400});
    WalkableSurface& surface = CreateObject("Surface").Add<WalkableSurface>();
    surface.SetArea({{5, 0, -10}, {65, 5, 35}});
    surface.SetSize(0.35f, 2.0f, 0.25f);

    // The fixed seed gives the same places in every run, so that results can be compared.
    std::mt19937 random(7);
    const auto somewhere = [&] {
        // Picks one of 1000 even steps, without the upper end: a remainder of 250 between -30 and
        // 30 gives -30 + 0.25 * 60 = -15.
        const auto along = [&](int from, int to) {
            return static_cast<float>(from) + static_cast<float>(random() % 1000) / 1000.0f * (to - from);
        };
        // Braces evaluate from left to right, so x is drawn before z with any compiler.
        return Vector3{along(-30, 30), 0.0f, along(-20, 20)};
    };
    std::vector<Obstacle*> cars;
    for (int car = 0; car < 20; ++car) {
        cars.push_back(&CreateObject("Car").Add<Obstacle>());
        cars.back()->SetBox({0, 0.75f, 0}, {1.9f, 1.5f, 4.2f});
        cars.back()->GetTransform().SetPosition(somewhere());
    }
    std::vector<Agent*> agents;
    for (int agent = 0; agent < state.range(0); ++agent) {
        agents.push_back(&CreateObject("Worker").Add<Agent>());
        agents.back()->GetTransform().SetPosition(somewhere());
        agents.back()->SetRadius(0.35f);
    }

    int frame = 0;
    for (auto _ : state) {
        // Holds for frames 0, 60, 120 and so on, which are one second apart at 60 steps a second.
        // The three picks may hit the same car twice.
        if (frame++ % 60 == 0) {
            for (int car = 0; car < 3; ++car)
                cars[random() % cars.size()]->GetTransform().SetPosition(somewhere());
        }
        // Without new goals the agents would come to rest, and the later frames would measure less
        // work.
        for (Agent* agent : agents) {
            if (agent->HasArrived(0.3f))
                agent->SetDestination(somewhere());
        }
        game.Step(1.0 / 60.0);
    }
}

}  // namespace

BENCHMARK(WalkAbout)->Name("Agents")->Arg(100)->Unit(benchmark::kMillisecond);
