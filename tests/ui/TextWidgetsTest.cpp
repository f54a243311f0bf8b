/*
 * Puts single text widgets on a canvas and checks the text, font, size and material they end up
 * with. Fields are authored while the object is inactive, so that a widget sees them when it
 * wakes; later changes go through its setters or through a node. Bind does the same for a
 * populator added to an existing label. Many checks compare the size asked for, FontSize, with the
 * one drawn, ShownFontSize.
 */
#include "tests/ui/WidgetGame.h"
#include "ui/widgets/texts/FontGroup.h"
#include "ui/widgets/texts/ScaledTexts.h"
#include "ui/widgets/texts/TextElement.h"
#include "ui/widgets/texts/TextPopulators.h"

using namespace Corvane;

namespace {

class TextWidgetsTest : public WidgetGame {
protected:
    static Ref<Font> FontOf(float size) {
        Ref<Font> font = CreateAsset<Font>();
        Author<float>(*font, "nativeSize", size);
        return font;
    }
    // The object is switched off while the populator is added, so that the node and the authored
    // fields are in place before it becomes active. The frame at the end lets the node's values
    // reach the label.
    template <class TNode, class TPopulator>
    void Bind(Label& label, const Ref<TNode>& node, const std::function<void(TPopulator&)>& author = {}) {
        SceneObject& object = label.GetSceneObject();
        object.SetActive(false);
        TPopulator& populator = object.Add<TPopulator>();
        populator.Register(node.Get());
        if (author)
            author(populator);
        object.SetActive(true);
        Step();
    }
};

}  // namespace

TEST_F(TextWidgetsTest, FontsGrowWithAnotherRectangle) {
    RectTransform& reference = RectOf(*canvas->Get<Canvas>());
    // Takes any text type, as ScaledText and ScaledRichText have fields of the same names.
    const auto scaled = [&](auto& text, ReferenceSide mode, float length, float size) {
        Author<Ref<RectTransform>>(text, "referenceTransform", &reference);
        Author<ReferenceSide>(text, "mode", mode);
        Author<float>(text, "targetSize", length);
        Author<float>(text, "targetFontSize", size);
    };
    struct Case {
        ReferenceSide mode;
        float length, size, shown, shownRich;
    };
    for (const Case& one : {
             // The shown size is the target size times the side divided by the target length: 500
             // / 1000 * 45 = 22.5, which ScaledText turns into 22. By height it is 800 / 400 * 20
             // = 40. A length of 0 cannot be divided by, so the size stays as it is.
             Case{ReferenceSide::Width, 1000.0f, 45.0f, 22.0f, 22.5f},  // the canvas is 500 x 800
             Case{ReferenceSide::Height, 400.0f, 20.0f, 40.0f, 40.0f},
             Case{ReferenceSide::Unscaled, 1000.0f, 40.0f, 40.0f, 40.0f},
             Case{ReferenceSide::Width, 0.0f, 40.0f, 40.0f, 40.0f},
         }) {
        const auto author = [&](auto& text) { scaled(text, one.mode, one.length, one.size); };
        EXPECT_EQ(PutWidget<ScaledText>({0, 0, 300, 100}, author).ShownFontSize(), one.shown);
        EXPECT_EQ(PutWidget<ScaledRichText>({0, 0, 300, 100}, author).ShownFontSize(), one.shownRich);
    }
    // The text cannot fit, so it ends at the lower limit, which grows with the canvas: 10 * 500 /
    // 400 = 12.5.
    auto& fitted = PutWidget<ScaledRichText>({0, 0, 40, 10}, [&](ScaledRichText& text) {
        scaled(text, ReferenceSide::Width, 400.0f, 0.0f);
        text.SetAutoSize(true, 10.0f, 30.0f);
        text.SetText("Far too long for this place");
    });
    EXPECT_EQ(fitted.ShownFontSize(), 12.0f) << "12.5, to the even number";
    // The canvas is now 800 wide, so the lower limit becomes 10 * 800 / 400 = 20.
    game.GetScreen().Resize(800, 800);
    Step();
    Step();
    EXPECT_EQ(fitted.ShownFontSize(), 20.0f) << "with the canvas";
}

TEST_F(TextWidgetsTest, ALabelCanRepeatAnother) {
    auto& title = PutWidget<CorvaneRichText>({0, 0, 300, 100});
    title.SetText("<b>Scrap</b>");
    auto& shadow = PutWidget<CorvaneRichText>({2, -2, 300, 100}, [&](CorvaneRichText& text) {
        Author<Ref<CorvaneRichText>>(text, "mirrorText", &title);
    });
    EXPECT_EQ(shadow.Text(), "<b>Scrap</b>");
    // The copy has to follow at once, with no frame in between.
    title.SetText("Yard");
    EXPECT_EQ(shadow.Text(), "Yard");

    const Ref<Material> own = shadow.MaterialForDrawing(), glow = CreateAsset<Material>();
    shadow.SetOverrideMaterial(glow);
    EXPECT_EQ(shadow.MaterialForDrawing(), glow);
    EXPECT_EQ(shadow.OriginalMaterial(), own);
    // Null takes the override away, and the material from before is drawn again.
    shadow.SetOverrideMaterial(nullptr);
    EXPECT_EQ(shadow.MaterialForDrawing(), own);

    // The frame lets the destruction take place. Were the shadow still attached to the title, the
    // next change of text would reach a dead object.
    Destroy(&shadow.GetSceneObject());
    Step();
    title.SetText("Alone");  // nobody listens any more
}

