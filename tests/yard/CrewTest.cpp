/*
 * Follows one stripped car to its end: its rubber must all reach the raw warehouse, pressing the
 * remainder must pay, and the stored count must survive a restart.
 */
#include "tests/yard/PlayedYard.h"
#include "yard/machines/Compactor.h"
#include "yard/workers/ExtractionWorker.h"
#include "yard/workers/ForkliftWorker.h"

#include <glm/geometric.hpp>

using namespace Game;
using namespace std::chrono_literals;

using CrewTest = PlayedYard;

TEST_F(CrewTest, StripsACarIntoTheStoreAndTheRestIsPressed) {
    ASSERT_TRUE(WaitForCar());
    const double before = manager->Currency();
    const Ref<Car> car = Strip();
    int inIt = 0;
    for (const Car::MaterialResource& resource : car->MaterialResources()) {
        if (resource.material->materialType == MaterialType::Rubber)
            inIt += resource.quantity;
    }
    ASSERT_GT(inIt, 0);
    const auto stored = [&] { return yard->rawWarehouse->CountItems("item_rubber"); };
    EXPECT_TRUE(game.Until(3min, [&] { return stored() == inIt; })) << stored() << " of " << inIt;
    EXPECT_TRUE(game.Until(1min, [&] { return manager->Currency() > before; }));
    // The reference is never reassigned here, so it can only test false because the car itself is
    // gone.
    EXPECT_FALSE(car);
    EXPECT_FALSE(yard->breakers.front()->car);

    Restart();
    EXPECT_EQ(stored(), inIt);
}
