/*
 * Opens one panel with buttons, a switch, a slider, a tick box and text entries, and checks that
 * player input and changes made by code agree. The panel exists twice: as data nodes, and as
 * widgets whose populators name their node after the "#". Tests act on a widget by its path, then
 * read the node, or change the node and read the widget. Steps between input events matter,
 * because holding, swiping and sliding depend on time.
 */
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScreenKeyboard.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/controls/ControlNodes.h"
#include "ui/model/controls/TextButtons.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"

using namespace Corvane;

namespace {

// The keys are the names that the widgets and Node use. The two text entry buttons share the
// "hint" node as the text to show while nothing has been entered, and each writes to a raw text
// node of its own.
constexpr const char* ControlNodes = R"({"type": "UiDataStorageAsset", "nodes": {
    "buy": {"type": "UiDataStorageNodeButton", "disabledColour": "#808080"},
    "lever": {"type": "UiDataStorageNodeDraggableButton"},
    "back": {"type": "UiDataStorageNodeButton", "backButtonMode": "BackOnly"},
    "music": {"type": "UiDataStorageNodeSwitch", "defaultState": true},
    "volume": {"type": "UiDataStorageNodeSlider", "maximumValue": 10},
    "tick": {"type": "UiDataStorageNodeToggle"},
    "field": {"type": "UiDataStorageNodeInput"},
    "hint": {"type": "UiDataStorageNodeLocalisationValue", "value": "loc_name"},
    "name": {"type": "UiDataStorageNodeTextEntryButton", "unsetText": "#hint", "displayText": "#nameText"},
    "nameText": {"type": "UiDataStorageNodeRawText"},
    "mail": {"type": "UiDataStorageNodeTextEntryButton", "unsetText": "#hint", "displayText": "#mailText"},
    "mailText": {"type": "UiDataStorageNodeRawText"}}})";

// Widgets stand in rows and columns 100 units apart, with gaps between them, so a tap on one
// middle reaches one widget. Buy alone has the hold, swipe and second finger settings, which is
// why those tests use it. Name alone is multiline and limited to six characters. The Alert image
// on Mail takes no pointers, since it would otherwise lie in the way of taps meant for the button.
constexpr const char* ControlWidgets = R"(
    {"name": "Buy", "rect": {"at": "TopLeft", "position": [10, -10], "size": 80}, "components": [
      {"type": "Image", "colour": "#00FF00"}, "Button",
      {"type": "UiButtonPopulator", "data": "panels/controls#buy", "allowImageChanges": true,
       "holdDownDuration": 1, "preventAccidentalSwipeTouch": true, "multiTouchCancelsButtonInteraction": true}]},
    {"name": "Lever", "rect": {"at": "TopLeft", "position": [110, -10], "size": 80}, "components": [
      "Image", "Button", {"type": "UiButtonDraggablePopulator", "data": "panels/controls#lever"}]},
    {"name": "Back", "rect": {"at": "TopLeft", "position": [210, -10], "size": 80}, "components": [
      "Image", "Button", {"type": "UiButtonPopulator", "data": "panels/controls#back"}]},
    {"name": "Music", "rect": {"at": "TopLeft", "position": [10, -110], "size": [80, 40]}, "components": [
      "Image", "Button",
      {"type": "UiSwitchPopulator", "data": "panels/controls#music", "slider": "#Knob", "sliderOffset": [1, 0]}],
     "children": [{"name": "Knob", "rect": {"at": "Left", "size": 40}}]},
    {"name": "Volume", "rect": {"at": "TopLeft", "position": [110, -110], "size": [100, 40]}, "components": [
      "Image", "Slider", {"type": "UiSliderPopulator", "data": "panels/controls#volume"}]},
    {"name": "Tick", "rect": {"at": "TopLeft", "position": [10, -210], "size": 80}, "components": [
      "Image", "Toggle",
      {"type": "UiTogglePopulator", "data": "panels/controls#tick", "toggleOnGameObject": "#Mark"}],
     "children": [{"name": "Mark"}]},
    {"name": "Field", "rect": {"at": "TopLeft", "position": [110, -210], "size": 80}, "components": [
      "Image", {"type": "InputField", "text": "Authored"},
      {"type": "UiInputPopulator", "data": "panels/controls#field"}]},
    {"name": "Name", "rect": {"at": "TopLeft", "position": [10, -310], "size": 80}, "components": [
      "Image", "Button",
      {"type": "UiTextEntryButtonPopulator", "data": "panels/controls#name", "characterLimit": 6,
       "multiline": true}]},
    {"name": "Mail", "rect": {"at": "TopLeft", "position": [110, -310], "size": 80}, "components": [
      "Image", "Button",
      {"type": "UiEmailEntryButtonPopulator", "data": "panels/controls#mail", "alertImage": "#Alert:Image"}],
     "children": [{"name": "Alert", "rect": {}, "components": [{"type": "Image", "takesPointers": false}]}]})";