TEST_F(TextWidgetsTest, TheFontIsChosenForTheSize) {
    const Ref<FontGroup> group = CreateAsset<FontGroup>();
    // A group without fonts has nothing to offer and answers null.
    EXPECT_EQ(group->GetBestFontForSize(10), nullptr);
    const Ref<Font> small = FontOf(12), middle = FontOf(24), large = FontOf(48);
    Author<std::vector<Ref<Font>>>(*group, "fontsBySize", {small, middle, large});
    // The choice is the smallest font whose native size is at least the one asked for: 12 still
    // takes the font of 12, 13 takes that of 24. Beyond the largest, such as 100, the largest has
    // to do.
    for (const auto& [size, font] : std::vector<std::pair<float, Ref<Font>>>{
             {10, small}, {12, small}, {13, middle}, {24, middle}, {30, large}, {100, large}})
        EXPECT_EQ(group->GetBestFontForSize(size), font) << size;

    auto& text = PutWidget<TextElement>({0, 0, 200, 40}, [&](TextElement& element) {
        Author<Ref<FontGroup>>(element, "bestFitFontGroup", group);
        element.SetAutoSize(true, 1.0f, 60.0f);
        element.SetText("Crane");
    });
    const float once = text.ShownFontSize();
    EXPECT_GT(once, 24.0f);
    EXPECT_EQ(once, std::trunc(once));
    // A fitted size above 24 is more than the middle font covers, so the large one is used.
    EXPECT_EQ(text.ShownFont(), large);
    text.SetText("Compactor, crane and three breakers");
    EXPECT_LT(text.ShownFontSize(), once);
    // The longer text has to shrink until it fits the height of 40, with half a unit of tolerance.
    // The font is chosen again for the new size.
    EXPECT_LE(text.Layout().Size().y, 40.5f);
    EXPECT_NE(text.ShownFont(), large);
    // A rectangle without room does not press the text down to the lower limit of 1: it is shown
    // at 60, which again calls for the large font.
    RectOf(text).SetSizeDelta({0, 0});
    EXPECT_EQ(text.ShownFontSize(), 60.0f);
    EXPECT_EQ(text.ShownFont(), large);
    EXPECT_EQ(text.FontSize(), 60.0f) << "the authored size stays";
}

TEST_F(TextWidgetsTest, PopulatorsWriteTheTextAndItsLook) {
    const auto node = CreateAsset<UiDataStorageNodeText>();
    node->text.SetValue(LocalisationString(nullptr, "Straße"));
    node->suffix.SetValue("!");
    node->fontSize.SetValue(30.0f);
    // The scale applies to the node's font size: 30 * 0.55 = 16.5, and the labels get the whole
    // number 16.
    node->fontScale.SetValue(0.55f);
    node->font.SetValue(FontOf(1));
    node->proFont.SetValue(FontOf(2));
    auto &plain = PutWidget<Label>({0, 0, 300, 50}), &rich = PutWidget<Label>({0, 0, 300, 50});
    Bind<UiDataStorageNodeText, UiTextPopulator>(plain, node, [](UiTextPopulator& populator) {
        Author<LetterCase>(populator, "mode", LetterCase::UpperCase);
    });
    Bind<UiDataStorageNodeText, UiRichTextPopulator>(rich, node);
    // Upper case turns the sharp s into two letters, so the text grows longer than its source.
    EXPECT_EQ(plain.Text(), "*STRASSE!");
    EXPECT_EQ(rich.Text(), "*Straße!");
    EXPECT_EQ(plain.FontSize(), 16.0f);
    // Both populators read the same node but take different fonts from it: the plain one font, the
    // rich one proFont.
    EXPECT_EQ(plain.GetFont(), node->font.Value());
    EXPECT_EQ(rich.GetFont(), node->proFont.Value());

    auto& fitted = PutWidget<ScaledRichText>(
        {0, 0, 300, 50}, [](ScaledRichText& text) { text.SetAutoSize(true, 10.0f, 12.0f); });
    Bind<UiDataStorageNodeText, UiRichTextPopulator>(fitted, node);
    // The node sets the size to 16, yet the upper limit of 12 still bounds what is drawn.
    EXPECT_EQ(fitted.FontSize(), 16.0f);
    EXPECT_EQ(fitted.ShownFontSize(), 12.0f) << "its limits are its own";
}

TEST_F(TextWidgetsTest, ATypewriterRevealsEachNewTextOnce) {
    const auto node = CreateAsset<UiDataStorageNodeText>();
    node->text.SetValue(LocalisationString(nullptr, "Hey"));
    auto& label = PutWidget<Label>({0, 0, 300, 50});
    Bind<UiDataStorageNodeText, UiTypewriteTextPopulator>(
        label, node,
        [](UiTypewriteTextPopulator& populator) { Author<float>(populator, "letterPause", 0.05f); });
    std::vector<std::string> seen{label.Text()};
    // Only changes are recorded, so the number of frames per letter does not matter. The frames
    // left over after the last letter would reveal a text that is typed a second time.
    for (int frame = 0; frame < 30; ++frame) {
        Step();
        if (label.Text() != seen.back())
            seen.push_back(label.Text());
    }
    EXPECT_EQ(seen, (std::vector<std::string>{"", "*", "*H", "*He", "*Hey"}));
    // A new text starts from nothing again, so the old one must be gone after one frame.
    node->text.SetValue(LocalisationString(nullptr, "You"));
    Step();
    EXPECT_EQ(label.Text(), "");
}
