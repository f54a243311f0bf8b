#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/layout/Layout.h"
#include "engine/text/TextLayout.h"

#include <optional>
#include <string>

namespace Engine {

// Shows a text, which may change its look on the way (see ReadMarkup). On a canvas in the world it is a sign.
class Label : public Graphic, public LayoutSource {
public:
    const std::string& Text() const { return m_text; }  // as it was written, with its markup
    void SetText(std::string text);

    const Ref<Font>& GetFont() const { return m_font; }  // null: the default one
    void SetFont(const Ref<Font>& font);
    float FontSize() const { return m_size; }  // in canvas units; the largest, when it is found automatically
    void SetFontSize(float size);
    float ShownFontSize() const;
    void SetAutoSize(bool automatic, float least, float most);
    bool IsAutoSized() const { return m_isAutoSized; }
    float LeastFontSize() const { return m_leastSize; }
    bool IsBold() const { return m_isBold; }
    bool IsItalic() const { return m_isItalic; }
    void SetStyle(bool bold, bool italic);
    void SetAlignment(HorizontalAlignment horizontal, VerticalAlignment vertical);
    HorizontalAlignment GetHorizontalAlignment() const { return m_horizontal; }
    VerticalAlignment GetVerticalAlignment() const { return m_vertical; }
    void SetWraps(bool wraps);
    bool Wraps() const { return m_wraps; }
    void SetRich(bool rich);  // whether it reads markup
    bool IsRich() const { return m_isRich; }

    const TextLayout& Layout() const;  // as it stands in its rectangle
    // Where a glyph stands, or the end of the text, from the lower left corner of the rectangle's own space.
    Vector2 OriginOfText() const;

    Ref<Texture> MainTexture() const override;
    Ref<Material> MaterialForDrawing() const override;
    float MinSize(Axis) const override { return 0.0f; }
    float PreferredSize(Axis axis) const override;

    void MarkMesh() override;

protected:
    void BuildMesh(MeshBuilder& mesh) override;
    void RectChanged() override;
    void FieldsChanged() override { TextChanged(); }

private:
    FIELDS(Graphic, m_text, m_font, m_size, m_isAutoSized, m_leastSize, m_isBold, m_isItalic, m_isRich,
           m_horizontal, m_vertical, m_wraps, m_lineSpacing)
    void TextChanged();
    TextLayout SetAt(float size, float width) const;
    void Update() const;

    std::string m_text;
    Ref<Font> m_font;
    float m_size = 36.0f;
    bool m_isAutoSized = false;
    float m_leastSize = 10.0f;
    bool m_isBold = false, m_isItalic = false;
    bool m_isRich = true;
    HorizontalAlignment m_horizontal = HorizontalAlignment::Centre;
    VerticalAlignment m_vertical = VerticalAlignment::Middle;
    bool m_wraps = true;
    float m_lineSpacing = 1.0f;

    mutable bool m_isSet = false;
    mutable TextLayout m_layout;
    mutable float m_shownSize = 0.0f;
    // The room that it would like: in lines as they are written, and in the width that it has.
    mutable std::optional<Vector2> m_wanted;
    mutable Vector2 m_wantedInWidth{0.0f};
};

}  // namespace Engine
