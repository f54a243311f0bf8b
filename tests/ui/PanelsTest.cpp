/*
 * Opens and closes whole panels and checks what the UiManager builds, copies and clears away.
 * PanelsTest prepares a shop with typed panel data along with scenes that are meant to fail, while
 * OnePanelTest starts the game around a single container given by the test. The classes defined
 * here stand in for those of a game: a node, panel data, a widget, an initialiser, a panel and a
 * dictionary. Since the scenes mention them by name, they have to be registered in Start before
 * anything is opened.
 */
#include "core/managers/Initialiser.h"
#include "core/scenes/SceneManager.h"
#include "engine/canvas/Label.h"
#include "tests/harness/FaultsLog.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/controls/ControlNodes.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/panels/UiPanel.h"
#include "ui/model/pictures/UiDataStorageNodeImageReference.h"
#include "ui/model/pictures/UiDataStorageNodeImageUrl.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeLocalisationValue.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"
#include "ui/widgets/UiPopulator.h"

using namespace Corvane;

namespace {

class PriceNode : public UiDataStorageNode {
public:
    StringValue text;
    FloatValue size;

private:
    FIELDS(UiDataStorageNode, text, size)
};

// Each field stands for the node of the same name in the container "shop". A field inside a record
// takes the record's name in front, so offer.price becomes "offerPrice".
class ShopPanelData : public UiDataStorageNodePanel {
public:
    struct Offer {
        Ref<PriceNode> price;
        RECORD(price)
    };
    Ref<PriceNode> title, hint;
    Ref<UiDataStorageNodeList> goods;
    Ref<PriceNode> goodsPrice, goodsName;
    Offer offer;

private:
    FIELDS(UiDataStorageNodePanel, title, hint, goods, goodsPrice, goodsName, offer)
};

// A widget that needs the manager of its panel in every frame.
class PricePopulator : public UiPopulatorOf<PriceNode> {
public:
    // Goes through the manager without a check, so a refresh after the node has lost its panel
    // would fail.
    void Refresh() override { data->size.SetValue(data->GetManager()->DeltaTime()); }

protected:
    bool Setup() override { return data != nullptr; }

private:
    FIELDS(UiPopulatorOf<PriceNode>)
};

class BrokenInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        // The base class runs first, so the failure comes from a scene that is already partly
        // initialised.
        Initialiser::OnInitialise();
        throw InvalidOperation("This scene cannot start");
    }

private:
    FIELDS(Initialiser)
};

// Opens DelayedAction to the tests, which is otherwise out of their reach.
class PatientPanel : public UiManager::Panel {
public:
    using UiManager::Panel::DelayedAction;
    using UiManager::Panel::Panel;

    // Set while the panel is being constructed, so it is true only if the nodes had their manager
    // before the constructor ran.
    const bool findsReadyNodes = Container().GetManager() != nullptr;
};

class Dictionary : public EngineAssetObject, public ILocalisationConverter {
public:
    std::string Language() const override { return "en"; }
    std::string LanguageCode() const override { return "en-GB"; }
    // The result shows both that a text was translated and from which key: "name" becomes "Your
    // name".
    std::string ConvertLocalisationText(const std::string& key) const override { return "Your " + key; }

private:
    FIELDS(EngineAssetObject)
};

void RegisterTestClasses(Classes& classes) {
    // The JSON texts in this file use these names without the part before the dot.
    classes.Add<PriceNode>("Test.PriceNode");
    classes.Add<ShopPanelData>("Test.ShopPanelData");
    classes.Add<PricePopulator>("Test.PricePopulator");
    classes.Add<BrokenInitialiser>("Test.BrokenInitialiser");
    classes.Add<Dictionary>("Test.Dictionary");
}

class PanelsTest : public PanelGame {
protected:
    void SetUp() override {
        PanelGame::SetUp();
        // A second container that is no panel itself. The shop's goodsPrice takes its text from
        // here by reference.
        Write("panels/shared.json", R"({"type": "UiDataStorageAsset", "nodes": {
            "currency": {"type": "UiDataStorageNodeStringValue", "value": "$"}}})");
        // The nodes differ in how much is written: title has a text but no type, hint is
        // explicitly null, and goodsName is mentioned only as a part of the list's element.
        WritePanel(
            "shop", R"({"type": "UiDataStorageAsset", "panel": "ShopPanelData", "nodes": {
            "title": {"text": "Shop"}, "hint": null,
            "goods": {"element": {"type": "UiDataStorageNodeCell", "components": ["#goodsPrice", "#goodsName"]}},
            "goodsPrice": {"text": {"referenceValue": "panels/shared#currency"}}}})",
            R"({"name": "Price", "components": [{"type": "PricePopulator", "data": "panels/shop#title"}]})");
        // The storage of this panel names no asset.
        WriteScene("empty", R"({"name": "Panel", "components": [
            "UiDataStorage", {"type": "UiPanel", "dataStorage": "#self", "eventSystem": "#Events"}],
            "children": [{"name": "Events", "components": ["EventSystem"]}]})");
        WritePanel("broken", R"({"type": "UiDataStorageAsset", "nodes": {
            "entry": {"type": "UiDataStorageNodeTextEntryButton"}, "clock": {"type": "UiDataStorageNodeAnimate"}}})");
        // Loaded by the last test, where its initialiser throws.
        WriteScene("next", R"({"name": "Start", "components": ["BrokenInitialiser"]})");
        Start(RegisterTestClasses);
    }
};

