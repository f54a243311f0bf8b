#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/TestGame.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace Engine;
using namespace std::chrono_literals;

TEST(SampleScene, ShowsALivingYard) {
    Harness::TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Runtime().GetScenes().Find("sample") != nullptr; }));
    const SceneObject& load = game.Find("sample", "Crane/Top/Trolley/Hook/Load");
    const Vector3 before = load.GetTransform().Position();
    game.Run(3s);
    EXPECT_GT(glm::distance(load.GetTransform().Position(), before), 1.0f);

    game.Find("sample", "Interface").SetActive(false);  // it covers the yard
    const Picture picture = game.Runtime().GetDrawing().Capture();
    const Vector3 shirt =
        Camera::Main()->WorldToScreen(game.Find("sample", "Worker/Body/Shirt").GetTransform().Position());
    const Colour8 seen = picture.At(static_cast<int>(shirt.x), static_cast<int>(shirt.y) + 8);
    EXPECT_GT(seen.r, 180);
    EXPECT_LT(seen.b, 100);
}
