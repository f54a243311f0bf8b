/*
 * Drives scroll views by pointer, wheel, code and data nodes, and checks where they come to rest.
 * The main fixture opens one panel with a horizontal gallery of pages, a vertical tower of pages,
 * a list with named places and a row of dots that follows the gallery. Tests change a node or send
 * input, step the game long enough for the movement to end, then compare the active page or the
 * normalised position. The last test builds its own panel, for content that is aligned differently
 * when it fits its view and when it does not.
 */
#include "engine/canvas/Image.h"
#include "engine/input/Input.h"
#include "engine/objects/Objects.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/places/RectTransformExtensions.h"
#include "ui/model/states/UiDataStorageNodeSelector.h"
#include "ui/widgets/lists/ScrollViewPages.h"
#include "ui/widgets/lists/ScrollViewSelector.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>

#include <iterator>

using namespace Corvane;

namespace {

// Tyres and Doors have locators in the layout, Wheels gets its place when a test adds a row of
// that name, and Nowhere has none. The names must match the locator ids.
enum class Shelf { Tyres, Doors, Wheels, Nowhere };
ENUMERATION(Shelf, Tyres, Doors, Wheels, Nowhere)
using ShelfSelector = UiDataStorageNodeSelectorEnumeration<Shelf>;

class GalleryData : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeScrollView> view;
    Ref<UiDataStorageNodeScrollViewPageSnap> pages;
    Ref<ShelfSelector> shelf;
    Ref<UiDataStorageNodeList> parts;

private:
    FIELDS(UiDataStorageNodePanel, view, pages, shelf, parts)
};

