/*
 * Turns a colour into a text of four numbers, red, green, blue and alpha, separated by commas, and
 * back.
 */
#include "yard/tools/PrefsHelper.h"

#include "engine/base/Text.h"
#include "engine/classes/Value.h"
#include "engine/system/Culture.h"

namespace Game {

std::string PrefsHelper::EncodeColor(const Colour& color) {
    std::string text;
    for (const float part : {color.r, color.g, color.b, color.a})
        text += (text.empty() ? "" : ",") + Value(part).Text();
    return text;
}

Colour PrefsHelper::DecodeColor(std::string_view colorstr) {
    const std::vector<std::string_view> parts = Split(colorstr, ',');
    float numbers[4] = {};
    // Any other number of parts gives black with alpha 0, not a partly read colour.
    if (parts.size() != 4)
        return {0.0f, 0.0f, 0.0f, 0.0f};
    for (std::size_t index = 0; index < 4; ++index) {
        const auto number = Culture::Invariant().ReadNumber(parts[index]);
        // A part without a readable number becomes 0 on its own; the others are kept.
        numbers[index] = static_cast<float>(number.value_or(0.0));
    }
    return {numbers[0], numbers[1], numbers[2], numbers[3]};
}

}  // namespace Game
