/*
 * Follows a tyre through the first workshop: its rubber leaves the store when it is queued, the
 * worker makes it, carries it and puts it into the part warehouse. The tests interfere at each of
 * these stages, by cancelling, filling the store, closing the game or changing the clock. They
 * then count rubber and tyres, since nothing may be lost or made twice.
 */
#include "engine/physics/BoxCollider.h"
#include "idle/balancing/YardRows.h"
#include "tests/yard/PlayedYard.h"
#include "yard/crafting/CraftWorker.h"
#include "yard/crafting/CraftingStation.h"

#include <glm/common.hpp>

#include <algorithm>

using namespace Game;
using namespace std::chrono_literals;

namespace {

// The workshops have just been bought. The first one makes tyres from three units of rubber.
struct CraftingTest : PlayedYard {
    CraftingTest() {
        manager->SetCurrency(1e6);
        yard->UnlockExtension();
        game.Run(5s);
        // Enough for three tyres. After the upgrade the queue holds two, so it is the queue and
        // not the rubber that refuses a third.
        Store(*yard->rawWarehouse, "item_rubber", 9);
        EXPECT_TRUE(Workshop().PurchaseQueueUpgrade());
    }
    CraftingStation& Workshop() { return *yard->craftingStations.front(); }
    void QueueTyre() { Workshop().AddItemToCraftQueue(Workshop().UnlockedRecipeList().front()); }
    void CancelFirst() { Workshop().RemoveItemFromCraftQueue(Workshop().QueueRecipes().front(), 0); }
    int Rubber() { return yard->rawWarehouse->CountItems("item_rubber"); }
    int Tyres() { return yard->partWarehouse->CountItems("item_tyre"); }
    bool IsCarrying() { return Workshop().m_CraftWorker->CarriedPart() != nullptr; }
};

}  // namespace

TEST_F(CraftingTest, MakesPartsOneAfterTheOther) {
    QueueTyre();
    QueueTyre();
    QueueTyre();  // the queue is full
    // 9 - 2 * 3 = 3: the refused recipe has taken nothing.
    EXPECT_EQ(Rubber(), 3);
    EXPECT_TRUE(game.Until(1min, [&] { return Tyres() == 1; }));
    EXPECT_TRUE(game.Until(1min, [&] { return Tyres() == 2; }));
    EXPECT_TRUE(Workshop().QueueRecipes().empty());
    EXPECT_EQ(yard->partWarehouse->CountItems(), 2);
}

// The ground was measured before they were there.
TEST_F(CraftingTest, LeadsThroughNoOtherWorkshop) {
    QueueTyre();
    const Transform& crafter = Workshop().m_CraftWorker->GetTransform();
    // Compares only x and z, so height does not matter, and leaves out the crafter's own workshop,
    // which he has to enter.
    const auto isInside = [&](const Ref<CraftingStation>& workshop) {
        const Bounds walls = workshop->GetSceneObject().Get<BoxCollider>()->WorldBounds();
        const Vector3 away = glm::abs(crafter.Position() - walls.centre);
        return workshop != &Workshop() && away.x < walls.extents.x && away.z < walls.extents.z;
    };
    // Expected to run for the full minute. The tyre checked afterwards proves that he did walk his
    // way in that time.
    EXPECT_FALSE(game.Until(1min, [&] { return std::ranges::any_of(yard->craftingStations, isInside); }));
    EXPECT_EQ(Tyres(), 1);
}

TEST_F(CraftingTest, ARecipeMayNameAMaterialTwice) {
    auto& tyre = *manager->WorkshopsController().front();
    // The recipe now asks for rubber twice, 3 + 2 = 5 units. The first tyre leaves 9 - 5 = 4,
    // which would do for either entry alone but not for both.
    tyre.component2Prefab = tyre.component1Prefab;
    tyre.c2Amount = 2;
    QueueTyre();
    EXPECT_EQ(Rubber(), 4);
    QueueTyre();  // one unit is missing
    EXPECT_EQ(Rubber(), 4);
    EXPECT_EQ(Workshop().QueueRecipes().size(), 1u);
}

TEST_F(CraftingTest, ACancelledPartGivesItsMaterialBack) {
    QueueTyre();
    game.Run(10s);
    CancelFirst();
    EXPECT_EQ(Rubber(), 9);
    game.Run(1min);
    EXPECT_EQ(Tyres(), 0);
}

TEST_F(CraftingTest, WhatIsInHandsIsBroughtWhenTheNextOneIsCancelled) {
    QueueTyre();
    QueueTyre();
    ASSERT_TRUE(game.Until(1min, [&] { return IsCarrying(); }));
    // The tyre in his hands has left the queue, so the first entry is now the second tyre.
    CancelFirst();
    EXPECT_TRUE(game.Until(30s, [&] { return Tyres() == 1; }));
    QueueTyre();
    EXPECT_TRUE(game.Until(1min, [&] { return Tyres() == 2; }));
}

TEST_F(CraftingTest, OnlyTheFirstGoesOnWhileTheGameIsClosed) {
    QueueTyre();
    QueueTyre();
    game.Quit();
    game.LetPass(1h);
    game.Start();
    WaitForYard();
    EXPECT_TRUE(game.Until(100ms, [&] { return IsCarrying(); }));
    // The hour away finished the first tyre only. The second begins with its full time.
    EXPECT_NEAR(Workshop().TimeRemaining(), 15.0, 0.2);
    EXPECT_TRUE(game.Until(1min, [&] { return Tyres() == 2; }));
}

TEST_F(CraftingTest, NothingWaitsForAClockThatWasSetBack) {
    QueueTyre();
    game.Quit();
    game.LetPass(-24h * 365);
    game.Start();
    WaitForYard();
    EXPECT_TRUE(game.Until(1min, [&] { return Tyres() == 1; }));
    QueueTyre();
    // The same without a restart: the clock goes back while the game is paused.
    game.Pause();
    game.LetPass(-1h);
    game.Resume();
    EXPECT_TRUE(game.Until(1min, [&] { return Tyres() == 2; }));
}

TEST_F(CraftingTest, WhatIsInHandsIsNotLostWhenTheGameIsClosed) {
    QueueTyre();
    ASSERT_TRUE(game.Until(1min, [&] { return IsCarrying(); }));
    Restart();
    EXPECT_EQ(Tyres(), 1);
    EXPECT_FALSE(IsCarrying());
    // The first restart has put the carried tyre into the store. Another one must not store it
    // again.
    Restart();
    EXPECT_EQ(Tyres(), 1);
}

TEST_F(CraftingTest, AFullStoreIsWaitedForAlsoAcrossARestart) {
    // Ten rims fill the part warehouse, so the finished tyre has no place to go.
    Store(*yard->partWarehouse, "item_rim", 10);
    QueueTyre();
    ASSERT_TRUE(game.Until(1min, [&] { return IsCarrying(); }));
    game.Run(20s);
    EXPECT_TRUE(IsCarrying());
    Restart();
    game.Run(5s);
    EXPECT_TRUE(IsCarrying());
    EXPECT_EQ(Tyres(), 0);
    // Taking out a single unit makes the room he is waiting for.
    yard->partWarehouse->storagePoints.front()->RemoveUnit(
        *yard->partWarehouse->storagePoints.front()->GetUnits().front());
    EXPECT_TRUE(game.Until(10s, [&] { return Tyres() == 1; }));
}
