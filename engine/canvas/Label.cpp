/*
 * Lays out text for a rectangle and turns it into quads that take their pictures from the glyph
 * atlas. TextChanged drops the cached sizes and marks everything, while MarkMesh only declares the
 * layout outdated. The layout itself is made lazily: Layout, ShownFontSize and ShownFont go
 * through Update, which searches for a fitting size or reuses the last one. PreferredSize has
 * caches of its own, because it measures at the greatest size and not at the fitted one.
 */
#include "engine/canvas/Label.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvases.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/text/GlyphAtlas.h"

#include <limits>

namespace Engine {
namespace {

constexpr float Unlimited = std::numeric_limits<float>::max();

// Shared by all labels without their own material, so that they are drawn in one call.
struct TextMaterial {
    Ref<Material> material = [] {
        Ref<Material> made = CreateAsset<Material>();
        made->SetShading(Shading::Text);
        return made;
    }();
};

}  // namespace

void Label::SetText(std::string text) {
    if (Change(m_text, std::move(text)))
        TextChanged();
}

void Label::SetFont(const Ref<Font>& font) {
    if (Change(m_font, font))
        TextChanged();
}

void Label::SetFontSize(float size) {
    if (Change(m_size, size))
        TextChanged();
}

void Label::SetAutoSize(bool automatic, float least, float most) {
    // The single | evaluates all three calls; with || the first change would keep the later values
    // from being stored. The greatest size goes into m_size, which is also the fixed size when
    // nothing is fitted.
    if (Change(m_isAutoSized, automatic) | Change(m_leastSize, least) | Change(m_size, most))
        TextChanged();
}

void Label::SetStyle(bool bold, bool italic) {
    if (Change(m_isBold, bold) | Change(m_isItalic, italic))
        TextChanged();
}

void Label::SetAlignment(HorizontalAlignment horizontal, VerticalAlignment vertical) {
    // m_fitted and m_wanted stay, so no size is searched again, but Update makes a new layout with
    // the new alignment.
    if (Change(m_horizontal, horizontal) | Change(m_vertical, vertical))
        MarkMesh();
}

void Label::SetWraps(bool wraps) {
    if (Change(m_wraps, wraps))
        TextChanged();
}

void Label::SetRich(bool rich) {
    if (Change(m_isRich, rich))
        TextChanged();
}

void Label::TextChanged() {
    m_wanted.reset();
    m_fitted.reset();
    MarkAll();
}

void Label::MarkMesh() {
    m_isSet = false;
    Graphic::MarkMesh();
}

void Label::RectChanged() {
    // The fitted size was chosen for the old rectangle. m_wanted stays, since it is measured
    // without wrapping.
    m_fitted.reset();
    MarkMesh();
    if (m_wraps)
        MarkLayout();  // the height depends on the width
}

// ---- Layout

TextLayout Label::SetAt(const Ref<Font>& font, float size, float width) const {
    const TextStyle style{size, m_isBold, m_isItalic, false, false, GetColour()};
    // Without markup the whole text is a single run, so tags appear as written.
    const std::vector<TextRun> runs =
        m_isRich ? ReadMarkup(m_text, style) : std::vector(1, TextRun{m_text, style});
    return {runs, font ? *font : *Font::Default(), {width, m_lineSpacing, m_horizontal}};
}

Label::SizeRange Label::FontSizes() const {
    if (m_isAutoSized)
        return {m_leastSize, m_size};
    return {FontSize(), FontSize()};
}

void Label::Update() const {
    if (m_isSet)
        return;
    const SizeRange sizes = FontSizes();
    // An empty m_fitted equals no range, so the search runs after a change of text or rectangle.
    // Otherwise one layout at the known font and size is enough.
    if (m_fitted == sizes) {
        FitsAt(m_shownFont, m_shownSize);
    } else {
        Fit(sizes);
        m_fitted = sizes;
    }
    m_isSet = true;
}

void Label::Fit(const SizeRange& sizes) const {
    if (FitsAt(m_font, sizes.most) || sizes.least >= sizes.most)
        return;
    float least = sizes.least, most = sizes.most;
    // Halves the range until it spans at most half a unit: from 10 to 36 this takes six trials,
    // the span falling from 26 to about 0.4. The lower end is a size that fitted or the lower
    // limit, which is used even if the text overflows there.
    while (most - least > 0.5f) {
        const float middle = (least + most) / 2.0f;
        (FitsAt(m_font, middle) ? least : most) = middle;
    }
    // The last trial may have been one that did not fit, and FitsAt leaves its layout behind, so
    // the chosen size is laid out again.
    FitsAt(m_font, least);
}

bool Label::FitsAt(const Ref<Font>& font, float size) const {
    const Vector2 room = GetRectTransform().Size();
    m_shownFont = font;
    m_shownSize = size;
    m_layout = SetAt(font, size, m_wraps ? room.x : Unlimited);
    return m_layout.Size().x <= room.x + 0.5f && m_layout.Size().y <= room.y + 0.5f;
}

const TextLayout& Label::Layout() const {
    Update();
    return m_layout;
}

float Label::ShownFontSize() const {
    Update();
    return m_shownSize;
}

const Ref<Font>& Label::ShownFont() const {
    Update();
    return m_shownFont;
}

Vector2 Label::OriginOfText() const {
    const Rect rect = GetRectTransform().GetRect();
    // Negative where the text overflows; an alignment value of 1 then spreads the overflow evenly
    // over both sides.
    const Vector2 free = rect.Size() - Layout().Size();
    return {rect.x + free.x * static_cast<float>(m_horizontal) / 2.0f,
            rect.Top() - free.y * static_cast<float>(m_vertical) / 2.0f};
}

float Label::PreferredSize(Axis axis) const {
    if (!m_wanted) {
        m_wanted = SetAt(m_font, FontSizes().most, Unlimited).Size();
        // Replaces the height measured for the former text, which would otherwise be reused at an
        // unchanged width.
        m_wantedInWidth = *m_wanted;
    }
    if (axis == Axis::Horizontal)
        return m_wanted->x;
    const float width = GetRectTransform().Size().x;
    if (!m_wraps || width >= m_wanted->x)
        return m_wanted->y;
    if (m_wantedInWidth.x != width)
        m_wantedInWidth = {width, SetAt(m_font, FontSizes().most, width).Size().y};
    return m_wantedInWidth.y;
}

// ---- Drawing

Ref<Texture> Label::MainTexture() const {
    return Current().GetCanvases().Glyphs().GetTexture();
}

Ref<Material> Label::MaterialForDrawing() const {
    return GetMaterial() ? GetMaterial() : Current().Keep<TextMaterial>().material;
}

void Label::BuildMesh(MeshBuilder& mesh) {
    GlyphAtlas& glyphs = Current().GetCanvases().Glyphs();
    const Vector2 origin = OriginOfText();
    // Bars come before the glyphs, so that the text is drawn over them. Both use the atlas texture
    // and fit into one mesh.
    for (const TextLayout::Bar& bar : Layout().Bars()) {
        mesh.AddRect({origin.x + bar.rect.x, origin.y + bar.rect.y, bar.rect.width, bar.rect.height},
                     glyphs.Solid(), bar.colour);
    }
    for (const TextLayout::Glyph& glyph : Layout().Glyphs()) {
        const GlyphAtlas::Place& place = glyphs.Find(*glyph.face, glyph.number);
        if (place.box.width <= 0.0f)
            continue;
        // The box is relative to the font size: at size 36, a box.x of 0.1 shifts the glyph by 3.6
        // units.
        const Vector2 corner = origin + glyph.position + Vector2(place.box.x, place.box.y) * glyph.size;
        mesh.AddRect({corner.x, corner.y, place.box.width * glyph.size, place.box.height * glyph.size},
                     place.uv, glyph.colour);
    }
}

}  // namespace Engine
