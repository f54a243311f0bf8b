/*
 * Checks how a car keeps count of its materials, without a yard around it: what is promised to
 * workers, what has been taken out and what remains. The fixture gives it three units of rubber
 * and one of glass.
 */
#include "engine/objects/Objects.h"
#include "idle/items/RawMaterialObject.h"
#include "tests/harness/TestGame.h"
#include "yard/cars/Car.h"

#include <gtest/gtest.h>

using namespace Game;

namespace {

struct CarTest : testing::Test {
    CarTest() {
        game.Step();
        car = CreateObject("Car").Add<Car>();
        rubber = CreateObject("item_rubber").Add<RawMaterialObject>();
        glass = CreateObject("item_glass").Add<RawMaterialObject>();
        // Only the glass gets a type. The rubber keeps the default, which a test below expects to
        // be Rubber.
        glass->materialType = MaterialType::Glass;
        car->MaterialResources() = {{.material = rubber, .quantity = 3}, {.material = glass, .quantity = 1}};
    }
    std::vector<Ref<RawMaterialObject>> Available() const {
        std::vector<Ref<RawMaterialObject>> materials;
        car->GetAvailableNonReservedParts(materials);
        return materials;
    }

    Harness::TestGame game;
    Ref<Car> car;
    Ref<RawMaterialObject> rubber, glass;
};

}  // namespace

TEST_F(CarTest, WhatIsPromisedIsStillInItButNotAvailable) {
    car->ExtractMaterial(*rubber, false);  // without a reservation
    // Two units are left for three workers, so the third promise must not count. If it did, two
    // promises would remain after the release below, and the rubber would still be unavailable.
    for (int worker = 0; worker < 3; ++worker)
        car->ReservePart(*rubber);
    EXPECT_EQ(Available(), std::vector{glass});
    EXPECT_TRUE(car->HasPartsToExtract(*rubber));
    EXPECT_EQ(car->RemainingPartsCount(*rubber), 2);

    car->ReleasePart(*rubber);
    EXPECT_EQ(Available(), (std::vector{rubber, glass}));
}

TEST_F(CarTest, GivesEachUnitOnce) {
    for (int unit = 0; unit < 3; ++unit) {
        car->ReservePart(*rubber);
        const RawMaterialObject* taken = car->ExtractMaterial(*rubber);
        ASSERT_TRUE(taken);
        // The car hands out a new object and not the prefab it was given.
        EXPECT_NE(taken, rubber.Get());
        EXPECT_EQ(taken->materialType, MaterialType::Rubber);
    }
    // A fourth request gets null.
    EXPECT_FALSE(car->ExtractMaterial(*rubber));
    EXPECT_FALSE(car->HasPartsToExtract(*rubber));
    EXPECT_EQ(car->ExtractedPartsCount(*rubber), 3);
    EXPECT_EQ(Available(), std::vector{glass});
}

TEST_F(CarTest, GivesAMaterialThatItHasTwice) {
    // Both entries count as one supply of 2 + 1 = 3, and taking goes on into the second when the
    // first is used up.
    car->MaterialResources() = {{.material = rubber, .quantity = 2}, {.material = rubber, .quantity = 1}};
    for (int unit = 0; unit < 3; ++unit) {
        EXPECT_EQ(car->RemainingPartsCount(*rubber), 3 - unit);
        EXPECT_EQ(car->ExtractedPartsCount(*rubber), unit);
        EXPECT_TRUE(car->HasPartsToExtract(*rubber));
        EXPECT_TRUE(car->ExtractMaterial(*rubber));
    }
    EXPECT_FALSE(car->HasPartsToExtract(*rubber));
}
