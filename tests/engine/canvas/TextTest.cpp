/*
 * Creates labels on a test canvas and checks how markup is split, lines break, sizes adapt, glyph
 * edges are stored and meshes are rebuilt. PutLabel makes the label a test works with, and InkIn
 * reads the drawn frame back to tell where text appears. A new text leaves the mesh of a label
 * outdated until the canvases are asked for their Pictures, so the tests about meshes and texture
 * coordinates call Pictures first and compare afterwards.
 */
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/Drawing.h"
#include "engine/text/DistanceField.h"
#include "engine/text/GlyphAtlas.h"
#include "tests/engine/canvas/CanvasGame.h"

using namespace Engine;

namespace {

class TextTest : public CanvasGame {
protected:
    Label& PutLabel(const Rect& rect, const std::string& text, float size) {
        Label& label = Put("Label", rect).Add<Label>();
        label.SetFontSize(size);
        label.SetText(text);
        return label;
    }
    // The number of dark pixels.
    int InkIn(const Rect& rect) {
        // Green alone decides what counts as dark, which is enough for black text on light paper.
        // The loops leave out the far edges, so adjoining rectangles with whole coordinates count
        // no pixel twice.
        const Picture picture = game.GetDrawing().Capture();
        int ink = 0;
        for (int y = static_cast<int>(rect.y); y < static_cast<int>(rect.Top()); ++y) {
            for (int x = static_cast<int>(rect.x); x < static_cast<int>(rect.Right()); ++x)
                ink += picture.At(x, y).g < 128;
        }
        return ink;
    }
};

}  // namespace

TEST_F(TextTest, MarkupChangesTheLookOnTheWay) {
    struct Case {
        const char* text;
        std::vector<std::string> runs;
    };
    // A run ends where the style changes. Tags that are not understood, such as <unknown> or
    // <color=none>, stay in the text and join the characters around them. A line break becomes
    // "\n" within its run, in either case of letters. Closing b while i is still open also starts
    // a new run.
    for (const Case& one :
         {Case{"plain", {"plain"}}, Case{"a<b>b</b>c", {"a", "b", "c"}},
          Case{"<color=#FF0000>3</color><color=red>4</color>/<color=none>", {"3", "4", "/<color=none>"}},
          Case{"1 < 2 <unknown>", {"1 < 2 <unknown>"}}, Case{"a<br>b<BR>", {"a\nb\n"}},
          Case{"<b>a<i>b</b>c", {"a", "b", "c"}}}) {
        std::vector<std::string> runs;
        for (const TextRun& run : ReadMarkup(one.text, {}))
            runs.push_back(run.text);
        EXPECT_EQ(runs, one.runs) << one.text;
    }
    // A percentage refers to the size passed in, so 150% of 20 is 30, while a bare number replaces
    // it. The second tag is not closed and still applies.
    const std::vector<TextRun> sizes = ReadMarkup("<size=150%>a</size><size=10>b", {.size = 20.0f});
    EXPECT_EQ(sizes[0].style.size, 30.0f);
    EXPECT_EQ(sizes[1].style.size, 10.0f);
}

TEST_F(TextTest, ColoursHaveNames) {
    // The names stand for the engine's own shades rather than pure colours, and capitals make no
    // difference. That the third text is just "c" shows that white is known too, since an unknown
    // colour would leave its tag in the text.
    const std::vector<TextRun> runs =
        ReadMarkup("<color=red>a</color><color=Green>b</color><color=white>c", {});
    ASSERT_EQ(runs.size(), 3u);
    EXPECT_EQ(runs[0].style.colour, ColourOf("#C93A36"));
    EXPECT_EQ(runs[1].style.colour, ColourOf("#23803C"));
    EXPECT_EQ(runs[2].text, "c");
}

TEST_F(TextTest, LinesBreakBetweenWords) {
    const Label& label = PutLabel({0, 0, 150, 400}, "A crane lifts cars\nand more", 30.0f);
    // The first paragraph is too wide for 150 and wraps once; the line break in the text adds the
    // third line.
    EXPECT_EQ(label.Layout().LineCount(), 3);
    EXPECT_LE(label.Layout().Size().x, 150.0f);
    const float lineHeight = label.Layout().Size().y / 3.0f;
    EXPECT_NEAR(lineHeight, 40.0f, 3.0f);
    // The preferred width exceeds the 150 of the rectangle, so it is not limited by the wrapping.
    EXPECT_GT(label.PreferredSize(Axis::Horizontal), 200.0f);
}

// French uses narrow spaces as group separators, which many fonts do not have.
TEST_F(TextTest, EveryCharacterHasAGlyph) {
    const Label& label = PutLabel({0, 0, 500, 100}, "12\u202f450 € → Größe façade œuvre ✓ Привет", 30.0f);
    // By the convention of font files, glyph 0 is the one shown for a missing character.
    for (const TextLayout::Glyph& glyph : label.Layout().Glyphs())
        EXPECT_NE(glyph.number, 0u);
    EXPECT_EQ(label.Layout().LineCount(), 2);
}

TEST_F(TextTest, AnAutomaticSizeFits) {
    Label& label = PutLabel({0, 0, 100, 40}, "Compactor of the yard", 60.0f);
    label.SetAutoSize(true, 5.0f, 60.0f);
    label.SetWraps(false);
    EXPECT_LE(label.Layout().Size().x, 100.5f);
    // The lower limit matters as well: the text has to nearly fill the width of 100, not merely
    // shrink until it fits.
    EXPECT_GT(label.Layout().Size().x, 90.0f);
    label.SetText("Up");
    // The size is found afresh for each text, so a short one grows again after a long one has
    // shrunk it.
    EXPECT_GT(label.ShownFontSize(), 25.0f);
}

