/*
 * Plays the same random scene several times and demands exactly equal results for equal seeds.
 * Walking agents, moving obstacles, falling boxes and a hinge joint run together, so a difference
 * in one of them spreads to others.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/RigidBody.h"
#include "tests/harness/BareEngine.h"

#include <gtest/gtest.h>

#include <random>
#include <vector>

using namespace Engine;

namespace {

// A small yard with much movement: workers between parked cars, falling boxes, and a car that hangs on a
// worker.
std::vector<Vector3> PlacesAfterAMinute(unsigned seed) {
    // Each call has an engine of its own, so nothing is carried over from the run before.
    Harness::BareEngine game;
    std::mt19937 random(seed);
    const auto somewhere = [&](float height = 0.0f) {
        // Gives -20 to 19.99 in steps of a centimetre: 2500 becomes 5. The remainder is used since
        // the standard leaves the results of its distributions to the library, unlike those of
        // mt19937.
        const auto along = [&] { return static_cast<float>(random() % 4000) / 100.0f - 20.0f; };
        const float x = along(), z = along();
        return Vector3{x, height, z};
    };

    std::vector<Transform*> places;
    const auto make = [&](const Vector3& position) -> SceneObject& {
        SceneObject& object = CreateObject("Thing");
        object.GetTransform().SetPosition(position);
        places.push_back(&object.GetTransform());
        return object;
    };
    make({0, -0.5f, 0}).Add<BoxCollider>().SetBox({}, {60, 1, 60});
    make({}).Add<WalkableSurface>().SetArea({Vector3{0.0f}, {25, 5, 25}});
    std::vector<Obstacle*> cars;
    std::vector<Agent*> workers;
    for (int index = 0; index < 12; ++index) {
        cars.push_back(&make(somewhere()).Add<Obstacle>());
        cars.back()->SetBox({0, 0.75f, 0}, {2, 1.5f, 4});
        workers.push_back(&make(somewhere()).Add<Agent>());
        SceneObject& box = make({0.1f * static_cast<float>(index % 3), 1.0f + static_cast<float>(index), 0});
        box.Add<BoxCollider>();
        box.Add<RigidBody>();
    }
    // The worker's agent moves this body, and the joint drags the hanging one along.
    RigidBody& hook = workers.front()->GetSceneObject().Add<RigidBody>();
    hook.SetKinematic(true);
    SceneObject& hanging = make(workers.front()->GetTransform().Position());
    hanging.Add<RigidBody>();
    HingeJoint& joint = hanging.Add<HingeJoint>();
    joint.SetHinge({0, 3, 0}, {1, 0, 0});
    joint.Connect(&hook);

    for (int frame = 0; frame < 1200; ++frame) {
        // An obstacle jumps every 20 frames, so workers have to find new ways while they walk.
        if (frame % 20 == 0)
            cars[random() % cars.size()]->GetTransform().SetPosition(somewhere());
        for (Agent* worker : workers) {
            if (worker->HasArrived(0.1f))
                worker->SetDestination(somewhere());
        }
        game.Step();
    }
    std::vector<Vector3> result;
    for (const Transform* place : places) {
        // The direction is kept, too, so that a difference in turning alone is noticed.
        result.push_back(place->Position());
        result.push_back(place->Forward());
    }
    return result;
}

}  // namespace

TEST(Motion, TheSameSeedAndStepsLeadToTheSamePlacesBitForBit) {
    const std::vector<Vector3> places = PlacesAfterAMinute(7);
    EXPECT_EQ(places, PlacesAfterAMinute(7));
    // Another seed must differ, or the test would also pass if nothing depended on the seed.
    EXPECT_NE(places, PlacesAfterAMinute(8));
}
