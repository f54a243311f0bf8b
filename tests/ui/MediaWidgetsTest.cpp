#include "engine/drawing/ParticleSystem.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/pictures/PictureNodes.h"

using namespace Corvane;

namespace {

class ShowData : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeParticles> sparks;

private:
    FIELDS(UiDataStorageNodePanel, sparks)
};

constexpr const char* Container = R"({"type": "UiDataStorageAsset", "panel": "ShowData"})";

constexpr const char* Objects = R"(
    {"name": "Sparks", "rect": {"size": 10}, "components": [
      {"type": "ParticleSystem", "startColour": "#FF0000"}, "ParticleGraphic",
      {"type": "UiParticleGraphicPopulator", "data": "panels/show#sparks"}]})";

class MediaWidgetsTest : public PanelGame {
protected:
    void SetUp() override {
        PanelGame::SetUp();
        WritePanel("show", Container, Objects);
        Start([](Classes& classes) { classes.Add<ShowData>("Test.ShowData"); });
        show = Open("show");
        ASSERT_TRUE(show);
        data = show->GetPanelData<ShowData>();
    }

    template <class T>
    T& Widget(const std::string& path) {
        SceneObject* canvas = show->GetScene().RootGameObjectList().front()->Find("Canvas");
        return *canvas->Find(path)->Get<T>();
    }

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
    data->sparks->colour.Unset();
    Step();
    EXPECT_EQ(sparks.StartColour(), Colour(1.0f, 0.0f, 0.0f));
}