TEST_F(TextTest, HasInkWhereItStands) {
    PutImage("Paper", {0, 0, 500, 800});
    Label& label = PutLabel({100, 300, 300, 100}, "Schrott", 60.0f);
    label.SetColour({0.0f, 0.0f, 0.0f, 1.0f});
    Step();
    EXPECT_GT(InkIn({100, 300, 300, 100}), 800);
    EXPECT_EQ(InkIn({0, 0, 500, 290}), 0);
    EXPECT_EQ(InkIn({0, 410, 500, 380}), 0);
    label.SetText("");
    Step();
    EXPECT_EQ(InkIn({0, 0, 500, 800}), 0);
}

TEST_F(TextTest, GlyphsKnowHowFarTheirEdgeIs) {
    // The field is wider than the glyph by the reach on each side, so that distances outside the
    // edge have room.
    constexpr int size = 20, full = size + 2 * DistanceFieldReach;
    std::vector<std::uint8_t> square(size * size, 255);
    for (int row = 0; row < size; ++row)
        // A quarter of its last column is covered.
        square[static_cast<std::size_t>(row) * size + size - 1] = 64;
    const std::vector<std::uint8_t> field = DistanceField(square, size, size);
    ASSERT_EQ(field.size(), static_cast<std::size_t>(full * full));
    const auto pixelsInside = [&](int x, int y) {
        // Coordinates are those of the glyph, so negative ones lie in the margin. The value 128
        // marks the edge, and more means inside.
        const std::uint8_t value =
            field[static_cast<std::size_t>((y + DistanceFieldReach) * full + x + DistanceFieldReach)];
        return (value - 128) / (128.0f / DistanceFieldReach);
    };
    struct Case {
        int x, y;
        float inside;
    };
    // Distances are taken at pixel centres. With a quarter of column 19 covered, the right edge
    // lies at 19.25: the centre of pixel 19, at 19.5, is 0.25 outside, and that of pixel 17 is
    // 1.75 inside. The middle is farther from the edges than a byte can express, so its value
    // stops just below the reach.
    for (const Case& one :
         {Case{0, 10, 0.5f}, Case{4, 10, 4.5f}, Case{-3, 10, -2.5f}, Case{10, 22, -2.5f},
          Case{19, 10, -0.25f}, Case{17, 10, 1.75f}, Case{-4, -3, -4.6f}, Case{10, 10, 7.9f}})
        EXPECT_NEAR(pixelsInside(one.x, one.y), one.inside, 0.6f) << one.x << " " << one.y;
}

TEST_F(TextTest, OnlyWhatHasChangedIsBuiltAnew) {
    Label& first = PutLabel({0, 0, 200, 50}, "First", 30.0f);
    const Label& second = PutLabel({0, 100, 200, 50}, "Second", 30.0f);
    game.GetCanvases().Pictures();
    EXPECT_TRUE(first.IsMeshBuilt() && second.IsMeshBuilt());
    first.SetText("Changed");
    EXPECT_FALSE(first.IsMeshBuilt());
    EXPECT_TRUE(second.IsMeshBuilt());
    const CanvasPicture& picture = *game.GetCanvases().Pictures().front();
    EXPECT_TRUE(first.IsMeshBuilt());
    // Both labels fit into one batch, even though just one of them was rebuilt.
    EXPECT_EQ(picture.batches.size(), 1u);
}

TEST_F(TextTest, ACanvasThatWasOffKnowsWhereItsGlyphsAre) {
    Label& label = PutLabel({0, 0, 200, 50}, "Text", 30.0f);
    // With a canvas of its own, the label can be switched off while the others go on being drawn.
    auto& board = label.GetSceneObject().Add<Canvas>();
    board.SetOwnOrder(true);
    game.GetCanvases().Pictures();
    board.Turn(false);
    const std::uint32_t before = game.GetCanvases().Glyphs().Generation();
    // Each round shows 64 new letters, until the atlas has to rearrange its glyphs and counts up
    // its generation.
    for (char32_t first = 0x400; game.GetCanvases().Glyphs().Generation() == before; first += 0x40) {
        std::string letters;
        // Encodes two bytes of UTF-8 by hand: 0x400 becomes 0xD0 0x80. This holds below 0x800, and
        // the assertion below ends the loop before that.
        for (char32_t letter = first; letter < first + 0x40; ++letter)
            letters += {static_cast<char>(0xC0 | letter >> 6), static_cast<char>(0x80 | (letter & 0x3F))};
        PutLabel({0, 100, 500, 500}, letters, 30.0f);
        game.GetCanvases().Pictures();
        ASSERT_LT(first, 0x7C0u);
    }
    board.Turn(true);
    game.GetCanvases().Pictures();
    const Vector2 shown = board.Content().Draw().vertices.front().uv;
    // The coordinates shown after switching on must equal those of a forced rebuild; stale ones
    // would point at other places in the atlas.
    board.Content().BuildAnew();
    EXPECT_EQ(shown, board.Content().Draw().vertices.front().uv);
}

TEST_F(TextTest, ALabelThatIsToldWhatItKnowsStaysAsItIs) {
    Label& label = PutLabel({0, 0, 200, 50}, "Same", 30.0f);
    game.GetCanvases().Pictures();
    // Each setter gets the value the label already has, which must not cost a new mesh.
    label.SetText("Same");
    label.SetFont(label.GetFont());
    label.SetStyle(label.IsBold(), label.IsItalic());
    label.SetAlignment(label.GetHorizontalAlignment(), label.GetVerticalAlignment());
    label.SetMaterial(label.GetMaterial());
    EXPECT_TRUE(label.IsMeshBuilt());
}