class ControlWidgetsTest : public PanelGame {
protected:
    void SetUp() override {
        PanelGame::SetUp();
        // The panel and keyboard files must be written before the game starts and shows the panel.
        WritePanel("controls", ControlNodes, ControlWidgets);
        // The keyboard has a canvas of its own with order 100, to lie above the panel, and its
        // field fills that canvas.
        Write("device/keyboard.json", R"({"object": {"name": "Keyboard", "rect": {"at": "Fill"},
            "components": [{"type": "Canvas", "order": 100}, "CanvasRaycaster"],
            "children": [{"name": "Field", "rect": {"at": "Fill"}, "components": ["Image", "InputField"]}]}})");
        Start();
        Show("controls");
    }

    void Press(const std::string& path) { input().Press(PlaceOf(path)); }
    // The path may name another widget than the one pressed, which is how tests lift the finger
    // outside a button.
    void Release(const std::string& path) { input().Release(PlaceOf(path)); }
    Input& input() { return game->GetInput(); }

    // Writes down everything that a button node reports.
    void Listen(UiDataStorageNodeButton& node) {
        // Each word ends with a space, so the string shows both which reports came and in what
        // order.
        node.pressedDownAction.Add([this] { told += "down "; });
        node.pressedUpAction.Add([this] { told += "up "; });
        node.pressedAction.Add([this] { told += "pressed "; });
        node.heldAction.Add([this] { told += "held "; });
    }
    // Empties the record, so each check sees what has happened since the one before.
    std::string Told() { return std::exchange(told, ""); }

    std::string told;
};

}  // namespace

TEST_F(ControlWidgetsTest, AButtonReportsEachPressInOrder) {
    Listen(*Node<UiDataStorageNodeButton>("buy"));
    Tap("Buy");
    EXPECT_EQ(Told(), "down up pressed ");

    Press("Buy");
    // Seventy frames are longer than the holdDownDuration of 1, while the ten frames used further
    // down are not.
    Step(70);
    EXPECT_EQ(Told(), "down held ");
    Release("Buy");
    Step(2);
    EXPECT_EQ(Told(), "up ") << "a held button is not pressed as well";

    Press("Buy");
    Step(10);
    // Lifting over another widget ends the press without a click. The long wait afterwards shows
    // that no "held " follows late.
    Release("Lever");
    Step(70);
    EXPECT_EQ(Told(), "down up ");

    // A quick movement across the button is not a click, a slow one is.
    for (const int frames : {3, 20}) {
        input().Press(PlaceOf("Buy"));
        Step();
        // Nine units each way stay inside the button, which is 80 wide, so speed alone decides
        // between the two cases. The 15 below merely separates 3 from 20 and is not the limit
        // itself.
        input().Move(PlaceOf("Buy") + Vector2(9.0f, 9.0f));
        Step(frames);
        input().Release(PlaceOf("Buy") + Vector2(9.0f, 9.0f));
        Step(2);
        EXPECT_EQ(Told(), frames < 15 ? "down up " : "down up pressed ");
    }

    Press("Buy");
    Step(2);
    Find("Buy").SetActive(false);
    // The finger is lifted while the button is inactive, so the button cannot learn of it from a
    // release.
    Release("Lever");
    Step(2);
    Find("Buy").SetActive(true);
    // Long enough for a hold, so a press that had survived would show itself as "held ".
    Step(70);
    EXPECT_EQ(Told(), "down ") << "nothing is left of a press that its menu has ended";

    // Switches through the node, as a program would, and gives the widget two frames to follow.
    const auto enable = [&](bool enabled) {
        Node<UiDataStorageNodeButton>("buy")->pressEnabled.SetValue(enabled);
        Step(2);
    };
    Press("Buy");
    Step(2);
    enable(false);
    Release("Buy");
    Step(2);
    enable(true);
    Step(70);
    EXPECT_EQ(Told(), "down ") << "the finger has left while it was switched off";

    Press("Buy");
    Step(2);
    // The second finger lands on a different widget and still cancels. The wait rules out "held ",
    // and the release after it must bring neither "up " nor "pressed ".
    input().Press(PlaceOf("Lever"), 1);
    Step(70);
    Release("Buy");
    Step(2);
    EXPECT_EQ(Told(), "down ") << "a second finger cancels the press";
}

