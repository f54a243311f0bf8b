/*
 * Tests how agents find their way over walkable surfaces, around obstacles and past each other.
 * The fixture lays out the ground and a surface for narrow walkers, and its helpers add agents and
 * cars. A test sends an agent off with SetDestination, steps the game and judges the way by
 * RemainingDistance: on a free yard it equals the straight distance, and a detour makes it longer.
 * WalkPast also measures how close an agent comes to a car. The last test uses a bare engine to
 * control the order of the first hooks.
 */
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/physics/BoxCollider.h"
#include "tests/engine/SteppedGame.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace {

constexpr Vector3 CarSize{1.9f, 1.5f, 4.2f};

// A yard of 130 x 70 m, initially empty.
class AgentTest : public SteppedGame {
protected:
    AgentTest() {
        Make<BoxCollider>("Ground", {0, -0.5f, 0}, [](BoxCollider& box) { box.SetBox({}, {400, 1, 400}); });
        Surface(0.35f);
    }
    WalkableSurface& Surface(float radius) {
        return Make<WalkableSurface>("Surface", {}, [&](WalkableSurface& surface) {
            // Centre and half size: x runs from -60 to 70 and z from -45 to 25.
            surface.SetArea({{5, 0, -10}, {65, 5, 35}});
            surface.SetSize(radius, 2.0f, 0.25f);
        });
    }
    Agent& Walker(const Vector3& position, float radius = 0.35f) {
        return Make<Agent>("Walker", position, [&](Agent& agent) { agent.SetRadius(radius); });
    }
    Obstacle& Car(const Vector3& position, float yaw = 0.0f) {
        return Make<Obstacle>("Car", position, [&](Obstacle& car) {
            car.SetBox({0, 0.75f, 0}, CarSize);
            car.GetTransform().SetEuler({0, yaw, 0});
        });
    }
    // The minimum distance between the agent and the car's side.
    float WalkPast(const Agent& agent, const Obstacle& car) {
        float nearest = 1000.0f;
        for (int frame = 0; frame < 2000 && !agent.HasArrived(0.001f); ++frame) {
            Step();
            const Vector3 local = car.GetTransform().ToLocal(agent.GetTransform().Position());
            const Vector3 away = glm::max(glm::abs(local) - CarSize / 2.0f, Vector3{0.0f});
            nearest = std::min(nearest, glm::length(Vector3{away.x, 0, away.z}));
        }
        return nearest;
    }
};

}  // namespace

TEST_F(AgentTest, DrivesBackwardsWhenItMay) {
    Agent& truck = Make<Agent>("Truck", {0, 0, 0}, [](Agent& agent) { agent.SetReverses(true); });
    ASSERT_TRUE(truck.SetDestination({1, 0, -20}));
    while (!truck.HasArrived(0.01f)) {
        Step();
        // The destination lies behind the truck, which must keep facing +z all the way instead of
        // turning round.
        ASSERT_GT(truck.GetTransform().Forward().z, 0.9f);
    }
    EXPECT_LT(truck.GetTransform().Position().z, -19.9f);
}

TEST_F(AgentTest, HasArrivedBeforeItsFirstDestinationAndExactlyAtIt) {
    Agent& agent = Walker({0, 0, 0});
    EXPECT_TRUE(agent.HasArrived(0.01f));
    ASSERT_TRUE(agent.SetDestination({10, 0, 3}));
    EXPECT_FALSE(agent.HasArrived(0.3f));
    // The way is straight: 10² + 3² = 109, so about 10.44 m. At 3.5 m/s this takes about 3 s, so
    // the agent is still walking after 2 s and has arrived after 4 s.
    EXPECT_NEAR(agent.RemainingDistance(), std::sqrt(109.0f), 0.01f);
    Run(2.0);
    EXPECT_NEAR(glm::length(agent.Velocity()), 3.5f, 0.01f);
    Run(2.0);
    EXPECT_EQ(agent.RemainingDistance(), 0.0f);
    EXPECT_LT(glm::distance(agent.GetTransform().Position(), Vector3(10, 0, 3)), 1e-4f);
    EXPECT_EQ(agent.Velocity(), Vector3{0.0f});
}

TEST_F(AgentTest, SentIntoACarItEndsBesideItWithNothingLeftToWalk) {
    const Obstacle& car = Car({10, 0, 0}, 30.0f);
    Agent& agent = Walker({0, 0, 0});
    // The middle of the car cannot be reached, so the agent must settle for a place beside it,
    // about its radius of 0.35 m from the side.
    agent.SetDestination(car.GetTransform().Position());
    const float nearest = WalkPast(agent, car);
    EXPECT_EQ(agent.RemainingDistance(), 0.0f);
    EXPECT_GT(nearest, 0.2f);
    EXPECT_LT(nearest, 0.6f);
    EXPECT_LT(agent.GetTransform().Position().x, 10.0f);
}

