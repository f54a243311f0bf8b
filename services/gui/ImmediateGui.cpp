#include "services/gui/ImmediateGui.h"

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/text/TextLayout.h"

namespace Corvane {
namespace {

struct RunningGui {
    BackRef<ImmediateGui> gui;
};

constexpr int OverEverything = 30000;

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

// ---- What is drawn

Vector2 ImmediateGui::CalcSize(const std::string& content, const GuiStyle& style) const {
    const Vector2 margins(2.0f * style.margin);
    if (content.empty())
        return margins;
    return TextLayout({{content, {.size = style.fontSize}}}, *Font::Default(), {}).Size() + margins;
}

ImmediateGui::Piece& ImmediateGui::NextPiece() {
    const std::uint32_t frame = Current().GetClock().FrameNumber();
    if (std::exchange(m_frame, frame) != frame)
        m_used = 0;
    if (m_used == m_pieces.size()) {
        SceneObject& object = CreateRectObject("Piece", &GetSceneObject());
        auto& background = object.Add<Image>();
        background.SetTakesPointers(false);
        auto& label = CreateRectObject("Text", &object).Add<Engine::Label>();
        label.SetTakesPointers(false);
        label.SetRich(false);
        label.SetWraps(false);
        RectOf(label).SetAnchors(Vector2(0.0f), Vector2(1.0f));
        m_pieces.push_back({background, label});
    }
    return m_pieces[m_used++];
}

void ImmediateGui::Box(const Rect& rect, const std::string& content, const GuiStyle& style) {
    const auto shade = [this](Colour colour) {
        colour.a *= enabled ? 1.0f : 0.4f;
        return colour;
    };
    const Piece& piece = NextPiece();
    piece.background->GetSceneObject().SetActive(true);
    piece.background->SetColour(shade(style.background));
    RectTransform& place = RectOf(*piece.background);
    place.SetAnchors({0.0f, 1.0f}, {0.0f, 1.0f});
    place.SetPivot({0.0f, 1.0f});
    place.SetSizeDelta(rect.Size());
    place.SetAnchoredPosition({rect.x, -rect.y});

    Engine::Label& label = *piece.label;
    RectOf(label).SetOffsets(Vector2(style.margin), Vector2(-style.margin));
    label.SetText(content);
    label.SetFontSize(style.fontSize);
    label.SetAlignment(style.horizontal, style.vertical);
    label.SetColour(shade(style.textColour));
}

void ImmediateGui::LateFrame() {
    if (m_frame != Current().GetClock().FrameNumber())
        m_used = 0;
    for (std::size_t unused = m_used; unused < m_pieces.size(); ++unused)
        m_pieces[unused].background->GetSceneObject().SetActive(false);
}

// ---- What is pressed

bool ImmediateGui::IsClicked(const Rect& rect) {
    const std::vector<Touch>& touches = Current().GetInput().Touches();
    if (!enabled || touches.empty())
        return false;
    const Touch& touch = touches.front();
    const Vector2 point(touch.position.x,
                        static_cast<float>(Current().GetScreen().Height()) - touch.position.y);
    if (!rect.Contains(point))
        return false;
    if (touch.phase == Touch::Phase::Began)
        m_pressed = rect;
    if (touch.phase != Touch::Phase::Ended || m_pressed != rect)
        return false;
    m_pressed.reset();
    return true;
}

bool ImmediateGui::Button(const Rect& rect, const std::string& content, const GuiStyle& style) {
    Box(rect, content, style);
    return IsClicked(rect);
}

std::string ImmediateGui::ToggleText(bool on, const std::string& content) {
    return (on ? "[x] " : "[  ] ") + content;
}

bool ImmediateGui::Toggle(const Rect& rect, bool on, const std::string& content, const GuiStyle& style) {
    Box(rect, ToggleText(on, content), style);
    return IsClicked(rect) ? !on : on;
}

}  // namespace Corvane