TEST_F(ControlWidgetsTest, AButtonShowsWhetherItIsEnabled) {
    const auto green = [&] { return Find("Buy").Get<Image>()->GetColour().g; };
    EXPECT_EQ(green(), 1.0f);
    Node<UiDataStorageNodeButton>("buy")->pressEnabled.SetValue(false);
    Step();
    // The disabled colour has 0x80 for green, which is 128 of 255 or about 0.502, hence the
    // tolerance.
    EXPECT_NEAR(green(), 0.5f, 0.01f);
    Listen(*Node<UiDataStorageNodeButton>("buy"));
    Tap("Buy");
    Node<UiDataStorageNodeButton>("buy")->pressEnabled.SetValue(true);
    // Gives a tap made while disabled the chance to appear late, which it must not do.
    Step(2);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(green(), 1.0f);
}

TEST_F(ControlWidgetsTest, TheBackKeyPressesWhatCanBeReached) {
    Listen(*Node<UiDataStorageNodeButton>("back"));
    // The node's mode is BackOnly, so a tap on the widget reports nothing.
    Tap("Back");
    EXPECT_EQ(Told(), "");
    const auto strike = [&] {
        input().Strike(Key::Escape);
        Step(2);
        return Told();
    };
    EXPECT_EQ(strike(), "down up pressed ");
    // Lever is moved onto Back and, with an index beyond the nine widgets, comes last among them
    // and so lies on top. The key must then do nothing, just as a finger could not reach the
    // button.
    RectOf(Find("Lever").GetTransform()).SetPosition(Find("Back").GetTransform().Position());
    Find("Lever").SetSiblingIndex(20);
    Step();
    EXPECT_EQ(strike(), "") << "another button covers it";
}

TEST_F(ControlWidgetsTest, AButtonMayCloseItsPanelBeforeItsClickIsTold) {
    for (const char* name : {"buy", "back"}) {
        const auto button = Node<UiDataStorageNodeButton>(name);
        Listen(*button);
        // Closes the panel in the middle of the release. In an ordinary click "pressed " follows
        // "up ", and here it must not come any more.
        button->pressedUpAction.Add([&] { ui->Close(*panel); });
        Tap("Buy");
        input().Strike(Key::Escape);
        Step(3);
        EXPECT_EQ(Told(), "down up ") << name;
        // The panel has been closed by its own button, so the next turn needs it open again.
        Show("controls");
    }
}

TEST_F(ControlWidgetsTest, ADraggedButtonReportsItsWay) {
    const auto lever = Node<UiDataStorageNodeDraggableButton>("lever");
    std::vector<float> way;
    lever->dragAction.Add([&](const PointerData& pointer) { way.push_back(pointer.position.x); });
    const float start = PlaceOf("Lever").x, height = PlaceOf("Lever").y;
    Press("Lever");
    for (float x : {30.0f, 60.0f}) {
        // A step before each movement lets the press, and then the first movement, be seen at its
        // own place.
        Step();
        input().Move({start + x, height});
    }
    Step(2);
    ASSERT_FALSE(way.empty());
    EXPECT_EQ(way.back(), start + 60.0f);
    const std::size_t before = way.size();
    // Disabled while the finger is still down: the running drag must stop reporting, not just
    // refuse a new one.
    lever->pressEnabled.SetValue(false);
    Step();
    input().Move({start, height});
    Step(2);
    EXPECT_EQ(way.size(), before);
}

TEST_F(ControlWidgetsTest, SwitchesSlidersAndTicksFollowPlayerAndCode) {
    const auto music = Node<UiDataStorageNodeSwitch>("music");
    const auto knob = [&] { return RectOf(Find("Music/Knob").GetTransform()).AnchoredPosition().x; };
    Step(20);
    // The switch is 80 wide and the knob 40, so the knob has 40 units to travel. It rests at 40
    // when on, which is the default state, and at 0 when off.
    EXPECT_NEAR(knob(), 40.0f, 0.1f);
    Tap("Music");
    EXPECT_FALSE(music->state.Value());
    // Just after the tap the knob is still more than halfway from its goal, so it moves gradually
    // while the state has already changed.
    EXPECT_GT(knob(), 20.0f) << "it slides";
    Step(20);
    EXPECT_NEAR(knob(), 0.0f, 0.1f);

    const auto volume = Node<UiDataStorageNodeSlider>("volume");
    float heard = 0.0f;
    volume->valueChangedAction.Add([&](float value) { heard = value; });
    volume->value.SetValue(7.0f);
    Step();
    EXPECT_EQ(Find("Volume").Get<Slider>()->Value(), 7.0f);
    Tap("Volume");
    // The middle of a slider that ends at 10 gives 5. The tolerance allows for the exact place of
    // the tap.
    EXPECT_NEAR(heard, 5.0f, 0.1f);
    EXPECT_EQ(volume->value.Value(), heard);

    const auto tick = Node<UiDataStorageNodeToggle>("tick");
    std::string ticks;
    tick->tickedAction.Add([&](bool on) { ticks += on ? "on " : "off "; });
    EXPECT_FALSE(Find("Tick/Mark").IsActive());
    Tap("Tick");
    EXPECT_TRUE(Find("Tick/Mark").IsActive());
    // A change made by code is reported to the listener like one made by the player, which gives
    // the "off " below.
    tick->ticked.SetValue(false);
    Step();
    EXPECT_FALSE(Find("Tick").Get<Toggle>()->IsOn());
    EXPECT_EQ(ticks, "on off ");
}

