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

// What an element says: a text, a picture before it, or only that.
struct GuiContent {
    GuiContent() = default;
    GuiContent(const char* words) : text(words) {}
    GuiContent(std::string words, const Ref<Sprite>& picture = {}) : text(std::move(words)), image(picture) {}

    bool IsEmpty() const { return text.empty() && !image; }

    std::string text;
    Ref<Sprite> image;  // as high as a line of the text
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

    Vector2 CalcSize(const GuiContent& content, const GuiStyle& style) const;
    void Box(const Rect& rect, const GuiContent& content, const GuiStyle& style);
    void Label(const Rect& rect, const GuiContent& content, const GuiStyle& style) {
        Box(rect, content, style);
    }
    bool Button(const Rect& rect, const GuiContent& content, const GuiStyle& style);  // true: it was clicked
    bool Button(const Rect& rect, const GuiContent& content) { return Button(rect, content, skin.button); }
    // The state that it has now.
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

    std::vector<Piece> m_pieces;  // kept from frame to frame
    std::size_t m_used = 0;
    std::uint32_t m_frame = 0;      // in which they were used
    std::optional<Rect> m_pressed;  // the button on which the finger came down
};

}  // namespace Corvane
