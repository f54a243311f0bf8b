/*
 * Checks how widgets for effects, videos, pictures, meshes and rings follow the data nodes they
 * are bound to. The fixture writes one panel from a text of nodes and a text of widgets; a widget
 * names its node as panels/show#name, and the tests reach the same node through the fields of
 * ShowData. A test sets a value, steps where needed and looks at the widget, which goes back to
 * its own look once the value is unset. For web content a local server counts its answers, which
 * tells a fetch from a use of the cache.
 */
#include "data/files/File.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/drawing/SortingGroup.h"
#include "engine/video/VideoPlayer.h"
#include "tests/harness/LocalServer.h"
#include "tests/harness/TestVideo.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/pictures/UiDataStorageNodeImageUrl.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/widgets/looks/UiOnboardingPopulator.h"

#include <atomic>
#include <chrono>

using namespace Corvane;

namespace {

// The field names are the node names after the # in the widgets, so the two must be changed
// together.
class ShowData : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeParticles> sparks;
    Ref<UiDataStorageNodeVideoPlayer> video;
    Ref<UiDataStorageNodeImageUrl> picture, copy;
    Ref<UiDataStorageNodeImage> evenRow;
    Ref<UiDataStorageNodeMesh> mesh;
    Ref<UiDataStorageNodeOnboarding> hint;
    Ref<UiDataStorageNodeRadialLayoutGroup> ring;
    Ref<UiDataStorageNodeSortingGroup> group;
    Ref<UiDataStorageNodeParticlePrefab> confetti;

private:
    FIELDS(UiDataStorageNodePanel, confetti, sparks, video, picture, copy, evenRow, mesh, hint, ring, group)
};

// Only nodes with settings of their own are listed, and without types, since the fields of
// ShowData give these. picture and copy share a cache folder, so one address leads both to one
// file.
constexpr const char* MediaNodes = R"({"type": "UiDataStorageAsset", "panel": "ShowData", "nodes": {
    "picture": {"cacheFolder": "Faces"}, "copy": {"cacheFolder": "Faces"},
    "evenRow": {"colour": "#00FF00"}, "mesh": {"shaderColourList": [{"id": "_RedColor"}]}}})";

// A list of objects without outer brackets; Widget finds them below the panel's Canvas.
constexpr const char* MediaWidgets = R"(
    {"name": "Sparks", "rect": {"size": 10}, "components": [
      {"type": "ParticleSystem", "startColour": "#FF0000"}, "ParticleGraphic",
      {"type": "UiParticleGraphicPopulator", "data": "panels/show#sparks"}]},
    {"name": "Confetti", "components": [
      {"type": "UiParticlePrefabPopulator", "data": "panels/show#confetti", "prefabInstance": "#Burst"}],
     "children": [{"name": "Burst", "position": [3, 0, 0],
                   "components": [{"type": "ParticleSystem", "playOnEnable": false}]}]},
    {"name": "Screen", "rect": {"size": 100}, "components": [
      "RawImage", "VideoPlayer", {"type": "UiVideoPlayerPopulator", "data": "panels/show#video"}]},
    {"name": "Picture", "rect": {"size": 100}, "components": [
      "RawImage", {"type": "UiRawImagePopulator", "data": "panels/show#picture"}]},
    {"name": "Rows", "children": [
      {"name": "Row 0", "rect": {"size": 10}, "components": [{"type": "Image", "colour": "#FF0000"},
       {"type": "UiPhasePopulatorImage", "phaseTransform": "#self", "stateList": [null, "panels/show#evenRow"]}]},
      {"name": "Row 1", "rect": {"size": 10}, "components": [{"type": "Image", "colour": "#FF0000"},
       {"type": "UiPhasePopulatorImage", "phaseTransform": "#self", "stateList": [null, "panels/show#evenRow"]}]}]},
    {"name": "Mesh", "components": ["MeshRenderer", {"type": "Ui3dMeshPopulator", "data": "panels/show#mesh"}]},
    {"name": "Hint", "components": [
      {"type": "UiOnboardingPopulator", "data": "panels/show#hint", "_selectedComponent": "#Mesh:MeshRenderer",
       "_id": "buy"}]},
    {"name": "Ring", "rect": {"size": 100}, "components": [
      "RadialLayoutGroup", {"type": "UiRadialLayoutGroupPopulator", "data": "panels/show#ring"}],
     "children": [{"name": "Spoke", "rect": {"size": 10}}]},
    {"name": "Group", "components": [
      "SortingGroup", {"type": "UiSortingGroupPopulator", "data": "panels/show#group"}]})";