TEST_F(ControlWidgetsTest, AFieldKeepsWhatThePlayerTyped) {
    const auto node = Node<UiDataStorageNodeInput>("field");
    InputField& field = *Find("Field").Get<InputField>();
    EXPECT_TRUE(field.IsEdited()) << "a field that appears takes the keyboard";
    // The node brings no value of its own, so the text written in the widget stays until code sets
    // one.
    EXPECT_EQ(field.Text(), "Authored");
    node->stringValue.SetValue("Code");
    // Checked without a step, because the field must take over the node's value at once.
    EXPECT_EQ(field.Text(), "Code");
    std::string entered;
    // Added after the value was set by code, so entered can be filled only by what the player
    // types.
    node->StringValueHasChanged.Add([&](const std::string& text) { entered = text; });
    Tap("Field");
    input().Type("!");
    Step();
    input().Strike(Key::Enter);
    Step(2);
    EXPECT_EQ(entered, "Code!");
    Find("Field").SetActive(false);
    Find("Field").SetActive(true);
    Step();
    EXPECT_EQ(field.Text(), "Code!");
    EXPECT_TRUE(field.IsEdited()) << "once more";
    // The listener refers to the local variable entered, which is gone before the game ends, and
    // ending the edit could still report a text.
    node->StringValueHasChanged.Clear();  // it is edited until the game ends
}

TEST_F(ControlWidgetsTest, ATextIsEnteredWithTheKeyboard) {
    const auto shown = Node<UiDataStorageNodeRawText>("nameText");
    // Nothing has been entered, so the hint is shown. The star marks a localisation key for which
    // no text was found.
    EXPECT_EQ(shown->text.Value(), "*loc_name");
    // Opens the keyboard, types and ends with the given key: Enter keeps the text and Escape drops
    // it. The steps at the end give the keyboard time to close.
    const auto enter = [&](const char* button, const char* text, Key end) {
        Tap(button);
        EXPECT_TRUE(ScreenKeyboard::IsAnyVisible());
        input().Type(text);
        Step();
        input().Strike(end);
        Step(3);
        EXPECT_FALSE(ScreenKeyboard::IsAnyVisible());
    };
    enter("Name", "Rosi & Sons", Key::Enter);
    // The letters, the space and the "&" make six, and the rest is cut off.
    EXPECT_EQ(shown->text.Value(), "Rosi &") << "six characters";
    Listen(*Node<UiDataStorageNodeButton>("back"));
    enter("Name", "", Key::Escape);
    EXPECT_EQ(shown->text.Value(), "Rosi &");
    // The listener is on the button that answers Escape, so this shows that one key stroke is not
    // used twice.
    EXPECT_EQ(Told(), "") << "the key has closed the keyboard, and no more";
    Tap("Name");
    // The keyboard opens with the stored "Rosi &", so six strokes leave it empty.
    for (int count = 0; count < 6; ++count) {
        input().Strike(Key::Backspace);
        Step(2);
    }
    input().Type("A");
    Step();
    // Shift must stay down while Enter is struck, so it is sent as separate down and up events.
    // Together they insert a line break in this multiline field, while Enter alone finishes the
    // entry.
    input().Happen({.kind = InputEvent::Kind::KeyDown, .key = Key::Shift});
    input().Strike(Key::Enter);
    Step(2);
    input().Happen({.kind = InputEvent::Kind::KeyUp, .key = Key::Shift});
    input().Type("B");
    Step();
    input().Strike(Key::Enter);
    Step(3);
    EXPECT_EQ(shown->text.Value(), "A\nB");

    const auto mail = Node<UiDataStorageNodeRawText>("mailText");
    const Image& alert = *Find("Mail/Alert").Get<Image>();
    EXPECT_FALSE(alert.IsTurnedOn());
    enter("Mail", "rosi@", Key::Enter);
    // An incomplete address is still stored; the alert image is what tells the player about it.
    EXPECT_EQ(mail->text.Value(), "rosi@");
    EXPECT_TRUE(alert.IsTurnedOn());
    // The stored text is still in the keyboard, so these letters are added to it and complete the
    // address.
    enter("Mail", "yard.org", Key::Enter);
    EXPECT_EQ(mail->text.Value(), "rosi@yard.org");
    EXPECT_FALSE(alert.IsTurnedOn());
}
