#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/layout/Layout.h"
#include "engine/text/TextLayout.h"

#include <optional>
#include <string>

namespace Engine {

// Displays text, with optional markup (see ReadMarkup). On a canvas in the world it is a sign.
class Label : public Graphic, public LayoutSource {
public:
    const std::string& Text() const { return m_text; }  // including markup
    void SetText(std::string text);

    const Ref<Font>& GetFont() const { return m_font; }  // null: the default font
    void SetFont(const Ref<Font>& font);
    // In canvas units; the maximum when the size is fitted automatically.
    virtual float FontSize() const { return m_size; }
    virtual void SetFontSize(float size);
    float LeastFontSize() const { return m_leastSize; }  // when the size is fitted automatically
    float ShownFontSize() const;
    const Ref<Font>& ShownFont() const;
    void SetAutoSize(bool automatic, float least, float most);
    bool IsAutoSized() const { return m_isAutoSized; }
    bool IsBold() const { return m_isBold; }
    bool IsItalic() const { return m_isItalic; }
    void SetStyle(bool bold, bool italic);
    void SetAlignment(HorizontalAlignment horizontal, VerticalAlignment vertical);
    HorizontalAlignment GetHorizontalAlignment() const { return m_horizontal; }
    VerticalAlignment GetVerticalAlignment() const { return m_vertical; }
    void SetWraps(bool wraps);
    void SetRich(bool rich);  // whether markup is interpreted
    bool IsRich() const { return m_isRich; }

    const TextLayout& Layout() const;  // as fitted into its rectangle
    // The position of a glyph, or of the end of the text, in local space.
    Vector2 OriginOfText() const;

    Ref<Texture> MainTexture() const override;
    Ref<Material> MaterialForDrawing() const override;
    float MinSize(Axis) const override { return 0.0f; }
    float PreferredSize(Axis axis) const override;

    void MarkMesh() override;

protected:
    // The sizes between which the text is shown. They are equal when nothing is fitted.
    struct SizeRange {
        float least, most;
        bool operator==(const SizeRange&) const = default;
    };
    virtual SizeRange FontSizes() const;
    // Chooses the font and the size for the current rectangle: those of the last call of FitsAt count.
    virtual void Fit(const SizeRange& sizes) const;
    bool FitsAt(const Ref<Font>& font, float size) const;
    void TextChanged();

    void BuildMesh(MeshBuilder& mesh) override;
    void RectChanged() override;
    void FieldsChanged() override { TextChanged(); }

private:
    FIELDS(Graphic, m_text, m_font, m_size, m_isAutoSized, m_leastSize, m_isBold, m_isItalic, m_isRich,
           m_horizontal, m_vertical, m_wraps, m_lineSpacing)
    TextLayout SetAt(const Ref<Font>& font, float size, float width) const;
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
    mutable Ref<Font> m_shownFont;
    mutable float m_shownSize = 0.0f;
    mutable std::optional<SizeRange> m_fitted;  // what the shown font and size were chosen from
    // Preferred size, unwrapped and wrapped to the current width.
    mutable std::optional<Vector2> m_wanted;
    mutable Vector2 m_wantedInWidth{0.0f};
};

}  // namespace Engine
