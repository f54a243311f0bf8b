/*
 * Checks how particle effects are lent from a pool: copies wait inactive under a kept object, move
 * to another parent while they play, and return after their time or through Recycle.
 */
#include "core/CoreClasses.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/scenes/Scenes.h"
#include "idle/pool/Pool.h"
#include "idle/pool/PooledParticleSystem.h"
#include "tests/engine/SteppedGame.h"

using namespace Template;

namespace {

class PoolTest : public SteppedGame {
protected:
    PoolTest()
        : SteppedGame([](Classes& classes) {
              RegisterCoreClasses(classes);
              classes.Add<PooledParticleSystem>();
          }) {
        sparks = &CreateObject("Sparks");
        sparks->Add<ParticleSystem>();  // lasts one second
        sparks->Add<PooledParticleSystem>();
        crane = &CreateObject("Crane");
        crane->GetTransform().SetPosition({5, 0, 0});
    }
    // Finds the object that holds the waiting copies. Call it only once the pool has been filled,
    // as a missing object is not checked for.
    SceneObject& Idle() { return *game.GetScenes().Kept().front()->Find("Sparks"); }

    SceneObject* sparks;
    SceneObject* crane;
};

}  // namespace

TEST_F(PoolTest, AnEffectIsUsedAgainWhenItHasBeenShown) {
    Pool::Precache(*sparks, 3);
    // Precaching fills up to a number and does not add to it: 3 and then 2 leave 3.
    Pool::Precache(*sparks, 2);
    EXPECT_EQ(Idle().Children().size(), 3u);
    EXPECT_FALSE(Idle().Children().front()->IsActive());

    auto& first = Pool::GetObject<PooledParticleSystem>(*sparks, crane, {1, 2, 3});
    EXPECT_EQ(first.GetSceneObject().Parent(), crane);
    // The crane stands off the origin, so a place counted from it would be (6, 2, 3) instead.
    EXPECT_EQ(first.GetTransform().Position(), Vector3(1, 2, 3));
    EXPECT_TRUE(first.GetSceneObject().IsActive());
    Run(0.9);
    EXPECT_EQ(Idle().Children().size(), 2u);
    Run(0.2);
    EXPECT_EQ(Idle().Children().size(), 3u);
    EXPECT_FALSE(first.GetSceneObject().IsActive());

    // The two copies that were not out come first, so the third call gets the one that went back
    // last.
    Pool::GetObject<PooledParticleSystem>(*sparks, crane);
    Pool::GetObject<PooledParticleSystem>(*sparks, crane);
    // The one returned most recently.
    EXPECT_EQ(&Pool::GetObject<PooledParticleSystem>(*sparks, crane), &first);
}

TEST_F(PoolTest, ACopyIsHandedOutOnce) {
    auto& early = Pool::GetObject<PooledParticleSystem>(*sparks, crane);  // the pool is empty
    Run(0.5);
    Pool::Recycle(early);
    // If this call counted too, the pool would hold one copy twice and hand it to two users.
    Pool::Recycle(early);
    auto& again = Pool::GetObject<PooledParticleSystem>(*sparks, crane);
    EXPECT_EQ(&again, &early);
    EXPECT_NE(&Pool::GetObject<PooledParticleSystem>(*sparks, crane), &early);
    // 0.5 and 0.6 seconds exceed the effect's one second, so the copy would be gone had its time
    // run on.
    Run(0.6);  // its time was reset
    EXPECT_TRUE(again.GetSceneObject().IsActive());
}

TEST_F(PoolTest, OnlyTakesWhatCanReturn) {
    // The crane lacks the pooled component, so both ways into the pool refuse it.
    EXPECT_THROW(Pool::Precache(*crane, 1), InvalidCast);
    EXPECT_THROW(Pool::GetObject<PooledParticleSystem>(*crane, nullptr), InvalidCast);
}