TEST_F(AgentTest, WalksAroundACarThatParksOnItsWayAndStraightOnWhenItLeaves) {
    Agent& agent = Walker({0, 0, 0});
    agent.SetDestination({20, 0, 0});
    Run(1.0);
    EXPECT_NEAR(agent.RemainingDistance(), 20.0f - agent.GetTransform().Position().x, 0.001f);
    Obstacle& car = Car({10, 0, 0.5f});
    Step();
    // The agent has walked straight along x so far, so its x plus the rest is the length of the
    // whole way. More than 20 m means a detour, and less than 24 m a short one.
    const float around = agent.RemainingDistance() + agent.GetTransform().Position().x;
    EXPECT_GT(around, 20.2f);
    EXPECT_LT(around, 24.0f);

    car.Turn(false);
    Step();
    EXPECT_NEAR(agent.RemainingDistance(), glm::distance(agent.GetTransform().Position(), Vector3(20, 0, 0)),
                0.001f);

    car.Turn(true);
    EXPECT_GT(WalkPast(agent, car), 0.2f);
    EXPECT_LT(glm::distance(agent.GetTransform().Position(), Vector3(20, 0, 0)), 1e-4f);
}

TEST_F(AgentTest, AnObstacleOnTheMoveIsInNobodysWayUntilItRests) {
    Obstacle& car = Car({10, 0, 0});
    Agent& agent = Walker({0, 0, 0});
    // Sets the destination anew each time, so that the answer comes from a newly found way and not
    // from an old one.
    const auto wayIsStraight = [&] {
        agent.SetDestination({20, 0, 0});
        return agent.RemainingDistance() < 20.001f;
    };
    EXPECT_FALSE(wayIsStraight());
    car.GetTransform().SetPosition({10, 0, 20});
    EXPECT_TRUE(wayIsStraight());
    for (int step = 0; step < 10; ++step) {
        Step();
        // The car comes from z = 9 and reaches z = 0, in the middle of the way, in the last round.
        // It has only just moved, so it does not block yet, but it does after two steps at rest.
        car.GetTransform().SetPosition({10, 0, 9.0f - static_cast<float>(step)});
    }
    EXPECT_TRUE(wayIsStraight());
    Step();
    Step();
    EXPECT_FALSE(wayIsStraight());
}

TEST_F(AgentTest, StoppingKeepsTheWayAndTurningOffHasArrivedNowhere) {
    Agent& agent = Walker({0, 0, 0});
    agent.SetDestination({10, 0, 0});
    Run(1.0);
    agent.Stop();
    const float left = agent.RemainingDistance();
    Run(1.0);
    EXPECT_EQ(agent.RemainingDistance(), left);
    EXPECT_EQ(agent.Velocity(), Vector3{0.0f});
    agent.Turn(false);
    // Less than 10 m are left, so a tolerance of 100 m would be met if the agent were on.
    EXPECT_FALSE(agent.HasArrived(100.0f));
    EXPECT_FALSE(agent.SetDestination({5, 0, 0}));
    // The refused destination has not replaced the old way, which is walked to its end below.
    EXPECT_EQ(agent.RemainingDistance(), left);
    agent.Turn(true);
    agent.GoOn();
    Run(4.0);
    EXPECT_LT(glm::distance(agent.GetTransform().Position(), Vector3(10, 0, 0)), 1e-4f);
}

TEST_F(AgentTest, FindsANewWayWhenItWasMovedWhileTurnedOff) {
    const Obstacle& car = Car({5, 0, 0});
    Agent& agent = Walker({10, 0, 3});
    agent.SetDestination({10, 0, 0});
    agent.Turn(false);
    // The way found from (10, 0, 3) does not lead past the car, but from the origin the car stands
    // right in between. Keeping the old way would lead through it.
    agent.GetTransform().SetPosition({0, 0, 0});
    agent.Turn(true);
    EXPECT_GT(WalkPast(agent, car), 0.2f);
    EXPECT_LT(glm::distance(agent.GetTransform().Position(), Vector3(10, 0, 0)), 1e-4f);
}

// The gap between the cars is too narrow for a truck but wide enough for a worker.
TEST_F(AgentTest, EachSizeHasItsOwnWay) {
    Surface(0.9f);
    // Turned by 90 degrees, the cars are 1.9 m deep in z and leave a gap from -0.95 to 0.95. The
    // worker needs 0.7 m of these 1.9 m, the truck 2.2 m.
    Car({10, 0, -1.9f}, 90.0f);
    Car({10, 0, 1.9f}, 90.0f);
    // Reaches from z = 2.75 to 11.25 and so joins the second car, which leaves the truck the other
    // side for a short detour.
    Make<BoxCollider>("Wall", {10, 1, 7}, [](BoxCollider& box) { box.SetBox({}, {1, 2, 8.5f}); });
    Agent& worker = Walker({0, 0, 0});
    Agent& truck = Walker({0, 0, 0}, 1.1f);
    worker.SetDestination({20, 0, 0});
    truck.SetDestination({20, 0, 0});
    EXPECT_LT(worker.RemainingDistance(), 20.01f);
    EXPECT_GT(truck.RemainingDistance(), 20.5f);
}