// Three pages of the size of their view.
std::string Pages(const std::string& name, const std::string& at, bool isHorizontal,
                  const std::string& components = "") {
    // The components argument is pasted after the last component, so it must begin with a comma
    // when it is not empty.
    std::string pages;
    for (const char* page : {"1", "2", "3"})
        pages += std::string(pages.empty() ? "" : ",") + R"({"name": ")" + page + R"(", "rect": {},
            "components": [{"type": "LayoutElement", "minWidth": 300, "minHeight": 200}]})";
    const char* axis =
        isHorizontal ? R"("isHorizontal": true, "isVertical": false)" : R"("isVertical": true)";
    // The fitter makes the content as long as its pages together. Three pages of 300 give 900 in a
    // view of 300, which leaves 600 to scroll, so the pages rest at 0, 0.5 and 1.
    const char* layout = isHorizontal
                             ? R"("HorizontalLayout", {"type": "ContentFitter", "width": "Preferred"})"
                             : R"("VerticalLayout", {"type": "ContentFitter", "height": "Preferred"})";
    return R"({"name": ")" + name + R"(", "rect": {"at": ")" + at + R"(", "size": [300, 200]},
        "components": ["Image", "RectMask",
          {"type": "ScrollRect", "content": "#)" +
           name + "/Pages\", " + axis + R"(},
          {"type": "ScrollViewPageSnap", "scrollRect": "#self", "content": "#)" +
           name + "/Pages\"}" + components +
           R"(],
        "children": [{"name": "Pages", "rect": {"at": "TopLeft", "size": [300, 200]},
          "components": [)" +
           layout + R"(], "children": [)" + pages + "]}]}";
}

// A list with two named places.
constexpr const char* Shelves = R"(
    {"name": "List", "rect": {"at": "Top", "size": [300, 200]},
     "components": ["Image", "RectMask", {"type": "ScrollRect", "content": "#Goods"},
       {"type": "ScrollViewSelector", "scrollRect": "#self", "content": "#Goods", "smoothing": 0.001,
        "locatorList": ["#Tyres", "#Doors"], "locatorContainerList": ["#List:UiListPopulator"]},
       {"type": "UiListPopulator", "data": "panels/gallery#parts", "element": "#Part"},
       {"type": "UiScrollViewPopulator", "data": "panels/gallery#view"},
       {"type": "UiSelectorPopulatorScrollView", "data": "panels/gallery#shelf"}],
     "children": [
      {"name": "Goods", "rect": {"at": "FillTop", "size": [0, 1000]}, "children": [
        {"name": "Tyres", "rect": {"at": "FillTop", "position": [0, 0], "size": [0, 100]},
         "components": [{"type": "ScrollViewLocator", "locatorId": "Tyres"}]},
        {"name": "Doors", "rect": {"at": "FillTop", "position": [0, -400], "size": [0, 100]},
         "components": [{"type": "ScrollViewLocator", "locatorId": "Doors"}]},
        {"name": "Part", "rect": {"at": "FillTop", "position": [0, -600], "size": [0, 100]},
         "components": [{"type": "UiCellPopulator", "data": "panels/gallery#part"}]}]}]},
    {"name": "Dots", "rect": {"at": "Left", "size": [100, 20]},
     "components": [{"type": "ScrollViewPageDots", "scrollView": "#Gallery", "dot": "#Dot",
                     "activeColour": "#FF0000", "inactiveColour": "#0000FF"}],
     "children": [{"name": "Dot", "rect": {"size": 20}, "components": ["Image"]}]},)";

class ScrollViewsTest : public PanelGame {
protected:
    // The gallery's written target is page 1, and the steps at the end let it arrive there, so
    // tests begin on the second page with nothing moving.
    void SetUp() override {
        PanelGame::SetUp();
        WritePanel("gallery", R"({"type": "UiDataStorageAsset", "panel": "GalleryData", "nodes": {
                       "pages": {"targetPage": 1},
                       "parts": {"element": "#part"}, "part": {"type": "UiDataStorageNodeCell"}}})",
                   Shelves + Pages("Tower", "Centre", false) + "," +
                       Pages("Gallery", "Bottom", true, R"(, {"type": "UiScrollViewPageSnapPopulator",
                           "data": "panels/gallery#pages", "id": "Gallery"})"));
        Start([](Classes& classes) {
            classes.Add<GalleryData>("Test.GalleryData");
            classes.Add<ShelfSelector>("Test.ShelfSelector");
        });
        Show("gallery");
        data = panel->GetPanelData<GalleryData>();
        gallery = Find("Gallery").Get<ScrollRect>();
        snap = Find("Gallery").Get<ScrollViewPageSnap>();
        list = Find("List").Get<ScrollRect>();
        Step(60);
    }

    // Pulls it from the middle over so many frames.
    void Drag(const ScrollRect& view, const Vector2& distance, int frames, bool release = true) {
        // The number of frames sets the speed: 60 over 3 frames is 20 a frame, a flick, while 120
        // over 120 frames is a slow pull.
        const Vector2 from = RectTransformExtensions::GetScreenRectangle(view.View(), nullptr).Centre();
        game->GetInput().Press(from);
        Step();
        // Counting from 1 makes the last move cover the whole distance, so the release adds no
        // jump of its own.
        for (int frame = 1; frame <= frames; ++frame) {
            game->GetInput().Move(from + distance * (static_cast<float>(frame) / static_cast<float>(frames)));
            Step();
        }
        // Without the release the pointer stays down after the return, for tests that change
        // something while the player holds the view.
        if (release)
            game->GetInput().Release(from + distance);
        Step();
    }

    Ref<GalleryData> data;
    ScrollRect *gallery = nullptr, *list = nullptr;
    ScrollViewPageSnap* snap = nullptr;
};

}  // namespace

TEST_F(ScrollViewsTest, PagesComeToRestWhereThePlayerSendsThem) {
    ASSERT_EQ(snap->PageCount(), 3);
    // A negative distance pulls the content to the left, towards later pages. Half a page is 150,
    // so a slow pull of 120 falls back and one of 220 goes on, but a flick of 60 turns the page by
    // its speed. At either end there is no further page to turn to.
    const struct {
        const char* how;
        int from;
        float distance;
        int frames;
        int page;
    } cases[] = {
        {"a slow pull over less than half of the page", 0, -120, 120, 0},
        {"a slow pull over most of it", 0, -220, 220, 1},
        {"a flick", 0, -60, 3, 1},
        {"a flick back", 1, 60, 3, 0},
        {"a flick beyond the first page", 0, 60, 3, 0},
        {"a flick beyond the last page", 2, -60, 3, 2},
    };
    for (const auto& [how, from, distance, frames, page] : cases) {
        // The third case asks for page 0 just as the second did, although the second ended on page
        // 1, so asking for the same number again must still move the view.
        data->pages->targetPage.SetValue(from);
        Step(120);
        Drag(*gallery, {distance, 0}, frames);
        Step(120);
        EXPECT_EQ(snap->ActivePage(), page) << how;
        // Two steps lie between three pages, so page 1 is at 1 / 2 = 0.5.
        EXPECT_FLOAT_EQ(gallery->NormalisedPosition().x, static_cast<float>(page) / 2.0f) << how;
        EXPECT_EQ(data->pages->FirstInstancePage(), page) << how;
        // Once at rest the component must no longer ask for updates in each frame.
        EXPECT_FALSE(snap->IsRegisteredForUpdate(UpdateType::Update)) << how;
    }
}

