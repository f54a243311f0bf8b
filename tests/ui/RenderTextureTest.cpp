/*
 * Renders prefabs into textures on an offscreen display and checks single pixels of the result. A
 * small scene brings the render texture manager into being, and the tests ask it for targets, set
 * them up with a prefab, render, and read the picture back. A target is made either for things in
 * a scene or for parts of the interface, and accepts the setup of its own kind alone.
 */
#include "core/CoreClasses.h"
#include "core/scenes/SceneInitialiser.h"
#include "data/DataClasses.h"
#include "engine/canvas/Image.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/TemporaryFolder.h"
#include "tests/harness/Variable.h"
#include "ui/UiClasses.h"
#include "ui/model/rendering/UiRenderTextureManager.h"

#include <gtest/gtest.h>

#include <fstream>

using namespace Corvane;

namespace {

// Named by start.json, so loading that scene is what creates the manager the fixture looks for.
class PictureInitialiser : public SceneInitialiser {
public:
    void OnInitialise() override {
        SceneInitialiser::OnInitialise();
        AcquireManager<UiRenderTextureManager>();
    }
    SaveGameManager* GetSaveGameManager() const override { return nullptr; }

private:
    FIELDS(SceneInitialiser)
};

// Only a game with a window draws pictures on request; here it is on a virtual display.
class RenderTextureTest : public testing::Test {
protected:
    // Every stream is a temporary that closes at the end of its statement, so the files are
    // complete before the runtime reads them.
    void SetUp() override {
        std::filesystem::create_directories(folder.Path() / "content/scenes");
        std::ofstream(folder.Path() / "content/scenes/start.json")
            << R"({"objects": [{"name": "Start", "components": ["PictureInitialiser"]}]})";
        std::ofstream(folder.Path() / "content/ball.json") << R"({"object": {"name": "Ball", "components": [
            {"type": "ShapeRenderer", "shape": "Sphere", "colour": "#FF0000"}]}})";
        std::ofstream(folder.Path() / "content/crate.json") << R"({"object": {"name": "Crate", "components": [
            {"type": "ShapeRenderer", "shape": "Box", "colour": "#0000FF"}]}})";
        std::ofstream(folder.Path() / "content/badge.json")
            << R"({"object": {"name": "Badge", "rect": {"size": 32},
            "components": [{"type": "Image", "colour": "#00FF00"}]}})";
        Surroundings given;
        given.time = std::make_unique<SteppedTime>(1.8e9);
        given.dataFolder = (folder.Path() / "data").string();
        given.contentFolder = (folder.Path() / "content").string();
        given.registerClasses = [](Classes& classes) {
            RegisterCoreClasses(classes);
            RegisterDataClasses(classes);
            RegisterUiClasses(classes);
            classes.Add<PictureInitialiser>("Test.PictureInitialiser");
        };
        game = std::make_unique<Runtime>(std::move(given));
        game->GetScenes().Load("start");
        game->Step();
        game->Step();
        // The manager exists once the scene's initialiser has run, hence the steps before this.
        manager = FindComponent<UiRenderTextureManager>();
        ASSERT_TRUE(manager);
    }
    Ref<SceneObject> Template(const char* name) { return game->GetResources().Load<SceneObject>(name); }

    // Declared before the game so that the variable is set before the runtime starts, and so that
    // it and the folder outlast the runtime when the members are destroyed in reverse order.
    Harness::Variable display{"SDL_VIDEODRIVER", "offscreen"};
    Harness::TemporaryFolder folder;
    std::unique_ptr<Runtime> game;
    Ref<UiRenderTextureManager> manager;
};

}  // namespace

TEST_F(RenderTextureTest, AThingBecomesAnIcon) {
    UiRenderTexture& target = manager->CreateRenderTexture(false);
    EXPECT_TRUE(manager->Prepared());
    target.SetupOrthographic(64, 48, Template("crate"), {0.0f, 0.0f, 3.0f}, NoTurn, 0.1f, 10.0f, 1.0f);
    // The second setup must replace the first: a blue crate left in the middle would fail the
    // check for red.
    target.SetupOrthographic(64, 48, Template("ball"), {0.0f, 0.0f, 5.0f}, NoTurn, 0.1f, 10.0f, 1.0f);
    // The texture has to outlive its target, as its picture is read after the release and a
    // further step.
    const Ref<Texture> icon = target.RenderAndRelease();
    EXPECT_FALSE(manager->Prepared());  // its scene is only there while it is needed
    game->Step();

    const Picture& picture = icon->GetPicture();
    ASSERT_EQ(picture.width, 64);
    // The bounds leave room for shades of red, where the flat badge in the next test is compared
    // exactly.
    EXPECT_GT(picture.At(32, 24).r, 100);
    EXPECT_LT(picture.At(32, 24).g, 80);
    EXPECT_EQ(picture.At(2, 2).a, 0);
}

TEST_F(RenderTextureTest, APartOfTheInterfaceBecomesAnIcon) {
    UiRenderTexture& target = manager->CreateRenderTexture(true);
    target.SetupUi(64, 48, Template("badge"));
    target.Render();
    const Picture& picture = target.GetTexture()->GetPicture();
    EXPECT_EQ(picture.At(32, 24), Colour8(0, 255, 0));
    // A badge of 32 in the middle of 64 pixels covers 16 to 48 across, so 10 lies outside it and
    // stays transparent.
    EXPECT_EQ(picture.At(10, 24).a, 0);

    EXPECT_THROW(target.Setup(8, 8, Template("ball"), {}, NoTurn, 0.1f, 1.0f, 60.0f), InvalidOperation);
    EXPECT_THROW(manager->CreateRenderTexture(false).SetupUi(8, 8, Template("badge")), InvalidOperation);
}
