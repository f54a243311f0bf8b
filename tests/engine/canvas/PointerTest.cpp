/*
 * Sends presses, drags, wheel turns and typed text through the input of the game and checks which
 * control reacts. Input is queued and takes effect in a Step; the event system then finds the
 * topmost object below the pointer and tells its handlers. Buttons made by PutButton write their
 * names into a shared record, which Told returns and empties, so each check sees just the clicks
 * since the last one. Lists, sliders, toggles, input fields and the screen keyboard are driven in
 * the same way.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/canvas/layout/LayoutElement.h"
#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScreenKeyboard.h"
#include "engine/controls/ScrollView.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "engine/drawing/Camera.h"
#include "tests/engine/canvas/CanvasGame.h"

using namespace Engine;

namespace {

class PointerTest : public CanvasGame {
protected:
    Button& PutButton(const std::string& name, const Rect& rect, SceneObject* parent = nullptr) {
        Button& button = PutImage(name, rect, parent).Add<Button>();
        // The name is copied into the handler, which outlives this call. The handler is the first
        // of its button, ahead of any that a test adds.
        button.Clicked().Add([this, name] { told += name + " "; });
        return button;
    }
    // A list of 200 x 300 with content of twice the height, scrolled to its beginning.
    std::pair<ScrollView*, SceneObject*> PutList() {
        SceneObject& list = PutImage("List", {0, 0, 200, 300});
        list.Add<RectMask>();
        auto& scroll = list.Add<ScrollView>();
        // The content starts 300 below the list, so the upper edges of both are at 300. That is
        // the beginning, where the normalised position is 1; it falls to 0 at the end.
        SceneObject& content = Put("Content", {0, -300, 200, 600}, &list);
        scroll.SetContent(static_cast<RectTransform*>(&content.GetTransform()));
        return {&scroll, &content};
    }
    // Leaves the record empty. A check that skipped this call would pass its clicks on to the next
    // one.
    std::string Told() { return std::exchange(told, ""); }

    // Names of the clicked buttons in order, each followed by a space.
    std::string told;
};

// Records its events.
class Listener : public Component,
                 public PointerEnterHandler,
                 public PointerExitHandler,
                 public PointerDownHandler,
                 public PointerUpHandler,
                 public PointerClickHandler {
public:
    // Event names in the order of their arrival. A single string checks order and number at once.
    std::string heard;
    void OnPointerEnter(PointerData&) override { heard += "enter "; }
    void OnPointerExit(PointerData&) override { heard += "exit "; }
    void OnPointerDown(PointerData&) override { heard += "down "; }
    void OnPointerUp(PointerData&) override { heard += "up "; }
    void OnPointerClick(PointerData&) override { heard += "click "; }

private:
    FIELDS(Component)
};

// Prevents its list from scrolling while it is pressed.
class StillList : public Component, public PointerDownHandler, public PointerUpHandler {
public:
    // Has to be set before the first press, as the handlers use it without a check.
    ScrollView* scroll = nullptr;
    // Where the pointer was when it was released.
    Vector2 lifted{0.0f};
    // The press comes before any drag, so the list is already off when the pointer starts to move.
    void OnPointerDown(PointerData&) override { scroll->Turn(false); }
    void OnPointerUp(PointerData& pointer) override {
        lifted = pointer.position;
        scroll->Turn(true);
    }

private:
    FIELDS(Component)
};

}  // namespace

TEST_F(PointerTest, APressClicksWhereItIsReleased) {
    PutButton("Buy", {100, 100, 100, 50});
    Tap({150, 120});
    EXPECT_EQ(Told(), "Buy ");
    // Released outside the button, so there is no click.
    Drag({150, 120}, {300, 300});
    EXPECT_EQ(Told(), "");
    // A small movement that ends inside the button still counts as a click.
    Drag({150, 120}, {152, 122}, 1);
    EXPECT_EQ(Told(), "Buy ");
}

TEST_F(PointerTest, ATouchIsToldInOrder) {
    // The class is registered before a component of it is added.
    game.GetClasses().Add<Listener>("Test.Listener");
    const Listener& listener = PutImage("Ear", {0, 0, 100, 100}).Add<Listener>();
    Tap({50, 50});
    // The click follows the release, and the exit comes last because a finger that is lifted is no
    // longer over anything.
    EXPECT_EQ(listener.heard, "enter down up click exit ");
}

TEST_F(PointerTest, APressThatLeavesIsLeftBeforeItEnds) {
    game.GetClasses().Add<Listener>("Test.Listener");
    const Listener& listener = PutImage("Ear", {0, 0, 100, 100}).Add<Listener>();
    game.GetInput().Press({50, 50});
    Step();
    // The pointer jumps out of the object within the frame of its release. The exit must still
    // come before the end of the press, and no click may follow.
    game.GetInput().Release({300, 300});
    Step();
    EXPECT_EQ(listener.heard, "enter down exit up ");
    EXPECT_FALSE(events->IsPointerOverObject());

    // Press and release arrive together but are spread over two Steps, so that neither gets lost.
    game.GetInput().Press({50, 50});
    game.GetInput().Release({50, 50});
    Step();
    Step();
    EXPECT_TRUE(events->IsPointerOverObject());  // still true in the frame of the release
    Step();
    EXPECT_FALSE(events->IsPointerOverObject());
}

TEST_F(PointerTest, AFaultyHandlerStopsNobody) {
    // The recording handler of PutButton runs first, so the name is noted before the error is
    // thrown. The error must not leave the Step or keep the second button from working.
    PutButton("Broken", {0, 0, 100, 100}).Clicked().Add([]() -> void { throw Error("out of order"); });
    PutButton("Next", {100, 0, 100, 100});
    Tap({50, 50});
    Tap({150, 50});
    EXPECT_EQ(Told(), "Broken Next ");
}

TEST_F(PointerTest, WhoLooksAwayLetsGo) {
    PutButton("Buy", {0, 0, 100, 100});
    game.GetInput().Press({50, 50});
    Step();
    // Ends the press without a click, as when the game loses the focus.
    game.GetInput().LetGo();
    Step();
    EXPECT_EQ(Told(), "");
    EXPECT_FALSE(game.GetInput().IsPressed());
    // A release without a press that belongs to it has no effect.
    game.GetInput().Release({50, 50});
    Step();
    EXPECT_EQ(Told(), "");
}

TEST_F(PointerTest, TheScreenLiesOverTheWorld) {
    auto& camera = CreateObject("Camera").Add<Camera>();
    PutButton("Screen", {200, 350, 100, 100});
    SceneObject& sign = CreateRectObject("Sign");
    sign.GetTransform().SetPosition(camera.GetTransform().Position() +
                                    camera.GetTransform().Forward() * 10.0f);
    sign.GetTransform().SetLocalScale(Vector3(0.1f));
    // Switched off while the canvas is put together, so that it starts with its mode and camera
    // already set.
    sign.SetActive(false);
    auto& board = sign.Add<Canvas>();
    board.SetMode(CanvasMode::World);
    board.SetCamera(&camera);
    sign.Add<CanvasRaycaster>();
    sign.SetActive(true);
    PutButton("World", {-50, -50, 200, 200}, &sign);
    // Both buttons lie below this point. The one on the screen wins although the one in the world
    // was made later.
    Tap({250, 400});
    EXPECT_EQ(Told(), "Screen ");
    // The screen button ends at y = 450, so this press goes through to the world.
    Tap({250, 500});
    EXPECT_EQ(Told(), "World ");
}

TEST_F(PointerTest, OnlyWhatIsOnTopAndAllowedIsPressed) {
    PutButton("Below", {0, 0, 200, 200});
    SceneObject& curtain = PutImage("Curtain", {0, 0, 200, 200});
    PutButton("Above", {0, 0, 100, 100}, &curtain);
    Tap({50, 50});
    EXPECT_EQ(Told(), "Above ");
    Tap({150, 150});
    EXPECT_EQ(Told(), "");  // the curtain blocks it
    // Asks who would react, not who is hit: the curtain is hit at (150, 150), but has no handler
    // for a press.
    EXPECT_EQ(events->WhoTakesPress({50, 50})->Name(), "Above");
    EXPECT_EQ(events->WhoTakesPress({150, 150}), nullptr);

    auto& group = curtain.Add<CanvasGroup>();
    // The group can no longer be used but still blocks, so the press reaches nobody.
    group.SetInteractable(false);
    Tap({50, 50});
    EXPECT_EQ(Told(), "");
    // Now the curtain and the button on it are passed over, and the press reaches what lies below.
    group.SetBlocksPointers(false);
    Tap({50, 50});
    EXPECT_EQ(Told(), "Below ");
    // Without its raycaster the canvas is not searched at all.
    canvas->Get<CanvasRaycaster>()->Turn(false);
    Tap({50, 50});
    EXPECT_EQ(Told(), "");
}

TEST_F(PointerTest, WhatAMaskHidesIsNotPressed) {
    SceneObject& window = PutImage("Window", {0, 0, 100, 100});
    PutButton("Row", {0, 0, 100, 300}, &window);
    // Each pass ends with its mask turned off, so the second one tests the form mask alone.
    for (const bool isForm : {false, true}) {
        SCOPED_TRACE(isForm);
        // The cast gives both branches the same type, which the conditional needs.
        Component& mask = isForm ? static_cast<Component&>(window.Add<FormMask>()) : window.Add<RectMask>();
        Tap({50, 50});
        EXPECT_EQ(Told(), "Row ");
        // Within the row, which is 300 high, but above the window of 100.
        Tap({50, 200});
        EXPECT_EQ(Told(), "");
        mask.Turn(false);
        Tap({50, 200});
        EXPECT_EQ(Told(), "Row ");
    }
}

TEST_F(PointerTest, AnOrderOfItsOwnPutsACanvasOnTop) {
    SceneObject& dialog = Put("Dialog", {0, 0, 500, 800});
    auto& upper = dialog.Add<Canvas>();
    dialog.Add<CanvasRaycaster>();
    PutButton("Dialog", {0, 0, 100, 100}, &dialog);
    PutButton("Later", {0, 0, 100, 100});
    Tap({50, 50});
    // Among siblings the later one is on top, and the dialog was made first.
    EXPECT_EQ(Told(), "Later ");
    // The order has an effect once the canvas has one of its own; until then it follows the
    // hierarchy.
    upper.SetOwnOrder(true);
    upper.SetOrder(5);
    Tap({50, 50});
    EXPECT_EQ(Told(), "Dialog ");
}

TEST_F(PointerTest, AScrolledListIsNotClicked) {
    const auto [scroll, content] = PutList();
    PutButton("Row", {0, 0, 200, 600}, content);
    EXPECT_FLOAT_EQ(scroll->NormalisedPosition().y, 1.0f);
    // The row is below the pointer at both ends, but a drag that scrolls the list takes the click
    // away from it.
    Drag({100, 50}, {100, 200});
    EXPECT_EQ(Told(), "");
    // The content can move by 600 - 300 = 300, and 150 of that is one half. The tolerance leaves
    // room for the start of the drag and for the coasting.
    EXPECT_NEAR(scroll->NormalisedPosition().y, 0.5f, 0.15f);
    // Time enough to coast to a halt. The velocity has to be exactly zero then, not just small.
    Run(3.0);
    EXPECT_GT(scroll->NormalisedPosition().y, -0.01f);
    EXPECT_EQ(scroll->Velocity(), Vector2(0.0f));
    Tap({100, 100});
    EXPECT_EQ(Told(), "Row ");
    Tap({100, 400});  // the row extends to this point, but is clipped by the mask
    EXPECT_EQ(Told(), "");

    // Where the desktop enlarges everything, a finger may stray over more pixels.
    Drag({100, 50}, {115, 50});
    EXPECT_EQ(Told(), "");
    // The distance that makes a drag grows with the scale: 15 pixels are too far for a click at 1
    // and still allowed at 2.
    game.GetScreen().SetScale(2.0f);
    Drag({100, 50}, {115, 50});
    EXPECT_EQ(Told(), "Row ");

    // The pointer is first placed over the list, so that the wheel has a target.
    game.GetInput().Happen({InputEvent::Kind::PointerMoved, {100, 100}});
    game.GetInput().Happen({InputEvent::Kind::Wheel, {0, 100}});
    Step();
    // Reaches the beginning and stops exactly there.
    EXPECT_FLOAT_EQ(scroll->NormalisedPosition().y, 1.0f);
}

TEST_F(PointerTest, ControlsKeepTheirValues) {
    auto& slider = PutImage("Slider", {100, 0, 200, 40}).Add<Slider>();
    slider.SetRange(0.0f, 10.0f);
    Tap({150, 20});
    // The slider runs from x = 100 to 300, so 150 is a quarter of the way: 2.5 out of 10.
    EXPECT_NEAR(slider.Value(), 2.5f, 0.01f);
    // Far past the right end, the value stays at its upper limit.
    Drag({150, 20}, {900, 20});
    EXPECT_EQ(slider.Value(), 10.0f);

    auto& toggle = PutImage("Toggle", {100, 100, 50, 50}).Add<Toggle>();
    int changes = 0;
    toggle.Changed.Add([&](bool) { ++changes; });
    Tap({120, 120});
    EXPECT_TRUE(toggle.IsOn());
    // Blocks the tap, so the value stays and no second change is reported.
    toggle.SetInteractable(false);
    Tap({120, 120});
    EXPECT_TRUE(toggle.IsOn());
    EXPECT_EQ(changes, 1);
}

// A mouse often moves slightly during the release of its button.
TEST_F(PointerTest, AMouseMayMoveOnWithinTheFrameOfItsRelease) {
    PutButton("Buy", {0, 0, 100, 100});
    Input& input = game.GetInput();
    input.Press({50, 50});
    Step();
    input.Release({50, 50});
    // Comes after the release but before the Step that handles it. The click must survive this,
    // and the movement must not leave a touch behind.
    input.Happen({InputEvent::Kind::PointerMoved, {51, 50}});
    Step();
    EXPECT_EQ(Told(), "Buy ");
    Step();
    EXPECT_TRUE(input.Touches().empty());
}

TEST_F(PointerTest, AHeldButtonMayStopItsListFromScrolling) {
    const auto [scroll, content] = PutList();
    PutButton("Row", {0, 0, 200, 600}, content);
    game.GetClasses().Add<StillList>("Test.StillList");
    // The button and this component share one object, so both are told about the press.
    auto& holder = content->Children().front()->Add<StillList>();
    holder.scroll = scroll;
    Drag({100, 50}, {100, 200});
    // The list stood still, so the row is still below the pointer at the end and the drag becomes
    // a click.
    EXPECT_EQ(Told(), "Row ");
    EXPECT_EQ(holder.lifted, Vector2(100, 200));
    EXPECT_FLOAT_EQ(scroll->NormalisedPosition().y, 1.0f);
}

TEST_F(PointerTest, ASecondFingerDoesNotPullTheList) {
    const auto [scroll, content] = PutList();
    PutImage("Row", {0, 0, 200, 600}, content);
    Input& input = game.GetInput();
    input.Press({100, 50});
    Step();
    input.Move({100, 100});
    Step();
    // Taken when the drag is already under way, so the distance needed to start one no longer
    // plays a part.
    const float first = content->GetTransform().Position().y;
    // The second finger moves down by 100 while the first one rests. The list must follow neither
    // it nor a mean of both.
    input.Press({100, 250}, 1);
    Step();
    input.Move({100, 200}, 1);
    Step();
    input.Move({100, 150}, 1);
    Step();
    EXPECT_FLOAT_EQ(content->GetTransform().Position().y, first);
    input.Release({100, 150}, 1);
    Step();
    // The first finger goes on from 100 to 110, and the content follows by exactly 10.
    input.Move({100, 110});
    Step();
    EXPECT_FLOAT_EQ(content->GetTransform().Position().y, first + 10.0f);
}

// Sizes without an exact binary representation must not cause endless small movements.
TEST_F(PointerTest, AListComesToRest) {
    canvas->Get<Canvas>()->SetScaleFactor(0.7f);
    const auto [scroll, content] = PutList();
    static_cast<RectTransform&>(content->GetTransform()).SetSizeDelta({200.1f, 633.3f});
    int moves = 0;
    scroll->Scrolled.Add([&] { ++moves; });
    PutImage("Row", {0, 0, 200, 600}, content);
    Drag({100, 150}, {103, 33});
    Run(3.0);
    // Movements during the coasting are allowed; counting starts when the list should be at rest.
    moves = 0;
    Run(1.0);
    EXPECT_EQ(moves, 0);

    static_cast<RectTransform&>(content->GetTransform()).SetSizeDelta({200.0f, 100.0f});
    scroll->SetNormalisedPosition({0.0f, 1.0f});
    // Reset after setting the position, which may report a movement itself.
    moves = 0;
    Run(1.0);
    EXPECT_EQ(moves, 0);  // short content stays at the top
}

TEST_F(PointerTest, AListGoesToARowThatHasJustCome) {
    const auto [scroll, content] = PutList();
    // With the pivot at the top, the content grows downwards when rows are added.
    static_cast<RectTransform&>(content->GetTransform()).SetPivot({0.0f, 1.0f});
    content->Add<VerticalLayout>();
    content->Add<ContentFitter>().SetFit(ContentFitter::Fit::Free, ContentFitter::Fit::Preferred);
    for (int row = 0; row < 10; ++row)
        CreateRectObject("Row", content).Add<LayoutElement>().SetPreferredSize(Axis::Vertical, 100.0f);
    // Asked for before a Step has arranged the rows. The list has to be at the end of the final
    // height of 10 x 100, not of the 600 that it had at first.
    scroll->SetNormalisedPosition({0.0f, 0.0f});
    Run(1.0);
    EXPECT_FLOAT_EQ(scroll->ContentInView().height, 1000.0f);
    EXPECT_NEAR(scroll->NormalisedPosition().y, 0.0f, 0.001f);
}

TEST_F(PointerTest, AFieldThatIsSwitchedOffEndsItsEdit) {
    auto& field = PutImage("Name", {0, 0, 200, 40}).Add<InputField>();
    std::string ended;
    field.EditEnded.Add([&](const std::string& text) { ended += text + " "; });
    Tap({50, 20});
    game.GetInput().Type("Yard");
    Step();
    // Ends the edit at once, without a Step, and takes the selection away.
    field.GetSceneObject().SetActive(false);
    EXPECT_EQ(ended, "Yard ");
    EXPECT_EQ(events->Selected(), nullptr);
    field.GetSceneObject().SetActive(true);
    // Nobody is selected any more, so the text is dropped. Switching the field on again does not
    // resume the edit.
    game.GetInput().Type("!");
    Step();
    EXPECT_EQ(field.Text(), "Yard");
    Tap({50, 20});
    game.GetInput().Type("!");
    Step();
    EXPECT_EQ(field.Text(), "Yard!");
    // Ends an edit just like switching the object off.
    field.SetInteractable(false);
    EXPECT_EQ(ended, "Yard Yard! ");

    field.SetInteractable(true);
    field.GetSceneObject().SetActive(false);
    // Selected while it is off; the edit begins when the field is switched on.
    events->Select(&field.GetSceneObject());
    field.GetSceneObject().SetActive(true);
    EXPECT_TRUE(field.IsEdited());
    // Ends the edit while the string that the handler writes to still exists.
    events->Select(nullptr);
}

TEST_F(PointerTest, AFieldTakesWhatItIsFor) {
    auto& field = PutImage("Field", {0, 0, 200, 40}).Add<InputField>();
    using Type = InputField::ContentType;
    struct Case {
        Type type;
        const char *typed, *text;
    };
    // Characters that do not fit are left out one by one, and the rest is kept. A minus counts at
    // the start alone, a second point or @ is dropped, and a name loses leading and doubled spaces
    // but may end with one, as another word can follow.
    for (const Case& one :
         {Case{Type::Standard, "Größe 1!", "Größe 1!"}, Case{Type::IntegerNumber, "-1-2.5x", "-125"},
          Case{Type::DecimalNumber, "-1.2.5", "-1.25"}, Case{Type::Alphanumeric, "a b-1ö", "ab1"},
          Case{Type::Name, " Zoë  O'Neill 3", "Zoë O'Neill "},
          Case{Type::EmailAddress, "a b.c@d@e,f.de", "ab.c@def.de"}, Case{Type::Pin, "12a3", "123"}}) {
        field.SetText("");
        field.SetContentType(one.type);
        // The field is still selected from the last pass. Letting go first makes the next
        // selection start a new edit.
        events->Select(nullptr);
        events->Select(&field.GetSceneObject());
        game.GetInput().Type(one.typed);
        Step();
        EXPECT_EQ(field.Text(), one.text);
    }
}

TEST_F(PointerTest, AFieldTakesWhatIsTyped) {
    auto& field = PutImage("Name", {0, 0, 200, 40}).Add<InputField>();
    std::string ended;
    field.EditEnded.Add([&](const std::string& text) { ended = text; });
    Input& input = game.GetInput();
    // Text typed without a selected field is lost and must not show up after the tap.
    input.Type("nobody listens");
    Step();
    Tap({50, 20});
    input.Type("Größe");
    Step();
    input.Strike(Key::Left);
    Step();
    Step();
    // The cursor is before the last letter, so the ß goes. It takes two bytes in UTF-8, and both
    // have to be removed together.
    input.Strike(Key::Backspace);
    Step();
    EXPECT_EQ(field.Text(), "Gröe");
    input.Strike(Key::Enter);
    Step();
    EXPECT_EQ(ended, "Gröe");
    input.Type("!");
    Step();
    EXPECT_EQ(field.Text(), "Gröe");

    // The new type filters what is typed from now on. Letters that are already there stay.
    field.SetContentType(InputField::ContentType::IntegerNumber);
    Tap({50, 20});
    input.Type("x12.5");
    Step();
    EXPECT_EQ(field.Text(), "Gröe125");
    // Brings back the text from the start of this edit, not an empty one.
    input.Strike(Key::Escape);
    Step();
    EXPECT_EQ(field.Text(), "Gröe");
}

TEST_F(PointerTest, AKeyboardAsksForALine) {
    Input& input = game.GetInput();
    // Fills the whole screen, so that any press that slips past the keyboard is recorded.
    PutButton("Below", {0, 0, 500, 800});
    using Status = ScreenKeyboard::Status;
    struct Case {
        std::function<void()> end;
        Status status;
        const char* text;
    };
    // The text and the typed part would make 8 characters, so the limit of 7 cuts off the
    // exclamation mark. After a cancel the text is empty, not the one that it started with.
    for (const Case& one : {Case{[&] { input.Strike(Key::Enter); }, Status::Done, "My yard"},
                            Case{[&] { input.Strike(Key::Escape); }, Status::Cancelled, ""},
                            Case{[&] {
                                     Tap({20, 20});
                                 },
                                 Status::Cancelled, ""}}) {
        const ScreenKeyboard keyboard({.text = "My ", .placeholder = "Name", .limit = 7});
        Step();
        input.Type("yard!");
        Step();
        EXPECT_EQ(keyboard.GetStatus(), Status::Visible);
        EXPECT_TRUE(ScreenKeyboard::IsAnyVisible());
        one.end();
        Step();
        EXPECT_EQ(keyboard.GetStatus(), one.status);
        EXPECT_EQ(keyboard.Text(), one.text);
        EXPECT_FALSE(ScreenKeyboard::IsAnyVisible());
        // The tap that closes the keyboard must not reach the button below it as well.
        EXPECT_EQ(Told(), "");
    }
    {
        // Goes out of scope while it is still visible. It has to vanish by itself and give the
        // screen back, or the last tap would not arrive.
        const ScreenKeyboard forgotten({});
        Step();
    }
    Step();
    EXPECT_FALSE(ScreenKeyboard::IsAnyVisible());
    Tap({20, 20});
    EXPECT_EQ(Told(), "Below ");
}

TEST_F(PointerTest, ALongTextIsSeenWhereItIsWritten) {
    SceneObject& box = PutImage("Name", {0, 0, 120, 40});
    // Off until the label and the caret are known to the field.
    box.SetActive(false);
    auto& label = Put("Text", {10, 0, 100, 40}, &box).Add<Label>();
    label.SetFontSize(16.0f);
    label.SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
    auto& caret = PutImage("Caret", {0, 0, 2, 30}, &box);
    auto& field = box.Add<InputField>();
    field.SetParts(&label, nullptr, caret.Get<Graphic>());
    box.SetActive(true);
    Tap({50, 20});
    game.GetInput().Type("<b>The very best yard of all");
    Step();
    // The text is wider than the label, so the label holds just the part around the cursor, here
    // the end. The caret stands behind its last letter.
    EXPECT_TRUE(label.Text().ends_with("of all")) << label.Text();
    EXPECT_LE(label.Layout().Size().x, 100.0f);
    EXPECT_NEAR(caret.GetTransform().Position().x, 10.0f + label.Layout().Size().x, 1.0f);
    // More strikes than the 28 characters of the text; those beyond the beginning do nothing. Run
    // provides the frames in which they are worked off.
    for (int step = 0; step < 30; ++step)
        game.GetInput().Strike(Key::Left);
    Run(1.5);
    EXPECT_TRUE(label.Text().starts_with("<b>The")) << label.Text();
    EXPECT_NEAR(caret.GetTransform().Position().x, 10.0f, 1.0f);

    game.GetInput().Strike(Key::End);
    for (int step = 0; step < 20; ++step)
        game.GetInput().Strike(Key::Backspace);
    Run(1.5);
    // 20 of the 28 characters are gone. What is left fits, so the view has to return to the
    // beginning.
    EXPECT_EQ(label.Text(), "<b>The v");
    game.GetInput().Type("ery best yard of all");
    Step();
    // The view was far into the longer text. The new one is shorter and has three bytes per
    // character, so the old start of the view must not be used on it.
    field.SetText("€€€€€");
    EXPECT_EQ(label.Text(), "€€€€€");
}

TEST_F(PointerTest, AFieldFillsTheRoomThatItGets) {
    SceneObject& box = PutImage("Name", {0, 0, 0, 40});
    auto& label = CreateRectObject("Text", &box).Add<Label>();
    auto& place = static_cast<RectTransform&>(label.GetTransform());
    // The label spans its box, so it is as wide as the box: 0 at first, when no letter fits.
    place.SetAnchors({0.0f, 0.0f}, {1.0f, 1.0f});
    place.SetSizeDelta(Vector2(0.0f));
    auto& field = box.Add<InputField>();
    field.SetParts(&label, nullptr, nullptr);
    field.SetText("Yard");
    EXPECT_EQ(label.Text(), "");
    // The change of size alone has to fill the label, without a new text or a Step.
    static_cast<RectTransform&>(box.GetTransform()).SetSizeDelta({400.0f, 40.0f});
    EXPECT_EQ(label.Text(), "Yard");
}

TEST_F(PointerTest, WhatIsSeenOnATextureTakesNoPressOnTheScreen) {
    PutButton("Button", {0, 0, 100, 100});
    Camera& camera = CreateObject("Camera").Add<Camera>();
    const Ref<RenderTexture> texture = CreateAsset<RenderTexture>();
    texture->SetSize(200, 200);
    camera.SetTarget(texture);
    // Without a camera this mode still takes presses on the screen.
    canvas->Get<Canvas>()->SetMode(CanvasMode::Camera);
    Tap({50, 50});
    EXPECT_EQ(Told(), "Button ");
    // The camera draws onto a texture, so a point on the screen no longer corresponds to a point
    // on the canvas.
    canvas->Get<Canvas>()->SetCamera(&camera);
    Tap({50, 50});
    EXPECT_EQ(Told(), "");
}

TEST_F(PointerTest, ASecondEventSystemIsIgnored) {
    PutButton("Once", {0, 0, 100, 100});
    CreateObject("More events").Add<EventSystem>();
    Tap({50, 50});
    // Two systems at work would have told the click twice. The first one stays the current one.
    EXPECT_EQ(Told(), "Once ");
    EXPECT_EQ(EventSystem::Current(), events);
}
