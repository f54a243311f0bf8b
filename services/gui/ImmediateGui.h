#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/objects/Component.h"

#include <optional>
#include <string>
#include <vector>

namespace Corvane {

struct GuiStyle {
    float fontSize = 16.0f;
    HorizontalAlignment horizontal = HorizontalAlignment::Left;
    VerticalAlignment vertical = VerticalAlignment::Middle;
    Colour textColour{};
    Colour background{0.0f, 0.0f, 0.0f, 0.0f};
    float margin = 4.0f;  // around the text, on all sides
};

struct GuiSkin {
    GuiStyle box{.background = {0.05f, 0.07f, 0.1f, 0.8f}};
    GuiStyle button{.horizontal = HorizontalAlignment::Centre, .background = {0.2f, 0.35f, 0.5f, 0.95f}};
    GuiStyle label{};
    GuiStyle toggle{};
};

// A plain interface for developers, over everything else. What is drawn is seen for this frame only, and the
// answer comes at once:
//
//     if (ImmediateGui::Instance().Button({10, 10, 200, 40}, "Full store"))
//         FillStore();
//
// Rectangles are pixels from the upper left corner, y down.
class ImmediateGui : public Component {
public:
    static ImmediateGui& Instance();  // made when there is none

    GuiSkin skin;
    bool enabled = true;  // otherwise what follows is drawn faint and takes no press

    Vector2 CalcSize(const std::string& content, const GuiStyle& style) const;
    void Box(const Rect& rect, const std::string& content, const GuiStyle& style);
    void Label(const Rect& rect, const std::string& content, const GuiStyle& style) {
        Box(rect, content, style);
    }
    bool Button(const Rect& rect, const std::string& content, const GuiStyle& style);  // true: it was clicked
    bool Button(const Rect& rect, const std::string& content) { return Button(rect, content, skin.button); }
    // The state that it has now.
    bool Toggle(const Rect& rect, bool on, const std::string& content, const GuiStyle& style);
    static std::string ToggleText(bool on, const std::string& content);

protected:
    void LateFrame() override;

private:
    FIELDS(Component)

    struct Piece {
        BackRef<Image> background;
        BackRef<Engine::Label> label;
    };
    Piece& NextPiece();
    bool IsClicked(const Rect& rect);

    std::vector<Piece> m_pieces;  // kept from frame to frame
    std::size_t m_used = 0;
    std::uint32_t m_frame = 0;      // in which they were used
    std::optional<Rect> m_pressed;  // the button on which the finger came down
};

}  // namespace Corvane
