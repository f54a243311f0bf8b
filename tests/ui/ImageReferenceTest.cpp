/*
 * Sets a name on an image reference node of an open panel and looks at the sprite the node then
 * holds. The name is that of a template file, whose SpriteReference component carries the sprite.
 */
#include "engine/content/Resources.h"
#include "engine/drawing/Sprite.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/pictures/UiDataStorageNodeImageReference.h"

using namespace Corvane;

namespace {

class ImageReferenceTest : public PanelGame {};

}  // namespace

TEST_F(ImageReferenceTest, ASpriteIsFoundByTheNameOfItsTemplate) {
    Write("tyre.json", R"({"object": {"name": "Tyre", "components": [
        {"type": "SpriteReference", "sprite": {"type": "Sprite", "pixelsPerUnit": 7}}]}})");
    WritePanel("shop", R"({"type": "UiDataStorageAsset",
                           "nodes": {"icon": {"type": "UiDataStorageNodeImageReference"}}})");
    Start();
    ASSERT_TRUE(Open("shop"));
    const auto icon = game->GetResources().Load<UiDataStorageNodeImageReference>("panels/shop#icon");
    icon->SetReference("tyre");
    Step(3);
    ASSERT_TRUE(icon->sprite.Assigned());
    // The 7 is written in tyre.json, which proves whose sprite this is.
    EXPECT_EQ(icon->sprite.Value()->PixelsPerUnit(), 7.0f);
    // No door.json is written, so this name clears the sprite found before.
    icon->SetReference("door");
    Step(3);
    EXPECT_FALSE(icon->sprite.Assigned()) << "there is none: the widget keeps its own";
    EXPECT_FALSE(icon->imageReference.Assigned());
}
