#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// How a stretch of text looks.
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

// Texts may change their look on the way: <b>, <i>, <u>, <s>, <color=#D64541>, <color=red>, <color=green>,
// <size=30>, <size=150%> and their ends, and <br>. Anything else in angle brackets stands as it is.
std::vector<TextRun> ReadMarkup(std::string_view text, const TextStyle& style);

}  // namespace Engine