class MediaWidgetsTest : public PanelGame {
protected:
    // The panel text and the ShowData class must be in place before Open, which needs both.
    void SetUp() override {
        PanelGame::SetUp();
        WritePanel("show", MediaNodes, MediaWidgets);
        Start([](Classes& classes) { classes.Add<ShowData>("Test.ShowData"); });
        show = Open("show");
        ASSERT_TRUE(show);
        data = show->GetPanelData<ShowData>();
    }

    template <class T>
    T& Widget(const std::string& path) {
        // Paths start below Canvas, and the object at the path must exist and carry a T.
        SceneObject* canvas = show->GetScene().RootGameObjectList().front()->Find("Canvas");
        return *canvas->Find(path)->Get<T>();
    }

    // The server answers in its own time.
    bool Until(const std::function<bool()>& condition) {
        // Waits for up to 5000 rounds of at least a millisecond, with a game step in each so that
        // answers are taken up. The condition is asked once more at the end, so running out of
        // time comes back as false.
        for (int round = 0; round < 5000 && !condition(); ++round) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Step();
        }
        return condition();
    }
    // Serves these bytes and counts how often.
    void Serve(const std::string& path, const std::string& bytes) {
        // The bytes are copied into the handler, which answers after Serve has returned. A path
        // without a handler, such as /missing.png, leaves the count as it is.
        server.Get(path, [this, bytes](const httplib::Request&, httplib::Response& response) {
            ++served;
            response.set_content(bytes, "application/octet-stream");
        });
    }
    std::string Video() const {
        const std::string path = (folder.Path() / "clip.mp4").string();
        Harness::WriteVideo(path, std::vector(5, Picture(64, 48, {200, 0, 0})));
        return path;
    }

    Harness::LocalServer server;
    // Atomic because the server counts on a thread of its own while the test reads.
    std::atomic<int> served = 0;
    std::shared_ptr<UiManager::Panel> show;
    Ref<ShowData> data;
};

}  // namespace

TEST_F(MediaWidgetsTest, SparksTakeTheColourOfTheirNode) {
    const auto& sparks = Widget<ParticleSystem>("Sparks");
    EXPECT_EQ(sparks.StartColour(), Colour(1.0f, 0.0f, 0.0f));
    data->sparks->colour.SetValue({0.0f, 0.0f, 1.0f});
    Step();
    EXPECT_EQ(sparks.StartColour(), Colour(0.0f, 0.0f, 1.0f));
    // Without a value from the node, the red written in the widget itself shows again.
    data->sparks->colour.Unset();
    Step();
    EXPECT_EQ(sparks.StartColour(), Colour(1.0f, 0.0f, 0.0f));
}

TEST_F(MediaWidgetsTest, AnEffectPlaysWhenItIsTriggered) {
    // Burst does not play when enabled, so only the trigger can start it, and it plays where it
    // was placed.
    const auto& burst = *Widget<UiPopulator>("Confetti").GetSceneObject().GetBelow<ParticleSystem>();
    EXPECT_FALSE(burst.IsPlaying());
    data->confetti->Trigger();
    Step();
    EXPECT_TRUE(burst.IsPlaying());
    EXPECT_EQ(burst.GetTransform().LocalPosition(), Vector3(3.0f, 0.0f, 0.0f));
}

