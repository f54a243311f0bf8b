#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The appearance of a run of text.
struct TextStyle {
    float size = 24.0f;  // in canvas units
    bool bold = false, italic = false, underline = false, strike = false;
    Colour colour;
    bool operator==(const TextStyle&) const = default;
};

struct TextRun {
    std::string text;
    TextStyle style;
};

// Splits text with markup into runs. Supports <b>, <i>, <u>, <s>, <color=#D64541>, <color=red>,
// <color=green>, <size=30>, <size=150%>, their closing tags, and <br>. Anything else in angle brackets is
// kept as text.
std::vector<TextRun> ReadMarkup(std::string_view text, const TextStyle& style);

}  // namespace Engine
