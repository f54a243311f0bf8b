/*
 * Puts a report row with an icon and a label on a canvas and checks that a tap runs its handler,
 * which may fill the row anew.
 */
#include "core/CoreClasses.h"
#include "idle/reports/ReportEntry.h"
#include "tests/engine/canvas/CanvasGame.h"

namespace Template {
namespace {

class ReportsTest : public Engine::CanvasGame {
protected:
    ReportsTest()
        : CanvasGame([](Classes& classes) {
              RegisterCoreClasses(classes);
              classes.Add<ReportEntry>();
          }) {}
};

TEST_F(ReportsTest, ARowIsClicked) {
    SceneObject& object = Put("Row", {0, 0, 200, 40});
    auto& entry = object.Add<ReportEntry>();
    SceneObject& icon = PutImage("Icon", {0, 0, 40, 40}, &object);
    auto& label = Put("Text", {40, 0, 160, 40}, &object).Add<Label>();
    // Sets a field by its name through the class description. The cast is unchecked, so the type
    // passed in must be exactly the field's own.
    const auto set = [&](const char* field, auto reference) {
        *static_cast<decltype(reference)*>(entry.GetClass().FindField(field)->In(entry)) = reference;
    };
    set("m_IconImage", Ref<Image>(icon.Get<Image>()));
    set("m_LabelRichText", Ref<Label>(label));

    int clicks = 0;
    // The row has no sprite, which hides the icon. The handler refills the row without a handler,
    // so the second tap is not counted.
    entry.Init(Value("mesh"), nullptr, "A mesh", {}, [&](ReportEntry& clicked) {
        ++clicks;
        clicked.Init(LogLevel::Warning, nullptr, 3, "Seen", {});
    });
    EXPECT_FALSE(icon.IsActive());
    EXPECT_EQ(entry.Text(), "A mesh");
    Step();
    Tap({100.0f, 20.0f});
    Tap({100.0f, 20.0f});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(entry.Text(), "Seen");
    EXPECT_EQ(entry.SpriteIndex(), 3);
}

}  // namespace
}  // namespace Template