// A game with a single panel, which has only these nodes.
class OnePanelTest : public PanelGame {
protected:
    void ShowPanel(const std::string& container) {
        WritePanel("one", container);
        Start(RegisterTestClasses);
        dictionary = CreateAsset<Dictionary>();
        // The converter is set before the panel opens, because texts are translated during the
        // opening. The manager gets a plain pointer, and the member keeps a reference to the
        // dictionary for as long as the fixture exists.
        ui->SetLocalisationConverter(&*dictionary);
        Show("one");
    }
    Ref<Dictionary> dictionary;
};

}  // namespace

TEST_F(PanelsTest, NodesThatNobodyWroteAreThere) {
    const auto shop = Open("shop");
    ASSERT_TRUE(shop);
    const Ref<ShopPanelData> data = shop->GetPanelData<ShopPanelData>();
    ASSERT_TRUE(data);
    EXPECT_EQ(data->title->text.Value(), "Shop");
    // A node written as null stays null, while goodsName and offer.price, which are not written at
    // all, are created and named.
    EXPECT_FALSE(data->hint);
    EXPECT_EQ(data->goodsName->Identifier(), "goodsName");
    EXPECT_EQ(data->offer.price->Identifier(), "offerPrice");
    EXPECT_EQ(data->offer.price->GetManager(), ui.Get());
    EXPECT_EQ(data->goodsPrice->text.Value(), "$");
    // A node that was created this way has no value, and reading it throws instead of giving an
    // empty text.
    EXPECT_THROW(data->goodsName->text.Value(), InvalidOperation);
    // Without a name the call asks for the data of the panel itself, which is no PriceNode. With a
    // name, as below, it finds a single node.
    EXPECT_THROW(shop->GetPanelData<PriceNode>(), ArgumentError);
    EXPECT_EQ(shop->GetPanelData<PriceNode>("title"), data->title);
}

TEST_F(PanelsTest, RowsHaveNodesOfTheirOwn) {
    const auto shop = Open("shop");
    const Ref<ShopPanelData> data = shop->GetPanelData<ShopPanelData>();
    const std::size_t before = shop->Container().UiDataStorage().size();
    const auto tyres = ui->CloneListElement<UiDataStorageNodeCell>(*shop, *data->goods, "tyres");
    const auto doors = ui->CloneListElement<UiDataStorageNodeCell>(*shop, *data->goods, "doors", true);
    // Looks up the row's own copy by the template node. Writing to it must reach neither the other
    // row nor the template.
    tyres->FindNode(data->goodsName)->text.SetValue("Tyres");
    EXPECT_FALSE(doors->FindNode(data->goodsName)->text.Assigned());
    EXPECT_FALSE(data->goodsName->text.Assigned());
    // The copy keeps its reference to the shared currency, so it has a text that nobody wrote to
    // it.
    EXPECT_EQ(tyres->FindNode(data->goodsPrice)->text.Value(), "$");
    EXPECT_EQ(tyres->FindNode(data->goodsPrice)->CustomIdentifier(), "tyres");
    // Each row adds three nodes, the cell and its two components, and two rows make six.
    EXPECT_EQ(shop->Container().UiDataStorage().size(), before + 6);

    ui->RemoveListElement(*shop, *data->goods, *tyres);
    EXPECT_EQ(data->goods->Count(), 1);
    data->goods->RemoveAll();
    // Removing rows has to take their nodes out of the container, too, or it would grow with each
    // row ever shown.
    EXPECT_EQ(shop->Container().UiDataStorage().size(), before);
}