TEST_F(ScrollViewsTest, TheMouseWheelTurnsPages) {
    const auto turn = [&](const ScrollRect& view, const Vector2& wheel) {
        Input& input = game->GetInput();
        // The wheel event carries no place, so the pointer is first moved over the view that
        // should receive it.
        input.Happen({InputEvent::Kind::PointerMoved, AreaOf(view.GetSceneObject()).Centre()});
        input.Happen({InputEvent::Kind::Wheel, wheel});
        Step(120);
    };
    snap->SetActivePage(0);
    Step(120);
    // A small turn counts as a whole page: -1 leads from 0 to 1, -0.2 from 1 to 2, the next -1
    // stays on the last page and 1 goes back. Spelling out the first pair gives the others their
    // type.
    for (const auto& [wheel, page] : {std::pair(-1.0f, 1), {-0.2f, 2}, {-1.0f, 2}, {1.0f, 1}}) {
        turn(*gallery, {0.0f, wheel});
        EXPECT_EQ(snap->ActivePage(), page) << wheel;
        EXPECT_FLOAT_EQ(gallery->NormalisedPosition().x, static_cast<float>(page) / 2.0f) << wheel;
    }
    // The list has no pages and simply scrolls down from the top, where its position is 1.
    turn(*list, {0.0f, -1.0f});
    const float scrolled = list->NormalisedPosition().y;
    EXPECT_LT(scrolled, 0.99f);
    // Views that are not interactable must ignore the wheel, so both stay where the turns above
    // left them.
    for (ScrollRect* view : {list, gallery}) {
        view->SetInteractable(false);
        turn(*view, {0.0f, -1.0f});
    }
    EXPECT_EQ(list->NormalisedPosition().y, scrolled);
    EXPECT_EQ(snap->ActivePage(), 1);
}

TEST_F(ScrollViewsTest, TheWrittenPageReturnsWhenCodeWantsNoOther) {
    EXPECT_EQ(snap->ActivePage(), 1);
    data->pages->targetPage.SetValue(2);
    Step(120);
    EXPECT_EQ(snap->ActivePage(), 2);
    // Unset takes back the value from code, and the 1 written in the panel's file applies again.
    data->pages->targetPage.Unset();
    Step(120);
    EXPECT_EQ(snap->ActivePage(), 1);
}

TEST_F(ScrollViewsTest, OnlyPagesThatExistCanBeShown) {
    snap->SetActivePage(7);
    // The number is limited to the last page at once, before a step.
    EXPECT_EQ(snap->ActivePage(), 2);
    Step(60);
    EXPECT_FLOAT_EQ(gallery->NormalisedPosition().x, 1.0f);
    Destroy(&Find("Gallery/Pages/3"));
    Step(60);
    EXPECT_EQ(snap->ActivePage(), 1);
    // Two pages are left, so the last of them is page 1 and lies at 1 / 1 = 1.
    EXPECT_FLOAT_EQ(gallery->NormalisedPosition().x, 1.0f);
    // Keeps hold of the gallery, during which a page chosen by code must be refused.
    Drag(*gallery, {-40, 0}, 10, false);
    snap->SetActivePage(0);
    EXPECT_EQ(snap->ActivePage(), 1) << "the player holds it";
}

