/*
 * Checks that a particle system is drawn as part of a canvas, between the images that surround it
 * in the hierarchy. The test runs the game for a moment and then reads the batches, indices and
 * vertices that the canvas produced. It follows the burst until its particles are gone.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/ParticleGraphic.h"
#include "engine/drawing/ParticleSystem.h"
#include "tests/engine/canvas/CanvasGame.h"

using namespace Engine;

namespace {

class ParticleGraphicTest : public CanvasGame {
protected:
    // Looked up anew for each check, since every Step may replace the contents.
    const CanvasPicture& Picture() { return *game.GetCanvases().Pictures().front(); }
};

}  // namespace

TEST_F(ParticleGraphicTest, ParticlesAreDrawnWhereTheyStandOnTheCanvas) {
    PutImage("Behind", {0, 0, 500, 800});
    SceneObject& window = Put("Window", {100, 100, 200, 200});
    window.Add<RectMask>();
    window.Add<CanvasGroup>().SetAlpha(0.5f);
    SceneObject& sparks = Put("Sparks", {50, 50, 10, 10}, &window);
    sparks.Add<ParticleSystem>().SetStartColour({1.0f, 0.0f, 0.0f, 1.0f});
    auto& graphic = sparks.Add<ParticleGraphic>();
    graphic.SetColour({0.5f, 1.0f, 1.0f, 1.0f});
    PutImage("Before", {0, 0, 500, 800});
    EXPECT_FALSE(graphic.TakesPointers());

    Run(0.1);
    // One batch each for the image behind, the particles and the image in front, in this order.
    // The particles are thus batch 1.
    ASSERT_EQ(Picture().batches.size(), 3u);
    const CanvasBatch& batch = Picture().batches[1];
    // Twelve particles, each a quad of two triangles.
    EXPECT_EQ(batch.indexCount, 12u * 6u);  // a burst
    ASSERT_TRUE(batch.clip);
    EXPECT_EQ(batch.clip->Size(), Vector2(200, 200));
    const CanvasVertex& vertex = Picture().vertices[Picture().indices[batch.firstIndex]];
    // Colours of the system and the graphic are multiplied: 1 x 0.5 gives 128 for red and 0 x 1
    // gives 0 for green. The alpha of 128 comes from the group above.
    EXPECT_EQ(vertex.colour.r, 128);
    EXPECT_EQ(vertex.colour.g, 0);
    EXPECT_NEAR(vertex.colour.a, 128, 1);

    // A copy, because the reference leads into a picture that the next Step changes.
    const Vector3 before = vertex.position;
    Step();
    EXPECT_NE(Picture().vertices[Picture().indices[Picture().batches[1].firstIndex]].position, before);
    Run(2.0);
    EXPECT_EQ(Picture().vertices.size(), 8u);  // only the two images are left
    // Even without any particles the mesh counts as built.
    EXPECT_TRUE(graphic.IsMeshBuilt());
}