TEST_F(OnePanelTest, AnAnimationOfARowMovesNoOtherRow) {
    // The price names the clock as its animator. When a row is copied, this reference has to lead
    // to the clock of the same row and no longer to the one in the template.
    ShowPanel(R"({"type": "UiDataStorageAsset", "nodes": {
        "list": {"type": "UiDataStorageNodeList", "element": "#row"},
        "row": {"type": "UiDataStorageNodeCell", "components": ["#clock", "#price"]},
        "clock": {"type": "UiDataStorageNodeAnimate"},
        "price": {"type": "PriceNode", "animatorList": ["#clock"]}}})");
    const auto clock = Node<UiDataStorageNodeAnimate>("clock");
    const auto price = Node<PriceNode>("price");
    const auto list = Node<UiDataStorageNodeList>("list");
    const auto tyres = ui->CloneListElement<UiDataStorageNodeCell>(*panel, *list, "tyres");
    const auto doors = ui->CloneListElement<UiDataStorageNodeCell>(*panel, *list, "doors");
    // Ten seconds are long enough for the animation to be still running when the counts are read
    // two frames later.
    tyres->FindNode(clock)->SetAnimationTimeValues(10.0f);
    tyres->FindNode(clock)->SetAnimateState(UiDataStorageNodeAnimate::State::Forward);
    Step(2);
    EXPECT_EQ(tyres->FindNode(price)->AnimatorReferenceCount, 1);
    EXPECT_EQ(doors->FindNode(price)->AnimatorReferenceCount, 0);
    EXPECT_EQ(price->AnimatorReferenceCount, 0);
}

TEST_F(OnePanelTest, NodesThatNeedTheirPanelSayWhenItIsClosed) {
    ShowPanel(R"({"type": "UiDataStorageAsset", "nodes": {
        "effect": {"type": "UiDataStorageNodeParticlePrefab"}, "template": {"type": "UiDataStorageNodePrefabReference"},
        "sprite": {"type": "UiDataStorageNodeImageReference"}, "picture": {"type": "UiDataStorageNodeImageUrl"},
        "tick": {"type": "UiDataStorageNodeToggle"}}})");
    // These references are taken while the panel is open and keep the nodes usable for the calls
    // after it has closed.
    const auto effect = Node<UiDataStorageNodeParticlePrefab>("effect");
    const auto reference = Node<UiDataStorageNodePrefabReference>("template");
    const auto sprite = Node<UiDataStorageNodeImageReference>("sprite");
    const auto picture = Node<UiDataStorageNodeImageUrl>("picture");
    const auto tick = Node<UiDataStorageNodeToggle>("tick");
    ui->Close(*panel);
    Step(2);
    // An effect without a panel does nothing and leaves active unassigned, while the calls below
    // throw because they cannot do their work.
    EXPECT_NO_THROW(effect->Trigger());
    EXPECT_FALSE(effect->active.Assigned());
    EXPECT_THROW(reference->SetReference("car"), InvalidOperation);
    EXPECT_THROW(sprite->SetReference("car"), InvalidOperation);
    EXPECT_THROW(picture->SetUrl("http://localhost/car.png"), InvalidOperation);
    EXPECT_THROW(tick->OnTickedChanged(true), InvalidOperation);
}

TEST_F(OnePanelTest, AHintIsTranslatedBeforeItsOwnNodeIsSetUp) {
    ShowPanel(R"({"type": "UiDataStorageAsset", "nodes": {
        "entry": {"type": "UiDataStorageNodeTextEntryButton", "unsetText": "#hint", "displayText": "#shown"},
        "hint": {"type": "UiDataStorageNodeLocalisationValue", "value": "name"},
        "shown": {"type": "UiDataStorageNodeRawText"}}})");
    // The entry stands before its hint in the container and passes the hint's text on to shown. If
    // it read the hint too early, the bare key or nothing would appear here.
    EXPECT_EQ(Node<UiDataStorageNodeRawText>("shown")->text.Value(), "Your name");
}

TEST_F(PanelsTest, APanelThatCannotOpenLeavesNothingBehind) {
    for (const char* name : {"empty", "broken", "shop"}) {
        // For "shop" the opening succeeds up to this callback, which changes the title and then
        // throws. The panel has to be cleared away even that late.
        const UiManager::Handle load =
            ui->Load<>(name, {[](const std::shared_ptr<UiManager::Panel>& opened) {
                           opened->GetPanelData<PriceNode>("title")->text.SetValue("Half set up");
                           throw InvalidOperation("The caller cannot use it");
                       }});
        Step(4);
        EXPECT_FALSE(ui->FindPanel(name)) << name;
        EXPECT_FALSE(ui->InputBlocked()) << name;
        EXPECT_TRUE(FindComponents<UiPanel>().empty()) << name;
        // The load is over by now, and cancelling it must still be harmless.
        EXPECT_NO_THROW(load->Cancel()) << name;
    }
    // The text written before the failure must not survive in the container: the next opening
    // starts from "Shop" again.
    EXPECT_EQ(Open("shop")->GetPanelData<PriceNode>("title")->text.Value(), "Shop");
}