TEST_F(AgentTest, WhoIsShutInByACarGetsOut) {
    Agent& agent = Walker({10, 0, 0});
    // The car is put right on top of the agent, so its way has to start from a blocked place.
    Car({10, 0, 0});
    agent.SetDestination({20, 0, 5});
    Run(6.0);
    EXPECT_LT(glm::distance(agent.GetTransform().Position(), Vector3(20, 0, 5)), 1e-4f);
}

TEST_F(AgentTest, TwoWhoMeetStepAside) {
    Agent& east = Walker({0, 0, 0});
    Agent& west = Walker({12, 0, 0});
    east.SetDestination({12, 0, 0});
    west.SetDestination({0, 0, 0});
    float nearest = 1000.0f;
    for (int frame = 0; frame < 250; ++frame) {
        Step();
        nearest =
            std::min(nearest, glm::distance(east.GetTransform().Position(), west.GetTransform().Position()));
    }
    // The two radii add up to 0.7 m. They may come closer than that while they pass, but must not
    // walk through each other.
    EXPECT_GT(nearest, 0.3f);
    EXPECT_EQ(east.RemainingDistance(), 0.0f);
    EXPECT_LT(glm::distance(west.GetTransform().Position(), Vector3{0.0f}), 1e-4f);
}

// The others go on.
TEST_F(AgentTest, NumbersThatNoYardHasAreToldAtOnce) {
    constexpr float TooFar = 1e6f;
    Surface(-1.0f);
    Surface(TooFar);
    for (const float width : {TooFar, -5.0f}) {
        Make<WalkableSurface>("World", {}, [&](WalkableSurface& surface) {
            surface.SetArea({{0, 0, 0}, {width, 5, 50}});
        });
    }
    Make<Obstacle>("Wall", {10, 0, 0}, [](Obstacle& wall) { wall.SetBox({}, {TooFar, 1, 1}); });
    WalkableSurface& changed = Surface(0.35f);
    ASSERT_THROW(changed.SetArea({{0, 0, 0}, {TooFar, 5, TooFar}}), OutOfRange);
    ASSERT_THROW(changed.SetSize(TooFar, 2, 0.25f), OutOfRange);
    // A refused change leaves the old values in place.
    EXPECT_EQ(changed.Radius(), 0.35f);
    // First the destination is off every surface, then the start. The last agent shows that the
    // valid surface still works beside the refused ones.
    EXPECT_FALSE(Walker({0, 0, 0}).SetDestination({TooFar, 0, 0}));
    EXPECT_FALSE(Walker({0, TooFar, 0}).SetDestination({10, 0, 0}));
    EXPECT_TRUE(Walker({0, 0, 0}).SetDestination({20, 0, 0}));
}

namespace {

// Sets its agent's destination in the first possible hook.
class EarlyBird : public Component {
public:
    Ref<Agent> agent;

protected:
    // Needs agent to be set, and asks for a way before the game has made a single step.
    void Created() override { agent->SetDestination({5, 0, 0}); }
    FIELDS(Component, agent)
};

}  // namespace

TEST(Agent, CanBeSentOffInTheFirstHookOfItsScene) {
    const Harness::BareEngine game([](Classes& classes) { classes.Add<EarlyBird>("Test.EarlyBird"); });
    SceneObject& yard = CreateObject("Yard");
    // The yard stays inactive while it is filled, so Created waits for SetActive. By then
    // bird.agent is set and the car, surface and ground exist.
    yard.SetActive(false);
    EarlyBird& bird = CreateObject("Bird", &yard).Add<EarlyBird>();
    bird.agent = CreateObject("Worker", &yard).Add<Agent>();
    // Stands in the middle of the straight way of 5 m. A longer way proves that the car and the
    // surface were already known when the bird's hook ran, although they were added after it.
    CreateObject("Car", &yard).Add<Obstacle>().SetBox({2.5f, 0, 0}, {1, 1, 1});
    CreateObject("Surface", &yard).Add<WalkableSurface>();
    CreateObject("Ground", &yard).Add<BoxCollider>().SetBox({0, -0.5f, 0}, {100, 1, 100});
    yard.SetActive(true);
    EXPECT_GT(bird.agent->RemainingDistance(), 5.1f);
}
