/*
 * Taps the parts of a dialog and a place beside it, and checks which groups and buttons tell of
 * it. The listeners append words to one string, and the tap helper returns and empties it, so the
 * order of the messages counts as much as their number. "Yard" lies outside the dialog and stands
 * for a tap that misses it.
 */
#include "engine/canvas/CanvasGroup.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/controls/ControlNodes.h"

using namespace Corvane;

namespace {

constexpr const char* TapNodes = R"({"type": "UiDataStorageAsset", "nodes": {
    "dialog": {"type": "UiDataStorageNodeCanvasGroup", "alpha": 0.5},
    "row": {"type": "UiDataStorageNodeCanvasGroup"},
    "both": {"type": "UiDataStorageNodeCombinedCanvasGroup"},
    "outside": {"type": "UiDataStorageNodeAntiButton"}}})";

// "Text" lies in "Row" and "Row" in "Dialog", so one tap can concern several groups. The row has
// allowTouchTraverse off.
constexpr const char* TapWidgets = R"(
    {"name": "Dialog", "rect": {"at": "Top", "size": 300}, "components": [
      "Image", "CanvasGroup", {"type": "UiCanvasGroupPopulator", "data": "panels/taps#dialog"},
      {"type": "UiCanvasGroupCombinedPopulator", "data": "panels/taps#both", "combinedCanvasGroup": ["#Dialog"]},
      "AntiButton", {"type": "UiAntiButtonPopulator", "data": "panels/taps#outside"}],
     "children": [
      {"name": "Picture", "rect": {"at": "Top", "size": 50}, "components": ["Image"]},
      {"name": "Row", "rect": {"at": "Bottom", "size": 100}, "components": [
        "Image", "CanvasGroup",
        {"type": "UiCanvasGroupPopulator", "data": "panels/taps#row", "allowTouchTraverse": false}],
       "children": [{"name": "Text", "rect": {"at": "Left", "size": 30}, "components": ["Image"]}]}]},
    {"name": "Yard", "rect": {"at": "Bottom", "size": 100}, "components": ["Image"]})";

}  // namespace

TEST_F(PanelGame, GroupsKnowWhetherTheyWereTapped) {
    WritePanel("taps", TapNodes, TapWidgets);
    Start();
    Show("taps");
    std::string told;
    const auto listen = [&](const std::string& name) {
        // The name is copied, as the parameter is gone when the listener runs; told outlives the
        // taps. Calls without a tapped child add nothing.
        Node<UiDataStorageNodeCanvasGroup>(name)->validUiTapAction.Add(
            [&told, name](bool tappedChild, const auto&) { told += tappedChild ? name + " " : ""; });
    };
    listen("dialog");
    listen("row");
    const auto both = Node<UiDataStorageNodeCombinedCanvasGroup>("both");
    both->onCanvasGroupCombinedClicked.Add([&] { told += "in "; });
    both->onOutsideCanvasGroupClicked.Add([&] { told += "out "; });
    const auto outside = Node<UiDataStorageNodeAntiButton>("outside");
    outside->pressedDownAction.Add([&] { told += "down "; });
    outside->pressedUpAction.Add([&] { told += "up "; });

    const auto tap = [&](const char* path) {
        Tap(path);
        return std::exchange(told, "");
    };
    EXPECT_EQ(tap("Dialog/Picture"), "dialog in ");
    EXPECT_EQ(tap("Dialog/Row"), "dialog row in ");
    // The combined group still says "in", because the text lies within the dialog.
    EXPECT_EQ(tap("Dialog/Row/Text"), "in ") << "the row does not pass on taps on its parts";
    EXPECT_EQ(tap("Yard"), "down out up ");
    EXPECT_EQ(Find("Dialog").Get<CanvasGroup>()->Alpha(), 0.5f);

    // The frame goes on, and the press ends, even if a listener fails.
    both->onOutsideCanvasGroupClicked.Add([] { throw InvalidOperation("This listener is broken"); });
    // The word "out" comes from the listener added earlier, which runs before the broken one. The
    // second tap shows that the first press left nothing behind.
    EXPECT_EQ(tap("Yard"), "down out up ");
    EXPECT_EQ(tap("Yard"), "down out up ");
}