TEST_F(PanelsTest, DelayedActionsEndWithTheirPanel) {
    std::shared_ptr<PatientPanel> shop;
    ui->Load<PatientPanel>("shop", {[&](std::shared_ptr<PatientPanel> opened) { shop = opened; }});
    Step(4);
    ASSERT_TRUE(shop);
    EXPECT_TRUE(shop->findsReadyNodes);
    std::string done;
    // The five frames that follow are enough for this delay, so "open " proves that actions do run
    // while the panel is open.
    shop->DelayedAction(0.05f, [&] { done += "open "; });
    Step(5);
    shop->DelayedAction(0.05f, [&] { done += "closing "; });
    // The second action is still waiting when the panel closes and has to be dropped. The third,
    // added after closing with no delay at all, must not run either.
    ui->Close(*shop);
    shop->DelayedAction(0.0f, [&] { done += "closed "; });
    Step(5);
    EXPECT_EQ(done, "open ");
}

TEST_F(OnePanelTest, ATemplateShowsTheNodesOfTheOpenPanel) {
    // The label sits two templates deep: the panel uses post, and post uses sign. Its populator
    // still has to find the title of the panel that is open.
    Write("sign.json", R"({"object": {"name": "Sign", "rect": {}, "components": [
        "Label", {"type": "UiRawRichTextPopulator", "data": "panels/gate#title"}]}})");
    Write("post.json", R"({"object": {"name": "Post", "rect": {}, "children": [{"template": "sign"}]}})");
    WritePanel("gate", R"({"type": "UiDataStorageAsset", "nodes": {
                   "title": {"type": "UiDataStorageNodeRawText", "text": "Gate"}}})",
               R"({"template": "post"})");
    Start();
    // The second round catches a template that holds on to the node of the first panel. The title
    // must read "Gate" again at first, and the label must then follow the new node.
    for (const char* title : {"Open", "Open again"}) {
        Show("gate");
        const auto node = Node<UiDataStorageNodeRawText>("title");
        EXPECT_EQ(node->text.Value(), "Gate");
        node->text.SetValue(title);
        Step();
        EXPECT_EQ(Find("Post/Sign").Get<Label>()->Text(), title);
        ui->Close(*panel);
        Step(2);
    }
}

TEST_F(OnePanelTest, NodesOfAClosedPanelAreShownAsAuthored) {
    // No panel is opened for this container. The widgets of the panel "open" refer to its nodes
    // nevertheless.
    Write("panels/closed.json", R"({"type": "UiDataStorageAsset", "nodes": {
        "music": {"type": "UiDataStorageNodeSwitch", "defaultState": true},
        "drawer": {"type": "UiDataStorageNodeResizableLayoutElement", "expanded": true},
        "page": {"type": "UiDataStorageNodeSelectorIndex"}}})");
    WritePanel("open", R"({"type": "UiDataStorageAsset"})", R"(
        {"name": "Switch", "rect": {}, "components": ["Image", "Button",
          {"type": "UiSwitchPopulator", "data": "panels/closed#music"}]},
        {"name": "Drawer", "rect": {}, "components": ["ResizableLayoutElement",
          {"type": "UiResizableLayoutElementPopulator", "data": "panels/closed#drawer"}]},
        {"name": "Pages", "rect": {}, "components": [
          {"type": "UiSelectorPopulatorSlide", "data": "panels/closed#page", "stateList": [["0", "#First"]]}],
         "children": [{"name": "First", "rect": {}}]})");
    Start();
    // The log is put in place after the start and before the panel opens, so it hears the faults
    // of opening and of the frames after it. It is given the previous handler.
    const auto faults = std::make_shared<Harness::FaultsLog>(game->GetLogger().Handler());
    game->GetLogger().SetHandler(faults);
    Show("open");
    Step(5);
    // The index was never assigned and therefore reads as "0", the state that the list connects
    // with First.
    EXPECT_TRUE(Find("Pages/First").IsActive());
    EXPECT_EQ(faults->Take(), Heard());
}

TEST_F(PanelsTest, PanelsRestWhenTheNextSceneCannotStart) {
    ASSERT_TRUE(Open("shop"));
    // The shop's widget asks its manager for the time in each refresh. After the failed change of
    // scene none of these widgets may be found, as they would go on refreshing.
    FindComponent<SceneManager>()->LoadScene("next");
    Step(5);
    EXPECT_TRUE(FindComponents<PricePopulator>().empty());
}
