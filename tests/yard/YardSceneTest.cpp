/*
 * Checks the yard scene itself: that machines and workers can get to their places, that the crane
 * is near enough to what it serves, and that a tap hits the object one sees. The fixture starts a
 * game, waits for the scene and switches the workers on. Its helpers find objects by path, ask
 * agents for paths and cast rays as the camera would. Drive builds on Miss and lets the game run
 * until the agent stands at its place.
 */
#include "engine/base/Maths.h"
#include "engine/content/Resources.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/physics/Physics.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/TestGame.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace std::chrono_literals;
using Engine::Agent;
using Engine::SceneObject;
using Engine::Vector3;

namespace {

// The yard before any play, with all workers in their places.
struct YardScene : testing::Test {
    YardScene() {
        // EXPECT is used because the ASSERT macros return from the function, which a constructor
        // does not allow.
        EXPECT_TRUE(game.Until(5s, [&] { return game.Runtime().GetScenes().Find("yard") != nullptr; }));
        for (SceneObject* worker : Find("Workers").Children())
            worker->SetActive(true);
        game.Step();
    }
    SceneObject& Find(const std::string& path) { return game.Find("yard", path); }
    Vector3 PlaceOf(const std::string& path) { return Find(path).GetTransform().Position(); }

    // The distance between a place and the end of an agent's path to it.
    static float Miss(Agent& agent, const Vector3& place) {
        // The agent's destination may differ from the place asked for, so callers check the
        // distance and do not rely on SetDestination's result alone.
        EXPECT_TRUE(agent.SetDestination(place));
        return glm::distance(agent.Destination(), place);
    }
    // The object hit by a tap on this place, with the yard's camera at this distance.
    SceneObject* Tapped(const Vector3& place, float distance) {
        // The ray starts the given distance before the place and runs along the camera's view, as
        // if the place were in the middle of the screen. The object hit is a child, so its parent
        // is the station or the car.
        const Vector3 view = Find("CameraRig/VCam").GetTransform().Forward();
        const auto hit = game.Runtime().GetPhysics().Cast({place - view * distance, view}, tappable);
        return hit ? hit->object->Parent() : nullptr;
    }
    SceneObject& Place(const char* path, const Vector3& place) {
        const auto original = game.Runtime().GetResources().Load<SceneObject>(path);
        return Engine::Copy(*original, place, Engine::Quaternion(1.0f, 0.0f, 0.0f, 0.0f));
    }
    void Drive(Agent& agent, const Vector3& place) {
        // Three checks in turn: the path ends near the place, the agent arrives within 60 s of
        // game time, and it really stands there.
        EXPECT_LT(Miss(agent, place), 0.2f);
        EXPECT_TRUE(game.Until(60s, [&] { return agent.HasArrived(0.01f); })) << agent.ObjectName();
        EXPECT_LT(glm::distance(agent.GetTransform().Position(), place), 0.25f) << agent.ObjectName();
    }

    const Engine::LayerMask tappable{1u << Engine::LayerOf("Tap") | 1u << Engine::LayerOf("Car")};
    Harness::TestGame game;
};

}  // namespace

TEST_F(YardScene, TheTruckReachesEveryLotAndComesHome) {
    Agent& truck = *Find("Machines/PickupTruck").Get<Agent>();
    // Taken before the first drive, because the truck's position changes with each one.
    const Vector3 home = truck.GetTransform().Position();
    for (int lot = 0; lot < 9; ++lot) {
        for (const char* node : {"Here", "After"})
            Drive(truck, PlaceOf("Stations/CarPark/Lot" + std::to_string(lot) + "/Path/" + node));
        Drive(truck, home);
    }
}

TEST_F(YardScene, TheForkliftReachesEveryBreakerAndTheCompactor) {
    Agent& forklift = *Find("Machines/Forklift").Get<Agent>();
    for (const char* breaker : {"Breaker1", "Breaker2", "Breaker3"})
        Drive(forklift, PlaceOf("Stations/" + std::string(breaker)));
    Drive(forklift, PlaceOf("Machines/CompactorAccess"));
    Drive(forklift, PlaceOf("Machines/ForkliftHome"));
}

// The paths are asked for without running the game, so each starts from the worker's own place and
// costs no game time. One worker then walks a whole round to show that such paths can also be
// followed.
TEST_F(YardScene, EveryWorkerReachesHisPlaces) {
    for (SceneObject* worker : Find("Workers").Children()) {
        if (!worker->Get<Agent>())
            continue;
        Agent& agent = *worker->Get<Agent>();
        const bool isCrafter = worker->Name().find("crafter") != std::string::npos;
        const std::vector<std::string> places =
            isCrafter ? std::vector<std::string>{"PartPoint"}
                      : std::vector<std::string>{"Breaker1", "Breaker2", "Breaker3", "RawPoint"};
        for (const std::string& place : places)
            EXPECT_LT(Miss(agent, PlaceOf("Stations/" + place)), 0.2f) << worker->Name() << " to " << place;
    }
    Agent& glass = *Find("Workers/Glass worker 2").Get<Agent>();
    const Vector3 home = glass.GetTransform().Position();
    Drive(glass, PlaceOf("Stations/Breaker3"));
    Drive(glass, PlaceOf("Stations/RawPoint"));
    Drive(glass, home);
}

TEST_F(YardScene, TheCraneReachesWhatItCarriesCarsTo) {
    const Vector3 crane = PlaceOf("Stations/CraneArea/Crane");
    constexpr float reach = 21.0f;
    // The first and last of the lots and breakers stand for those between them.
    for (const char* place : {"CarPark/Lot0", "CarPark/Lot8", "Breaker1", "Breaker3", "CompactorArea"})
        EXPECT_LT(glm::distance(crane, PlaceOf("Stations/" + std::string(place))), reach) << place;
}

TEST_F(YardScene, WorkersBreathe) {
    const Engine::Transform& body = Find("Workers/Rubber worker 1/Body").GetTransform();
    const float before = body.Position().y;
    game.Run(1s);
    EXPECT_NE(body.Position().y, before);
}

TEST_F(YardScene, TapsReachWhatOneSees) {
    for (SceneObject* station : Find("Stations").Children()) {
        // This way a station that is hidden before play is tested too.
        station->SetActive(true);
        for (const char* part : {"Tap", "Open/Sign", "Closed/Padlock"}) {
            const SceneObject* seen = station->Find(part);
            if (!seen)
                continue;
            for (const float distance : {20.0f, 42.0f, 60.0f}) {
                EXPECT_EQ(Tapped(seen->GetTransform().Position(), distance), station)
                    << station->Name() << "/" << part;
            }
        }
    }
    // A parked car covers its lot; one that is being stripped belongs to the breaker.
    const Vector3 roof{0.0f, 1.3f, 0.0f}, lot = PlaceOf("Stations/CarPark/Lot2"),
                                          breaker = PlaceOf("Stations/Breaker2/ExtractionPoint");
    const SceneObject& parked = Place("cars/saloon", lot);
    Place("cars/van", breaker);
    // The mask holds both layers, so the result depends on what the ray meets first: the car at
    // the lot, but the station's own collider at the breaker.
    EXPECT_EQ(Tapped(lot + roof, 42.0f), &parked);
    EXPECT_EQ(Tapped(breaker + roof, 42.0f), &Find("Stations/Breaker2"));
}