TEST_F(MediaWidgetsTest, AVideoPlaysWhenItsNodeIsGivenOne) {
    int ready = 0, ends = 0;
    data->video->VideoClipIsReady.Add([&] { ++ready; });
    data->video->VideoClipHasReachedEnd.Add([&] { ++ends; });
    data->video->url.SetValue(Video());
    // The clip has five frames: ten steps are enough to have it ready but not to end it, and 30
    // more end it once.
    Step(10);
    EXPECT_TRUE(Widget<RawImage>("Screen").MainTexture());
    EXPECT_EQ(ready, 1);
    EXPECT_EQ(ends, 0);
    Step(30);
    EXPECT_EQ(ends, 1);
    // An empty address stops the player at once, without a step.
    data->video->url.SetValue("");
    EXPECT_FALSE(Widget<VideoPlayer>("Screen").IsPlaying());
}

TEST_F(MediaWidgetsTest, AVideoFromTheWebIsFetchedOnce) {
    Serve("/clip.mp4", File::ReadAllBytes(SystemPath(Video())));
    Serve("/page.mp4", "<html>Sign in to the network</html>");
    server.Start();
    const auto& player = Widget<VideoPlayer>("Screen");

    // What is no video is not kept.
    const CacheUrl page(server.Url("/page.mp4"));
    data->video->cacheUrl.SetValue(page);
    // The server answers this address as usual, but the content is no video, so it ends as
    // incomplete.
    EXPECT_TRUE(Until([&] { return page.Incomplete(); }));
    EXPECT_FALSE(player.IsPlaying() || page.Complete());

    const CacheUrl clip(server.Url("/clip.mp4"));
    data->video->cacheUrl.SetValue(page);  // is given up at once
    data->video->cacheUrl.SetValue(clip);
    ASSERT_TRUE(Until([&] { return player.IsPlaying(); }));
    // The player is given the file in the cache, not the web address.
    EXPECT_EQ(player.File(), clip.Path().GetAsString());
    EXPECT_TRUE(clip.Complete());
    // Taken once the clip is complete, so that a rise from here on means a further fetch.
    const int before = served;
    data->video->cacheUrl.Unset();
    EXPECT_FALSE(player.IsPlaying());
    // A plain url is looked up in the cache too, so the clip plays at once and the server is not
    // asked.
    data->video->url.SetValue(server.Url("/clip.mp4"));
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_EQ(served, before);

    // The file is there but cannot be played. Setting the address again has to notice this, fetch
    // the clip once more and only then report it ready.
    File::WriteAllBytes(clip.Path(), "damaged");
    int ready = 0;
    data->video->VideoClipIsReady.Add([&] { ++ready; });
    data->video->cacheUrl.SetValue(clip);
    EXPECT_TRUE(Until([&] { return ready == 1; }));
    EXPECT_EQ(served, before + 1);
}