TEST_F(ScrollViewsTest, APageMayTakeThePlaceOfAnother) {
    // Hidden pages are not counted. With 3 hidden the numbers 0 and 1 mean pages 1 and 2.
    Find("Gallery/Pages/3").SetActive(false);
    Step(60);
    snap->SetActivePage(0);
    // Three frames leave the gallery still on its way to page 0 when the pages change.
    Step(3);
    Find("Gallery/Pages/1").SetActive(false);
    Find("Gallery/Pages/3").SetActive(true);
    // Pages 2 and 3 are showing now, so number 1 means page 3, which takes the place page 2 had.
    // The choice is made before a step could lay the pages out anew.
    snap->SetActivePage(1);
    Step(120);
    EXPECT_NEAR(PlaceOf("Gallery/Pages/3").x, PlaceOf("Gallery").x, 0.1f);
}

TEST_F(ScrollViewsTest, APageMayMoveUpWhenItIsChosen) {
    Find("Gallery/Pages/3").SetActive(false);
    Step(60);
    Find("Gallery/Pages/1").SetActive(false);
    Find("Gallery/Pages/3").SetActive(true);
    // Page 2 moves from number 1 to number 0 in the same frame in which it is chosen, so the view
    // must aim at its new place and not at the one it had.
    snap->SetActivePage(0);
    Step(120);
    EXPECT_NEAR(PlaceOf("Gallery/Pages/2").x, PlaceOf("Gallery").x, 0.1f);
}

TEST_F(ScrollViewsTest, APageCanBeChosenWhileThePanelIsHidden) {
    ui->SetActive(*panel, false);
    // The page is chosen while the panel cannot show it, and must be taken up when the panel
    // returns.
    data->pages->targetPage.SetValue(2);
    Step();
    ui->SetActive(*panel, true);
    Step(120);
    EXPECT_EQ(snap->ActivePage(), 2);
    EXPECT_FLOAT_EQ(gallery->NormalisedPosition().x, 1.0f);
}

TEST_F(ScrollViewsTest, EachPageHasADot) {
    const SceneObject& dots = Find("Dots");
    // Writes the row of dots as text: '-' for a hidden one, 'o' for the active one and '.' for the
    // others. Red is enough to tell them apart, as the inactive colour has none.
    const auto look = [&] {
        std::string seen;
        for (const SceneObject* dot : dots.Children())
            seen += !dot->IsActive() ? '-' : dot->Get<Image>()->GetColour().r > 0.0f ? 'o' : '.';
        return seen;
    };
    EXPECT_EQ(look(), "-.o.") << "the template is hidden";
    snap->SetActivePage(2);
    Step(2);
    EXPECT_EQ(look(), "-..o");
    Destroy(&Find("Gallery/Pages/1"));
    Step(4);
    // The third page was active and stays so, but it is now the second of two. The dot of the
    // destroyed page is gone rather than hidden, as there is a single '-' for the template.
    EXPECT_EQ(look(), "-.o");
}

TEST_F(ScrollViewsTest, PagesMayLieBelowEachOther) {
    auto* tower = Find("Tower").Get<ScrollViewPageSnap>();
    auto* view = Find("Tower").Get<ScrollRect>();
    // The order covers a step to the next page and a jump back over two.
    for (const int page : {1, 2, 0}) {
        tower->SetActivePage(page);
        Step(120);
        // Brings the page's rectangle into the view's own coordinates, where their top edges can
        // be compared.
        const Rect seen =
            view->GetContentRectangle(RectOf(Find(fmt::format("Tower/Pages/{}", page + 1)).GetTransform()));
        EXPECT_NEAR(seen.Top(), view->View().GetRect().Top(), 0.1f) << page;
    }
    // Pulling upwards leads to the next page here, and 60 in 3 frames is again a flick.
    Drag(*view, {0, 60}, 3);
    Step(120);
    EXPECT_EQ(tower->ActivePage(), 1);
}

