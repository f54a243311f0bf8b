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

// The content of an element: text, a picture, or both.
struct GuiContent {
    GuiContent() = default;
    GuiContent(const char* words) : text(words) {}
    GuiContent(std::string words, const Ref<Sprite>& picture = {}) : text(std::move(words)), image(picture) {}

    bool IsEmpty() const { return text.empty() && !image; }

    std::string text;
    Ref<Sprite> image;  // scaled to the height of a line
};

// A simple immediate-mode interface for developers, on top of everything else. Elements are visible for one
// frame, and calls return the player's input directly:
//
//     if (ImmediateGui::Instance().Button({10, 10, 200, 40}, "Full store"))
//         FillStore();
//
// Rectangles are pixels from the upper left corner, y down.
class ImmediateGui : public Component {
public:
    static ImmediateGui& Instance();  // created on first use

    GuiSkin skin;
    bool enabled = true;  // false: the following elements are drawn faintly and ignore input

    Vector2 CalcSize(const GuiContent& content, const GuiStyle& style) const;
    void Box(const Rect& rect, const GuiContent& content, const GuiStyle& style);
    void Label(const Rect& rect, const GuiContent& content, const GuiStyle& style) {
        Box(rect, content, style);
    }
    // Returns whether it was clicked.
    bool Button(const Rect& rect, const GuiContent& content, const GuiStyle& style);
    bool Button(const Rect& rect, const GuiContent& content) { return Button(rect, content, skin.button); }
    // Returns its new state.
    bool Toggle(const Rect& rect, bool on, const GuiContent& content, const GuiStyle& style);
    static GuiContent ToggleContent(bool on, const GuiContent& content);

protected:
    void LateFrame() override;

private:
    FIELDS(Component)

    struct Piece {
        BackRef<Image> background, icon;
        BackRef<Engine::Label> label;
    };
    Piece& NextPiece();
    void PlaceContent(const Piece& piece, const Rect& rect, const GuiContent& content, const GuiStyle& style);
    bool IsClicked(const Rect& rect);

    std::vector<Piece> m_pieces;  // reused from frame to frame
    std::size_t m_used = 0;
    std::uint32_t m_frame = 0;      // the frame in which they were last used
    std::optional<Rect> m_pressed;  // the button under the finger when it was pressed
};

}  // namespace Corvane