TEST_F(MediaWidgetsTest, APictureFromTheWebIsKept) {
    Serve("/face.png", Picture(3, 2, {0, 200, 0}).ToPng());
    Serve("/page.png", "<html>Sign in to the network</html>");
    server.Start();
    auto& image = Widget<RawImage>("Picture");

    data->picture->SetUrl(server.Url("/missing.png"));
    // Replaces the missing address before any step, so the failure of the first must not spoil
    // this picture.
    data->picture->SetUrl(server.Url("/face.png"));
    data->copy->SetUrl(server.Url("/face.png"));  // waits for the other
    ASSERT_TRUE(Until([&] { return data->copy->texture.Assigned(); }));
    Step();
    ASSERT_TRUE(image.MainTexture());
    // (2, 1) is the last pixel of a picture 3 wide and 2 high.
    EXPECT_EQ(image.MainTexture()->GetPicture().At(2, 1), Colour8(0, 200, 0));
    EXPECT_EQ(data->copy->texture.Value()->Width(), 3);
    // One answer serves two nodes: copy used the file that picture had fetched.
    EXPECT_EQ(served, 1);

    // One address answers with something that is no picture, the other with an error; both must
    // end with the url unset and no file kept.
    for (const char* path : {"/page.png", "/missing.png"}) {
        data->picture->SetUrl(server.Url(path));
        EXPECT_TRUE(Until([&] { return !data->picture->imageUrl.Assigned(); })) << path;
        EXPECT_FALSE(File::Exists(CacheManager::GetPath("Faces", server.Url(path)))) << path;
    }
    Step();
    EXPECT_FALSE(image.MainTexture());

    // A closed panel does not keep others waiting.
    data->copy->SetUrl(server.Url("/page.png"));
    // copy has asked for the page and has no answer yet. Closing the panel must let go of its path
    // in the cache, or the request below would have to wait and granted would stay null, since no
    // step follows.
    ui->Close(*show);
    std::shared_ptr<CacheManager::IFilePath> granted;
    ui->GetCacheManager()->GetPath(
        "Faces", server.Url("/page.png"),
        [&](const std::shared_ptr<CacheManager::IFilePath>& file) { granted = file; });
    EXPECT_TRUE(granted);
}

TEST_F(MediaWidgetsTest, RowsTakeTurnsWithTheirLooks) {
    const auto& first = Widget<Image>("Rows/Row 0");
    const auto& second = Widget<Image>("Rows/Row 1");
    constexpr Colour red{1.0f, 0.0f, 0.0f}, green{0.0f, 1.0f, 0.0f};
    EXPECT_EQ(first.GetColour(), red);
    EXPECT_EQ(second.GetColour(), green);
    // The look follows the place among the siblings: index 0 takes the null entry and keeps its
    // red, index 1 takes evenRow. Moving one row shifts the other, so both change.
    first.GetSceneObject().SetSiblingIndex(1);
    Step();
    EXPECT_EQ(first.GetColour(), green);
    EXPECT_EQ(second.GetColour(), red);
}

TEST_F(MediaWidgetsTest, MeshesRingsAndGroupsFollowTheirNodes) {
    const auto& mesh = Widget<MeshRenderer>("Mesh");
    // Read before the node has a value, to know what unsetting it must bring back.
    const Colour own = mesh.GetColour("_RedColor"), blue{0.0f, 0.0f, 1.0f};
    data->mesh->ShaderColourMap().at("_RedColor")->SetValue(blue);
    data->ring->rotation.SetValue(90.0f);
    data->group->sortingOrder.SetValue(3);
    Step();
    EXPECT_EQ(mesh.GetColour("_RedColor"), blue);
    // A rotation of 90 on the ring turns its child the other way: 270 is the same turn as -90.
    EXPECT_NEAR(Widget<Transform>("Ring/Spoke").Euler().z, 270.0f, 0.1f);
    EXPECT_EQ(Widget<SortingGroup>("Group").Order(), 3);
    data->mesh->ShaderColourMap().at("_RedColor")->Unset();
    Step();
    EXPECT_EQ(mesh.GetColour("_RedColor"), own);
}

TEST_F(MediaWidgetsTest, ATutorialFindsAWidgetByItsId) {
    const IOnboardingObjectLocator& hint = Widget<UiOnboardingPopulator>("Hint");
    EXPECT_EQ(hint.Id(), "buy");
    data->hint->onboardingElementId.SetValue("sell");
    // The node's id goes before the widget's own _id and is seen without a step.
    EXPECT_EQ(hint.Id(), "sell");
    EXPECT_EQ(hint.GetLinkedComponent<MeshRenderer>(), &Widget<MeshRenderer>("Mesh"));
    EXPECT_EQ(hint.GetLinkedGameObject()->Name(), "Mesh");
    // The linked component is a MeshRenderer, and asking for another type throws instead of giving
    // null.
    EXPECT_THROW(hint.GetLinkedComponent<Image>(), InvalidCast);
}
