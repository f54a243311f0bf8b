/*
 * Draws elements from a pool of canvas objects and reads clicks straight from the touches. Box
 * takes the next piece of the pool, activates it and fills it; Button and Toggle call Box and then
 * ask IsClicked. The first piece taken in a frame restarts the count, and LateFrame hides the
 * pieces beyond it, so an element vanishes once it is no longer drawn. A click spans several
 * frames, so the pressed rectangle is remembered between them.
 */
#include "services/gui/ImmediateGui.h"

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/text/TextLayout.h"

#include <algorithm>

namespace Corvane {
namespace {

struct RunningGui {
    BackRef<ImmediateGui> gui;
};

constexpr int OverEverything = 30000;

// A picture is 1.25 times as high as the font size and keeps its proportions: at font size 16, a
// sprite of 64 by 32 becomes 40 by 20.
Vector2 IconSize(const GuiContent& content, const GuiStyle& style) {
    if (!content.image)
        return Vector2(0.0f);
    const Vector2 size = content.image->GetRect().Size();
    const float height = style.fontSize * 1.25f;
    return {height * size.x / size.y, height};
}

// The space between picture and text.
float GapOf(const GuiContent& content, const GuiStyle& style) {
    return content.image && !content.text.empty() ? style.margin : 0.0f;
}

}  // namespace

ImmediateGui& ImmediateGui::Instance() {
    BackRef<ImmediateGui>& gui = Current().Keep<RunningGui>().gui;
    if (!gui) {
        SceneObject& object = CreateRectObject("Immediate Gui");
        object.Add<Canvas>().SetOrder(OverEverything);
        gui = object.Add<ImmediateGui>();
    }
    return *gui;
}

// ---- Drawing

Vector2 ImmediateGui::CalcSize(const GuiContent& content, const GuiStyle& style) const {
    const Vector2 icon = IconSize(content, style);
    Vector2 words(0.0f);
    if (!content.text.empty())
        words = TextLayout({{content.text, {.size = style.fontSize}}}, *Font::Default(), {}).Size();
    // Picture and text stand side by side, so widths add up and the larger height counts. A 20 by
    // 20 picture, text of 50 by 18 and a margin of 4 give 82 by 28.
    return Vector2(icon.x + GapOf(content, style) + words.x, std::max(icon.y, words.y)) + 2.0f * style.margin;
}

ImmediateGui::Piece& ImmediateGui::NextPiece() {
    const std::uint32_t frame = Current().GetClock().FrameNumber();
    // Only the first call in a frame sees a different number here, so later calls continue the
    // count.
    if (std::exchange(m_frame, frame) != frame)
        m_used = 0;
    // Growing can move the vector's contents, so a returned reference must not be kept past the
    // next call.
    if (m_used == m_pieces.size()) {
        SceneObject& object = CreateRectObject("Piece", &GetSceneObject());
        auto& background = object.Add<Image>();
        background.SetTakesPointers(false);
        auto& icon = CreateRectObject("Icon", &object).Add<Image>();
        icon.SetTakesPointers(false);
        auto& label = CreateRectObject("Text", &object).Add<Engine::Label>();
        label.SetTakesPointers(false);
        label.SetRich(false);
        label.SetWraps(false);
        // Stretches the label over the whole piece, so that the offsets set in PlaceContent act as
        // margins.
        RectOf(label).SetAnchors(Vector2(0.0f), Vector2(1.0f));
        m_pieces.push_back({background, icon, label});
    }
    return m_pieces[m_used++];
}

void ImmediateGui::Box(const Rect& rect, const GuiContent& content, const GuiStyle& style) {
    const auto shade = [this](Colour colour) {
        colour.a *= enabled ? 1.0f : 0.4f;
        return colour;
    };
    const Piece& piece = NextPiece();
    // LateFrame may have hidden this piece in an earlier frame.
    piece.background->GetSceneObject().SetActive(true);
    piece.background->SetColour(shade(style.background));
    RectTransform& place = RectOf(*piece.background);
    place.SetAnchors({0.0f, 1.0f}, {0.0f, 1.0f});
    place.SetPivot({0.0f, 1.0f});
    place.SetSizeDelta(rect.Size());
    // Anchor and pivot are the upper left corner, where canvas y runs up, so a rectangle at y 10
    // is placed at -10.
    place.SetAnchoredPosition({rect.x, -rect.y});

    piece.icon->SetColour(shade({}));
    piece.label->SetColour(shade(style.textColour));
    PlaceContent(piece, rect, content, style);
}

// Aligns the picture and its text together, like text alone.
void ImmediateGui::PlaceContent(const Piece& piece, const Rect& rect, const GuiContent& content,
                                const GuiStyle& style) {
    Engine::Label& label = *piece.label;
    label.SetText(content.text);
    label.SetFontSize(style.fontSize);
    label.SetAlignment(style.horizontal, style.vertical);
    // Set again for each element, because the piece may have shown a picture before, which moves
    // the text further right.
    RectOf(label).SetOffsets(Vector2(style.margin), Vector2(-style.margin));

    piece.icon->GetSceneObject().SetActive(static_cast<bool>(content.image));
    if (!content.image)
        return;
    // The width left over once margins, picture, gap and text are placed. In a box 200 wide,
    // content of 82 leaves 118, so centring shifts it by 59.
    const float room = rect.width - CalcSize(content, style).x;
    const float before = style.horizontal == HorizontalAlignment::Left     ? 0.0f
                         : style.horizontal == HorizontalAlignment::Centre ? room / 2.0f
                                                                           : room;
    const float up = style.vertical == VerticalAlignment::Top      ? 1.0f
                     : style.vertical == VerticalAlignment::Middle ? 0.5f
                                                                   : 0.0f;
    const Vector2 size = IconSize(content, style);
    piece.icon->SetSprite(content.image);
    RectTransform& icon = RectOf(*piece.icon);
    icon.SetAnchors({0.0f, up}, {0.0f, up});
    icon.SetPivot({0.0f, up});
    icon.SetSizeDelta(size);
    // The vertical margin points inwards: -margin at the top, 0 in the middle and +margin at the
    // bottom.
    icon.SetAnchoredPosition({style.margin + before, style.margin * (1.0f - 2.0f * up)});

    // `before` already contains the horizontal alignment; aligning the text again would separate
    // it from its picture.
    label.SetAlignment(HorizontalAlignment::Left, style.vertical);
    RectOf(label).SetOffsets({style.margin + before + size.x + GapOf(content, style), style.margin},
                             Vector2(-style.margin));
}

void ImmediateGui::LateFrame() {
    // If nothing was drawn in this frame, the count is still that of an earlier one and has to be
    // cleared for the loop to hide everything.
    if (m_frame != Current().GetClock().FrameNumber())
        m_used = 0;
    for (std::size_t unused = m_used; unused < m_pieces.size(); ++unused)
        m_pieces[unused].background->GetSceneObject().SetActive(false);
}

// ---- Input

bool ImmediateGui::IsClicked(const Rect& rect) {
    const std::vector<Touch>& touches = Current().GetInput().Touches();
    if (!enabled || touches.empty())
        return false;
    const Touch& touch = touches.front();
    // Touches are measured from the lower edge, rectangles from the upper one.
    const Vector2 point(touch.position.x,
                        static_cast<float>(Current().GetScreen().Height()) - touch.position.y);
    if (!rect.Contains(point))
        return false;
    if (touch.phase == Touch::Phase::Began)
        m_pressed = rect;
    // A click needs the press and the release in the same rectangle. Elements have no other
    // identity, so one that moves or changes size in between is not clicked.
    if (touch.phase != Touch::Phase::Ended || m_pressed != rect)
        return false;
    m_pressed.reset();
    return true;
}

bool ImmediateGui::Button(const Rect& rect, const GuiContent& content, const GuiStyle& style) {
    Box(rect, content, style);
    return IsClicked(rect);
}

GuiContent ImmediateGui::ToggleContent(bool on, const GuiContent& content) {
    return {(on ? "[x] " : "[  ] ") + content.text, content.image};
}

bool ImmediateGui::Toggle(const Rect& rect, bool on, const GuiContent& content, const GuiStyle& style) {
    Box(rect, ToggleContent(on, content), style);
    // The state is not stored here; the caller has to keep the result and pass it in again in the
    // next frame.
    return IsClicked(rect) ? !on : on;
}

}  // namespace Corvane