TEST_F(ScrollViewsTest, AListGoesToANamedPlace) {
    data->shelf->SetCurrentState(Shelf::Doors);
    Step(120);
    // The content is 1000 high in a view of 200, which leaves 800 to scroll. Doors lies 400 below
    // the top, so the position is 1 - 400 / 800 = 0.5.
    EXPECT_NEAR(list->NormalisedPosition().y, 0.5f, 0.01f);
    // Pulling down by 100 moves the list 100 / 800 = 0.125 towards its top, clearly away from
    // Doors.
    Drag(*list, {0, -100}, 20);
    Step(60);
    EXPECT_GT(list->NormalisedPosition().y, 0.55f);
    // The state is the same as before, yet setting it counts as a new request and brings the list
    // back.
    data->shelf->SetCurrentState(Shelf::Doors);
    Step(120);
    EXPECT_NEAR(list->NormalisedPosition().y, 0.5f, 0.01f) << "asked again";
    data->shelf->SetCurrentState(Shelf::Tyres);
    Step(3);
    // The list is still moving towards Tyres. A state without a place must end that movement and
    // leave the list where it is.
    data->shelf->SetCurrentState(Shelf::Nowhere);
    Step(2);
    const float stopped = list->NormalisedPosition().y;
    Step(60);
    EXPECT_FLOAT_EQ(list->NormalisedPosition().y, stopped);
}

TEST_F(ScrollViewsTest, ARowOfAListIsANamedPlaceToo) {
    // The new row carries no locator in its file. It is found by its name, because the list's
    // populator is in locatorContainerList.
    ui->CloneListElement<UiDataStorageNodeCell>(*panel, *data->parts, "Wheels");
    Step(2);
    data->shelf->SetCurrentState(Shelf::Wheels);
    Step(120);
    // The row takes the place of its template, 600 below the top: 1 - 600 / 800 = 0.25.
    EXPECT_NEAR(list->NormalisedPosition().y, 0.25f, 0.01f);
}

TEST_F(ScrollViewsTest, GameCodeControlsAList) {
    int starts = 0;
    data->view->startedScrolling.Add([&] { ++starts; });
    auto& position = data->view->normalizedVerticalPosition;
    position.SetValue(0.0f);
    EXPECT_NEAR(list->NormalisedPosition().y, 0.0f, 0.001f) << "at once";
    // Pulls 80 of the 800 that can be scrolled, about 0.1 up from the bottom.
    Drag(*list, {0, -80}, 40);
    Step(120);
    const float dragged = list->NormalisedPosition().y;
    EXPECT_GT(dragged, 0.05f);
    // Setting the position from code does not count as the start of scrolling, a pull by the
    // player does.
    EXPECT_EQ(starts, 1);
    // The node keeps what code wrote and does not follow the player. Setting 0 again is therefore
    // no change, and the list stays where it was dragged.
    EXPECT_EQ(position.Value(), 0.0f);
    position.SetValue(0.0f);
    EXPECT_FLOAT_EQ(list->NormalisedPosition().y, dragged) << "nothing new";
    position.SetValue(1.0f);
    EXPECT_NEAR(list->NormalisedPosition().y, 1.0f, 0.001f);

    data->view->interactable.SetValue(false);
    Step();
    // This pull would move the list down from its top if it were still accepted.
    Drag(*list, {0, 80}, 10);
    EXPECT_NEAR(list->NormalisedPosition().y, 1.0f, 0.001f);
    EXPECT_EQ(starts, 1);
}

TEST_F(ScrollViewsTest, AListThatIsSwitchedOffWhilePulledSpringsBack) {
    std::string told;
    list->draggingChanged.Add([&](bool dragging) { told += dragging ? "held " : "free "; });
    std::vector<std::pair<float, bool>> over;
    list->draggingOverLimit.Add(
        [&](const Vector2& amount, const Vector2&, bool held) { over.emplace_back(amount.y, held); });
    // The list is at its top, so pulling down takes it beyond its limit. The listener hears of
    // this while it is held and also after the release, while it springs back.
    Drag(*list, {0, -150}, 10);
    ASSERT_GT(over.size(), 2u);
    EXPECT_GT(over.front().first, 0.0f);
    EXPECT_TRUE(over.front().second);
    EXPECT_FALSE(over.back().second);
    EXPECT_EQ(told, "held free ");

    Step(60);
    // Held beyond the limit and not let go, so that switching the list off has to end the pull.
    Drag(*list, {0, -150}, 10, false);
    EXPECT_GT(list->NormalisedPosition().y, 1.01f);
    list->SetInteractable(false);
    // Switching off again, here and through the node, must not report the end of the pull a second
    // time.
    list->SetInteractable(false);
    data->view->interactable.SetValue(false);
    Step(120);
    EXPECT_NEAR(list->NormalisedPosition().y, 1.0f, 0.001f);
    EXPECT_EQ(told, "held free held free ");
}

