/*
 * Times physics frames in which a kinematic hook drags a car on a hinge through a scene of static
 * boxes and parked cars. The setup runs once, and each timed iteration moves the hook a little and
 * then steps the game.
 */
#include "engine/objects/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/RigidBody.h"
#include "tests/harness/BareEngine.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

// The cost of a frame at 20 fps with one car hanging on its truck, this many colliders, and a dozen parked
// cars.
void CarOnAHook(benchmark::State& state) {
    Harness::BareEngine game;

    CreateObject("Ground").Add<BoxCollider>().SetBox({0, -0.5f, 0}, {400, 1, 400});
    for (int index = 0; index < state.range(0); ++index) {
        SceneObject& building = CreateObject("Building");
        // Rows of ten, 6 apart: building 37 stands at x = 42, z = 18. The integer division has to
        // come before the multiplication.
        building.GetTransform().SetPosition({index % 10 * 6, 2, index / 10 * 6});
        building.Add<BoxCollider>().SetBox({}, {4, 4, 4});
    }
    const auto addCar = [](const Vector3& position) -> RigidBody& {
        SceneObject& car = CreateObject("Car");
        car.GetTransform().SetPosition(position);
        SceneObject& model = CreateObject("TapBox", &car);
        BoxCollider& box = model.Add<BoxCollider>();
        box.SetBox({0, 0.8f, 0}, {2, 1.6f, 4.4f});
        box.SetTrigger(true);
        return car.Add<RigidBody>();
    };
    for (int index = 0; index < 12; ++index)
        addCar({index * 3, 0, -10}).SetKinematic(true);
    // The hook is kinematic and moved by hand, while the car below it is left to the simulation.
    RigidBody& hook = CreateObject("Hook").Add<RigidBody>();
    hook.SetKinematic(true);
    RigidBody& car = addCar({0, 1.4f, 0});
    HingeJoint& joint = car.GetSceneObject().Add<HingeJoint>();
    joint.SetHinge({0, 2.6f, 0}, {1, 0, 0});
    joint.Connect(&hook);

    for (auto _ : state) {
        // Moves 0.01 per step of 0.05 s, which is 0.2 per second, so the joint has something to
        // follow in each frame.
        hook.GetTransform().SetPosition(hook.GetTransform().Position() + Vector3{0.01f, 0, 0});
        game.Step(0.05);
    }
}

}  // namespace

BENCHMARK(CarOnAHook)->Name("HangingCar")->Arg(100)->Unit(benchmark::kMillisecond);
