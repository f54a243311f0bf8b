/*
 * Chooses states by name on selector nodes and checks what the bound widgets make of them: active
 * objects, texts, sliding pages, animator flags, particles and poses. The fixture opens one panel
 * with all the widgets, so a selector such as "weather" drives several of them together. Set
 * chooses a state and runs one frame, while Listen gathers the start and completion messages of a
 * selector in a shared string that Told reads and empties. Listen has to come before the Set whose
 * messages a test wants.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/ParticleSystem.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/states/Selectors.h"
#include "ui/widgets/states/SelectorPopulators.h"

using namespace Corvane;

namespace {

// The selectors name no state, so the widgets keep their authored look until a test calls Set.
// "rainy" has a suffix but no text, which makes the label fall back on its own.
constexpr const char* StateNodes = R"({"type": "UiDataStorageAsset", "nodes": {
    "weather": {"type": "UiDataStorageNodeSelectorGeneric"},
    "sunny": {"type": "UiDataStorageNodeRawText", "text": "Sun", "suffix": "!", "colour": "#FF0000"},
    "rainy": {"type": "UiDataStorageNodeRawText", "suffix": "?"},
    "sunnyKey": {"type": "UiDataStorageNodeText", "text": "loc_sun"},
    "page": {"type": "UiDataStorageNodeSelectorGeneric"},
    "pose": {"type": "UiDataStorageNodeSelectorGeneric"},
    "clock": {"type": "UiDataStorageNodeAnimate"}}})";

// The tests rest on some details here: "Boots" is in no enableList, "Old" and "Beach" share one
// state name, the "Key" label has no entry for "Rain", and "Drops" does not play on its own.
constexpr const char* StateWidgets = R"(
    {"name": "Things", "components": [
      {"type": "UiSelectorPopulatorEnable", "data": "panels/states#weather", "stateList": [
        {"state": "Sun", "enableList": ["#Hat", "#Shoes"]}, {"state": "Rain", "enableList": ["#Coat", "#Shoes"]}]}],
     "children": [{"name": "Hat"}, {"name": "Coat"}, {"name": "Shoes"}, {"name": "Boots"}]},
    {"name": "Text", "rect": {}, "components": [{"type": "Label", "text": "Weather", "colour": "#FFFFFF"},
      {"type": "UiSelectorPopulatorRawRichText", "data": "panels/states#weather", "stateList": [
        {"state": "Sun", "textData": "panels/states#sunny"}, {"state": "Rain", "textData": "panels/states#rainy"}]}]},
    {"name": "Key", "rect": {}, "components": [{"type": "Label", "text": "loc_weather"},
      {"type": "UiSelectorPopulatorText", "data": "panels/states#weather", "stateList": [
        {"state": "Sun", "textData": "panels/states#sunnyKey"}]}]},
    {"name": "Pages", "rect": {}, "components": [
      {"type": "UiSelectorPopulatorSlide", "data": "panels/states#page", "offset": [100, 0, 0], "duration": 0.2,
       "stateList": [{"state": "Beach", "transform": "#Old"}, {"state": "Beach", "transform": "#Beach"},
                     {"state": "Home", "transform": "#Home"}]}],
     "children": [{"name": "Old", "rect": {}}, {"name": "Beach", "rect": {}}, {"name": "Home", "rect": {"at": "Top"}}]},
    {"name": "Flag", "rect": {}, "components": [
      {"type": "ClipPlayer", "playsAtOnce": false},
      {"type": "UiSelectorPopulatorAnimation", "data": "panels/states#pose", "animateSingleClip": "#self",
       "stateList": [{"state": "Up", "animation": "clips#up"}, {"state": "Down", "animation": "clips#down"}]},
      {"type": "UiAnimatePopulatorSingleClip", "data": "panels/states#clock"}]},
    {"name": "Sky", "components": [
      {"type": "Animator", "states": "sky"},
      {"type": "UiSelectorPopulatorBoolAnimator", "data": "panels/states#weather", "stateList": [
        {"state": "Rain", "animatorTriggers": [["wet", true]]}]},
      {"type": "UiParticleSelectorActivatePopulator", "data": "panels/states#weather", "stateList": [
        {"state": "Rain", "activateParticleSystemList": ["#Drops"]},
        {"state": "Snow", "activateParticleSystemList": ["#Flakes"]}]}],
     "children": [
      {"name": "Drops", "components": [{"type": "ParticleSystem", "looping": true, "playOnEnable": false}]},
      {"name": "Flakes", "components": [{"type": "ParticleSystem", "looping": true}]}]})";

// Keys are pairs of time and value: "up" climbs 10 in one second, "down" sinks 10 in two. The
// unequal lengths tell a kept share of the clip from kept seconds.
constexpr const char* Clips = R"({"assets": {
    "up": {"type": "Clip", "tracks": [{"field": "position.y", "between": "Straight", "keys": [[0, 0], [1, 10]]}]},
    "down": {"type": "Clip", "tracks": [{"field": "position.y", "between": "Straight", "keys": [[0, 0], [2, -10]]}]}}})";

constexpr const char* Sky = R"({"type": "AnimatorStates", "parameters": [{"name": "wet", "kind": "Bool"}],
    "layers": [{"states": [{"name": "Rest"}]}]})";

class StateWidgetsTest : public PanelGame {
protected:
    using Selector = UiDataStorageNodeSelectorGeneric;

    void SetUp() override {
        PanelGame::SetUp();
        Write("clips.json", Clips);
        Write("sky.json", Sky);
        WritePanel("states", StateNodes, StateWidgets);
        Start();
        Show("states");
    }
    void Set(const std::string& selector, const std::string& state) {
        Node<Selector>(selector)->SetCurrentStateString(state);
        Step();
    }
    // A plus marks a state that has started and a minus one that is complete, so a single string
    // holds the messages and their order.
    void Listen(const std::string& selector) {
        Node<Selector>(selector)->stateStartedAction.Add(
            [this](const std::string& state) { told += "+" + state + " "; });
        Node<Selector>(selector)->stateCompleteAction.Add(
            [this](const std::string& state) { told += "-" + state + " "; });
    }
    // Reading empties the string, so a check covers just what was told since the last one.
    std::string Told() { return std::exchange(told, ""); }
    // Looks at direct children in their order. A space follows each name, hence the one at the end
    // of the expected texts.
    std::string ActiveThings() {
        std::string names;
        for (const SceneObject* thing : Find("Things").Children())
            names += thing->IsActive() ? thing->Name() + " " : "";
        return names;
    }

    std::string told;
};

}  // namespace

TEST_F(StateWidgetsTest, AStateShowsItsObjects) {
    EXPECT_EQ(ActiveThings(), "Hat Coat Shoes Boots ") << "as authored, until somebody chooses a state";
    Set("weather", "Sun");
    EXPECT_EQ(ActiveThings(), "Hat Shoes Boots ");
    // States joined by a bar hold together, and the objects of both are shown.
    Set("weather", "Rain|Sun");
    EXPECT_EQ(ActiveThings(), "Hat Coat Shoes Boots ");
    // From here on the lists name "Boots" instead of "Shoes". The empty state then turns off
    // "Hat", "Coat" and "Boots", while "Shoes" is in no list any more and stays as it was.
    Find("Things").Get<UiSelectorPopulatorEnable>()->ReplaceAllInstancesOfGameObjectWith(
        Find("Things/Shoes"), Find("Things/Boots"));
    Set("weather", "");
    EXPECT_EQ(ActiveThings(), "Shoes ");
}

TEST_F(StateWidgetsTest, AStateHasItsOwnText) {
    const auto read = [&](const char* label) { return Find(label).Get<Label>()->Text(); };
    const auto green = [&] { return Find("Text").Get<Label>()->GetColour().g; };
    EXPECT_EQ(read("Text"), "Weather");
    Set("weather", "Sun");
    EXPECT_EQ(read("Text"), "Sun!");
    EXPECT_EQ(green(), 0.0f);
    // The star comes with texts from a UiDataStorageNodeText; the raw text above has none.
    EXPECT_EQ(read("Key"), "*loc_sun");
    // Neither the red nor the text of "Sun" may linger: green returns from 0 to 1, and "Key",
    // without an entry for this state, shows its authored text.
    Set("weather", "Rain");
    EXPECT_EQ(read("Text"), "Weather?") << "the node has no text of its own";
    EXPECT_EQ(green(), 1.0f);
    EXPECT_EQ(read("Key"), "loc_weather");
}

TEST_F(StateWidgetsTest, PagesSlide) {
    Listen("page");
    const auto x = [&](const char* page) { return Find(page).GetTransform().LocalPosition().x; };
    Set("page", "Beach");
    EXPECT_FALSE(Find("Pages/Old").IsActive()) << "the last page of a name counts";
    EXPECT_TRUE(Find("Pages/Beach").IsActive());
    // A slide takes 0.2 seconds and a frame 0.02, so the first frame covers a tenth of the way
    // from 100 to 0.
    EXPECT_NEAR(x("Pages/Beach"), 90.0f, 0.1f);
    // "Home" is chosen while "Beach" is still on its way in, so its slide has to wait.
    Set("page", "Home");
    EXPECT_EQ(Told(), "+Beach ");
    Step(10);
    // The first "-Home" is the arrival of "Beach": the selector already stands at "Home" by then,
    // and that name is passed on.
    EXPECT_EQ(Told(), "-Home +Home ") << "the first page arrives before the second one sets out";
    // The new page came in from 100, and the old one leaves on the other side, below 0.
    EXPECT_LT(x("Pages/Beach"), 0.0f);
    EXPECT_TRUE(Find("Pages/Home").IsActive());
    Step(12);
    EXPECT_EQ(Told(), "-Home ");
    EXPECT_FALSE(Find("Pages/Beach").IsActive());
    EXPECT_EQ(x("Pages/Home"), 0.0f);

    // "Home" hangs at the top of its parent, so its resting place has to be worked out anew once
    // the parent has grown. The 20 frames are twice what a slide needs.
    RectOf(Find("Pages").GetTransform()).SetSizeDelta({400.0f, 800.0f});
    for (const char* page : {"Beach", "Home"}) {
        Set("page", page);
        Step(20);
    }
    EXPECT_EQ(AreaOf(Find("Pages/Home")).Top(), AreaOf(Find("Pages")).Top()) << "there is more room now";
}

TEST_F(StateWidgetsTest, AStateOutlastsAHiddenPanel) {
    Listen("weather");
    Set("weather", "Rain");
    ui->SetActive(*panel, false);
    Step();
    ui->SetActive(*panel, true);
    Step(2);
    EXPECT_TRUE(Find("Sky").Get<Animator>()->GetBool("wet"));
    // "Drops" has playOnEnable off, so the populator must have started it again after the panel
    // came back. "Flakes" belongs to "Snow" and has to stay still.
    EXPECT_TRUE(Find("Sky/Drops").Get<ParticleSystem>()->IsPlaying());
    EXPECT_FALSE(Find("Sky/Flakes").Get<ParticleSystem>()->IsPlaying());
    EXPECT_EQ(Told(), "+Rain ") << "it is no new state";
}

TEST_F(StateWidgetsTest, AStateIsPosedAtTheTimeOfANode) {
    using State = UiDataStorageNodeAnimate::State;
    const auto clock = Node<UiDataStorageNodeAnimate>("clock");
    const auto height = [&] { return Find("Flag").GetTransform().LocalPosition().y; };
    Listen("pose");
    Set("pose", "Up");
    // The node takes its length from the clip of the chosen state, here the one second of "up".
    EXPECT_EQ(clock->AnimationLength(), 1.0f);
    clock->SetAnimateState(State::Forward);
    EXPECT_EQ(Told(), "+Up -Up ");
    // 25 frames of 0.02 seconds are half of the clip, and half of the climb to 10 is 5.
    Step(25);
    EXPECT_NEAR(height(), 5.0f, 0.3f);
    Set("pose", "Down");
    EXPECT_EQ(clock->AnimationLength(), 2.0f);
    // The share of the clip is kept, not the seconds: halfway through "down" is -5, while half a
    // second into it would be -2.5.
    EXPECT_NEAR(height(), -5.0f, 0.3f) << "at the same time of the other clip";
    Step(100);
    EXPECT_EQ(clock->AnimateState(), State::End);
    EXPECT_EQ(height(), -10.0f);
    EXPECT_EQ(Told(), "+Down -Down ");
    // The clock has ended, so an object moved by hand must not be pulled back to its pose. A new
    // state is posed once more, at the end where the clock stands: 10 for "up".
    Find("Flag").GetTransform().SetLocalPosition(Vector3(0.0f));
    Step(3);
    EXPECT_EQ(height(), 0.0f) << "a pose that rests is left alone";
    Set("pose", "Up");
    EXPECT_EQ(height(), 10.0f) << "a new one is not";
}