using AdaptiveScrollViewTest = PanelGame;

TEST_F(AdaptiveScrollViewTest, ContentThatFitsStaysAtItsPlace) {
    // The views are 100 by 100. Along an axis where the content fits, its pivot is the middle, and
    // otherwise the edge named by the mode. So "TopLeft" with 80 by 900 gives 0.5 across and 1,
    // the top, upwards.
    const struct {
        const char* mode;
        Vector2 size, pivot;
    } cases[] = {
        {"TopLeft", {80, 80}, {0.5f, 0.5f}},     {"TopLeft", {80, 900}, {0.5f, 1.0f}},
        {"TopLeft", {900, 900}, {0.0f, 1.0f}},   {"MiddleRight", {900, 900}, {1.0f, 0.5f}},
        {"BottomCentre", {900, 900}, {0.5f, 0}}, {"BottomRight", {900, 80}, {1.0f, 0.5f}},
    };
    std::string views;
    // The length of the text so far serves as the name of a view. It grows with every round, so no
    // two are alike, and the "#" reference finds the right content. The doubled braces are single
    // ones after formatting.
    for (const auto& [mode, size, pivot] : cases)
        views += fmt::format(R"({}{{"name": "{}", "rect": {{}}, "components": [
              {{"type": "ScrollRect", "content": "#{}/Content", "adaptiveMode": "{}"}}],
            "children": [{{"name": "Content", "rect": {{"size": [{}, {}]}}, "children": [{{"name": "Old"}}]}}]}})",
                             views.empty() ? "" : ",", views.size(), views.size(), mode, size.x, size.y);
    WritePanel("adaptive", R"({"type": "UiDataStorageAsset"})", views);
    Start();
    const auto adaptive = Open("adaptive");
    ASSERT_TRUE(adaptive);
    const auto& children = adaptive->GetScene().RootGameObjectList().front()->Find("Canvas")->Children();
    ASSERT_EQ(children.size(), std::size(cases));
    // Takes the views by their order, which is that of the cases, as their names are mere lengths.
    for (std::size_t index = 0; index < std::size(cases); ++index) {
        const auto& [mode, size, pivot] = cases[index];
        SCOPED_TRACE(fmt::format("{} {} {}", mode, size.x, size.y));
        auto& view = *children[index]->Get<ScrollRect>();
        EXPECT_EQ(view.Content()->Pivot(), pivot);
        EXPECT_EQ(view.IsHorizontal(), size.x > 100);
        EXPECT_EQ(view.IsVertical(), size.y > 100);

        // Moves the view off its place first. A frame without a change must leave it there, while
        // a new child sends it to the left and, if it scrolls vertically, to the bottom.
        view.SetNormalisedPosition({0.7f, 0.7f});
        const Vector2 before = view.Content()->AnchoredPosition();
        Step();
        EXPECT_EQ(view.Content()->AnchoredPosition(), before) << "nothing is new";
        CreateRectObject("New", &view.Content()->GetSceneObject());
        Step();
        EXPECT_NEAR(view.NormalisedPosition().x, 0.0f, 0.001f);
        if (view.IsVertical()) {
            EXPECT_NEAR(view.NormalisedPosition().y, 0.0f, 0.001f);
        }

        // In the middle or at its edge, whatever changes its size.
        RectTransform& content = *view.Content();
        // Measures how far the content's pivot lies from the same point of the view. With a pivot
        // of 0.5 the middles must meet, with 0 or 1 the edges. The pivot is read after the step,
        // since a new size may change it.
        const auto change = [&](RectTransform& rect, float length) {
            rect.SetSizeDelta(Vector2(length));
            Step();
            const Rect inView = view.ContentInView(), whole = view.View().GetRect();
            const Vector2 off = Vector2(inView.x - whole.x, inView.y - whole.y) +
                                content.Pivot() * (inView.Size() - whole.Size());
            EXPECT_LT(glm::length(off), 0.01f) << length;
        };
        // The content first fits into 100, then outgrows it. A view of 200 is still too small for
        // 800, and one of 900 holds it again, so both alignments are reached from either side.
        change(content, 50.0f);
        change(content, 800.0f);
        change(view.View(), 200.0f);
        change(view.View(), 900.0f);
    }
}
