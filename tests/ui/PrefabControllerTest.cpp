/*
 * Opens a panel with a prefab placed inside it, changes the panel's data nodes and looks at the
 * widgets after stepping the game. The lists of the offer node tie names within the prefab to
 * nodes, so a value goes from its node through a list entry to a label, bar, switch or animator
 * parameter, while a press of the button goes the other way. The fixture has the panel open before
 * a test begins, and the tests work on its nodes and on the prefab's copy.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"

using namespace Corvane;

namespace {

// The field names are the ones that OfferNodes refers to with "#". Nodes such as stock and ribbon
// have no entry of their own there, so the tests give them their first values.
class OfferData : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodePrefab> offer;
    Ref<UiDataStorageNodeRawText> title, price;
    Ref<UiDataStorageNodeProgress> stock;
    Ref<UiDataStorageNodeButton> buy;
    Ref<UiDataStorageNodeEnable> ribbon;
    Ref<UiDataStorageNodeSelectorIndex> level;
    Ref<UiDataStorageNodeCount> stars;

private:
    FIELDS(UiDataStorageNodePanel, offer, title, price, stock, buy, ribbon, level, stars)
};

// Pairs hold a name in the prefab first and a node second. One node may serve two names: "Stock"
// is the bar and "stock" the animator parameter, while "ribbon" is a disabler's id and "new" a
// parameter.
constexpr const char* OfferNodes = R"({"type": "UiDataStorageAsset", "panel": "OfferData", "nodes": {
    "title": {"text": "Tyres"}, "price": {"text": "$5"},
    "offer": {"prefab": "offer", "substitutionList": ["#price"],
      "textList": [["Title", "#title"]], "progressList": [["Stock", "#stock"], ["stock", "#stock"]],
      "buttonList": [["Buy", "#buy"]], "enableList": [["ribbon", "#ribbon"], ["new", "#ribbon"]],
      "indexList": [["level", "#level"]], "countList": [["stars", "#stars"]]}}})";

// Hint is in no list, so it must keep its text. Stock starts half full to show that a bar is left
// alone until its node has a progress.
constexpr const char* Template = R"({"object": {"name": "Offer", "rect": {"size": 100},
    "components": [{"type": "Animator", "states": "offerstates"}],
    "children": [
      {"name": "Title", "rect": {"size": 50}, "components": [{"type": "Label", "text": "Title"}]},
      {"name": "Price", "rect": {"size": 50}, "components": [{"type": "Label", "text": "loc_only {price}"}]},
      {"name": "Hint", "rect": {"size": 50}, "components": [{"type": "Label", "text": "As it was"}]},
      {"name": "Stock", "rect": {"size": 50}, "components": [{"type": "Image", "fillAmount": 0.5}]},
      {"name": "Buy", "rect": {"size": 50}, "components": ["Image", "Button"]},
      {"name": "Ribbon", "components": [{"type": "GameObjectDisabler", "id": "ribbon"}]}]}})";

// A parameter is found by the kind of its list plus the name of the entry, so ["level", "#level"]
// in indexList drives index_level. The parameter other_new shares its ending with enable_new but
// not its prefix, and must stay false.
constexpr const char* States = R"({"type": "AnimatorStates", "parameters": [
    {"name": "progress_stock", "kind": "Float"}, {"name": "index_level", "kind": "Int"},
    {"name": "count_stars", "kind": "Int"}, {"name": "enable_new", "kind": "Bool"},
    {"name": "other_new", "kind": "Bool"}, {"name": "progress_nothing", "kind": "Float"}],
    "layers": [{"states": [{"name": "Rest"}]}]})";

class PrefabControllerTest : public PanelGame {
protected:
    // The files and the class have to be there before Open, because the panel is read from them
    // and names OfferData. If an assertion here fails, the test body is not run, so tests may use
    // data and offer without checking them.
    void SetUp() override {
        PanelGame::SetUp();
        Write("offer.json", Template);
        Write("offerstates.json", States);
        WritePanel("offers", OfferNodes, R"({"name": "Place", "components": [
            {"type": "UiPrefabPopulator", "data": "panels/offers#offer",
             "progress": {"smoothing": 0.1, "smoothingDirection": "Positive"}}]})");
        Start([](Classes& classes) { classes.Add<OfferData>("Test.OfferData"); });
        panel = Open("offers");
        ASSERT_TRUE(panel);
        data = panel->GetPanelData<OfferData>();
        SceneObject* canvas = panel->GetScene().RootGameObjectList().front()->Find("Canvas");
        ASSERT_FALSE(canvas->Find("Place")->Children().empty());
        offer = canvas->Find("Place")->Children().front();
    }
    template <class T>
    T& Part(const std::string& name) {
        // The name must belong to a child of the prefab's copy that carries a T, since neither
        // lookup is checked.
        return *offer->Find(name)->Get<T>();
    }

    std::shared_ptr<UiManager::Panel> panel;
    Ref<OfferData> data;
    SceneObject* offer = nullptr;
};

}  // namespace

TEST_F(PrefabControllerTest, WidgetsAreFoundByTheirNames) {
    EXPECT_EQ(Part<Label>("Title").Text(), "Tyres");
    EXPECT_EQ(Part<Label>("Hint").Text(), "As it was");
    const std::string price = Part<Label>("Price").Text();
    // Looks for a part of the text, so whatever stands before "only" is left open.
    EXPECT_NE(price.find("only $5"), std::string::npos) << price;
    // The price is a substitution and follows its node, unlike the title, which comes from
    // textList.
    data->price->text.SetValue("$6");
    data->title->text.SetValue("Doors");  // only read once
    Step();
    EXPECT_NE(Part<Label>("Price").Text().find("only $6"), std::string::npos);
    EXPECT_EQ(Part<Label>("Title").Text(), "Tyres");

    int presses = 0;
    data->buy->pressedAction.Add([&] { ++presses; });
    auto& buy = Part<Button>("Buy");
    // Raises the button's own event, with no pointer involved, to show that it reaches the node's
    // pressedAction.
    buy.Clicked()();
    Step();
    EXPECT_EQ(presses, 1);
    data->buy->pressEnabled.SetValue(false);
    Step();
    EXPECT_FALSE(buy.IsInteractable());

    // The node reaches the object through the disabler with the id "ribbon", not through the
    // object's name, "Ribbon".
    data->ribbon->enabledSelf.SetValue(false);
    Step(2);
    EXPECT_FALSE(offer->Find("Ribbon")->IsActive());
    data->ribbon->enabledSelf.SetValue(true);
    Step();
    EXPECT_TRUE(offer->Find("Ribbon")->IsActive());
}

TEST_F(PrefabControllerTest, ABarRisesSmoothlyAndFallsAtOnce) {
    const auto& stock = Part<Image>("Stock");
    EXPECT_EQ(stock.FillAmount(), 0.5f);  // as authored
    data->stock->SetProgress(1.0f);
    Step(50);  // a second
    // With a smoothing of 0.1 a tenth of the way is left after a second: 1 - 0.5 * 0.1 = 0.95.
    EXPECT_NEAR(stock.FillAmount(), 0.95f, 0.005f);
    data->stock->SetProgress(0.2f);
    // One frame is enough on the way down, as the direction "Positive" smooths rises alone.
    Step();
    EXPECT_EQ(stock.FillAmount(), 0.2f);
}

TEST_F(PrefabControllerTest, ParametersOfTheAnimatorFollowTheirNodes) {
    const auto& animator = *offer->Get<Animator>();
    data->stock->SetProgress(0.25f);
    data->level->index.SetValue(4);
    data->stars->SetCount(3);
    data->ribbon->enabledSelf.SetValue(true);
    Step();
    EXPECT_EQ(animator.GetFloat("progress_stock"), 0.25f);
    EXPECT_EQ(animator.GetInt("index_level"), 4);
    EXPECT_EQ(animator.GetInt("count_stars"), 3);
    EXPECT_TRUE(animator.GetBool("enable_new"));
    EXPECT_FALSE(animator.GetBool("other_new"));
}
