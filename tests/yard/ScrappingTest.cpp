/*
 * Follows a car from the player's tap to the press and the truck, once for each of several frame
 * rates and time scales. The fixture starts the game at the given rate and sets the time scale
 * once the yard is ready. While the car is on its way, every look checks that its model moves
 * smoothly and that money and cube appear together. Afterwards the cube must be loaded and the
 * next car arrive.
 */
#include "engine/input/Input.h"
#include "engine/objects/Objects.h"
#include "tests/harness/Sight.h"
#include "tests/harness/TestGame.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/Compactor.h"
#include "yard/machines/ScrapTruck.h"
#include "yard/stations/CarParkStation.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace Game;
using namespace std::chrono_literals;

namespace {

struct Pace {
    double stepsPerSecond;
    float timeScale;
};

// A player's first minutes, at different frame rates and time scales.
class Scrapping : public testing::TestWithParam<Pace> {
protected:
    Scrapping() : game({.stepsPerSecond = GetParam().stepsPerSecond}) {
        const auto isReady = [this] {
            manager = FindComponent<IdleGameManager>();
            return manager && manager->dataManager && manager->MainCam();
        };
        // EXPECT, because ASSERT contains a return that a constructor does not allow.
        EXPECT_TRUE(game.Until(30s, isReady));
        yard = manager->dataManager;
        game.Runtime().GetClock().SetTimeScale(GetParam().timeScale);
    }
    // The visible position of a car must not jump.
    void ExpectSmooth(const Ref<Car>& car) {
        if (!car || !car->IsAlive())
            return;
        const Vector3 seen = car->GetSceneObject().Find("Model")->GetTransform().Position();
        // Game seconds that pass in one frame. At 20 steps and double time this is 0.1, which
        // allows 2.05 units of movement; at 5 steps and normal time it is 0.2, which allows 4.05.
        const float step = static_cast<float>(1.0 / GetParam().stepsPerSecond) * GetParam().timeScale;
        // The first look at a car has no earlier position to compare with.
        if (last == car) {
            EXPECT_LT(glm::distance(seen, lastSeen), 20.0f * step + 0.05f) << car->GetSceneObject().Path();
        }
        last = car;
        lastSeen = seen;
    }

    Harness::TestGame game;
    Ref<IdleGameManager> manager;
    Ref<DataManager> yard;
    Ref<Car> last;
    Vector3 lastSeen{0.0f};
};

}  // namespace

TEST_P(Scrapping, ATapOnACarBringsMoneyInTheMomentInWhichItIsACube) {
    const Ref<Car> car = yard->carParkStation->GetNextCar();
    ASSERT_TRUE(car);
    Input& input = game.Runtime().GetInput();
    const Vector2 finger = Harness::MiddleOnScreen(car->GetSceneObject());
    input.Press(finger);
    // A step between press and release lets the game see the finger down before it goes up.
    game.Step();
    input.Release(finger);
    ASSERT_TRUE(game.Until(1s, [&] { return manager->SelectedCar() == car; }));
    manager->ScrapCar();

    // Both are read before the press has paid, so the later sum compares against the value that
    // was promised.
    const double before = manager->Currency(), value = manager->ProductValue();
    const Compactor& compactor = *FindComponent<Compactor>();
    ASSERT_TRUE(game.Until(60s, [&] {
        ExpectSmooth(car);
        // Compares two conditions, so it fails at any look where the money is there without the
        // cube, or the cube without the money.
        EXPECT_EQ(manager->Currency() > before, compactor.GetCube() != nullptr);
        return compactor.GetCube() != nullptr;
    }));
    EXPECT_EQ(manager->Currency(), before + value);

    // The truck takes the cube away, and the next car is on its way.
    const SceneObject& cargo = game.Find("ScrapTruck/Cargo");
    EXPECT_TRUE(game.Until(30s, [&] { return cargo.Children().size() == 1; }));
    // Loading the cube must not pay a second time.
    EXPECT_EQ(manager->Currency(), before + value);
    EXPECT_TRUE(game.Until(60s, [&] { return yard->carParkStation->GetNextCar() != nullptr; }));
}

// Few frames make long steps, where a jump or a missed moment shows most easily. The last pace has
// the same frame rate as the second but covers twice the game time in each step.
INSTANTIATE_TEST_SUITE_P(AtAnyPace, Scrapping,
                         testing::Values(Pace{5, 1}, Pace{20, 1}, Pace{60, 1}, Pace{20, 2}));
