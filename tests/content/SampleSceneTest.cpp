/*
 * Runs the sample scene and judges it by what moves, by pixels of a captured picture, by a finger
 * that turns pages and by the classes of its components. Each test first waits up to a second for
 * the scene or its first title and stops there if it does not come. The last test compares the
 * registered widget classes with those in the scene, so a new widget that no page holds fails
 * here.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/canvas/layout/LayoutElement.h"
#include "engine/canvas/layout/LayoutGroup.h"
#include "engine/controls/ScrollView.h"
#include "engine/controls/Selectable.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/TestGame.h"
#include "ui/model/places/RectTransformExtensions.h"
#include "ui/widgets/lists/ScrollViewPages.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

using namespace Corvane;
using namespace std::chrono_literals;

namespace {

// Cuts off the fraction, so 12.9 reads pixel 12. The place must lie within the picture.
Colour8 Seen(const Picture& picture, const Vector2& place) {
    return picture.At(static_cast<int>(place.x), static_cast<int>(place.y));
}

}  // namespace

TEST(SampleScene, ShowsALivingYardAndItsInterface) {
    Harness::TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Runtime().GetScenes().Find("sample") != nullptr; }));
    const SceneObject& load = game.Find("sample", "Crane/Top/Trolley/Hook/Load");
    // Copied, because the transform moves on while the game runs.
    const Vector3 before = load.GetTransform().Position();
    game.Run(3s);
    EXPECT_GT(glm::distance(load.GetTransform().Position(), before), 1.0f);

    const Picture picture = game.Runtime().GetDrawing().Capture();
    const Vector3 roofCentre =
        Camera::Main()->WorldToScreen(game.Find("Office/Roof").GetTransform().Position());
    const Colour8 roof = Seen(picture, Vector2(roofCentre) + Vector2(0.0f, 20.0f));  // above the sign
    // Red has to lead green by more than 60, which tells the roof's colour without fixing its
    // shade or the light on it.
    EXPECT_GT(roof.r, roof.g + 60);
    // The cast is not checked at run time, so Buy must have a RectTransform.
    const auto& button = static_cast<RectTransform&>(game.Find("Buttons/Buy").GetTransform());
    const Rect area = RectTransformExtensions::GetScreenRectangle(button, nullptr);
    // A tenth of the width in from the left side, at half height: for a button 200 wide, 20 from
    // its edge.
    const Colour8 edge = Seen(picture, {area.x + 0.1f * area.width, area.Centre().y});
    EXPECT_GT(edge.g, edge.r + 60);
}

TEST(SampleScene, ItsPagesAreTurned) {
    Harness::TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Shows("Widgets/Title"); }));
    game.Run(1s);
    const auto& pages = *game.Find("Gallery").Get<ScrollViewPageSnap>();
    const std::vector<SceneObject*>& all = game.Find("Gallery/Pages").Children();
    // Ends the test on a mismatch, since the loop uses page numbers as indexes into the children.
    ASSERT_EQ(pages.PageCount(), static_cast<int>(all.size()));
    // Page 0 is in front at the start. To reach page 1 the title of page 0 is pressed and dragged
    // 100 to the left, and two seconds let the page settle before its number is read.
    for (int page = 1; page < pages.PageCount(); ++page) {
        game.Press("Pages/" + all[static_cast<std::size_t>(page - 1)]->ObjectName() + "/Title");
        game.SlideBy({-100.0f, 0.0f});
        game.Release();
        game.Run(2s);
        EXPECT_EQ(pages.ActivePage(), page);
    }
}

// If this fails, put the widget on a page of content/sample/.
TEST(SampleScene, ShowsEveryWidget) {
    Harness::TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Shows("Widgets/Title"); }));
    // Holds each class once, however many components have it.
    std::set<const ClassInfo*> shown;
    for (const Component* component : FindComponents<Component>(true))
        shown.insert(&component->GetClass());
    for (const auto& known : game.Runtime().GetClasses().All()) {
        const std::string& name = known->FullName();
        const bool isWidget = known->Is<Graphic>() || known->Is<Selectable>() || known->Is<ScrollView>() ||
                              known->Is<LayoutElement>() || known->Is<LayoutGroup>() || known->Is<Fitter>() ||
                              known->Is<DropShadow>() || known->Is<Outline>() || known->Is<RectMask>() ||
                              known->Is<FormMask>() || known->Is<CanvasGroup>();
        // Leaves out classes registered under other prefixes, which the sample does not have to
        // show.
        const bool isOurs = name.starts_with("Engine.") || name.starts_with("Corvane.Ui.");
        if (isWidget && isOurs && !known->IsAbstract()) {
            // A class also counts as shown if only a class derived from it is in the scene.
            EXPECT_TRUE(std::ranges::any_of(shown, [&](const auto* one) { return one->Is(known->Key()); }))
                << name;
        }
    }
}
