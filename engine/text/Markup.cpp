/*
 * Splits marked-up text into runs of one style, using a stack of open tags. Text up to the next
 * angle bracket is written in the style on top of the stack; a style tag then pushes a changed
 * copy of that style, and a closing tag removes entries. A tag that is not understood is refused,
 * and its bracket becomes plain text. The lowest entry is the starting style and is never removed,
 * so there is always a current one.
 */
#include "engine/text/Markup.h"

#include "engine/base/Text.h"

#include <charconv>
#include <optional>
#include <utility>

namespace Engine {
namespace {

// An absolute size, or a percentage of the current one.
std::optional<float> SizeOf(std::string_view text, float present) {
    const bool isShare = text.ends_with('%');
    if (isShare)
        text.remove_suffix(1);
    float number = 0.0f;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must fill the whole text: 30px is refused, as are 0 and -5.
    if (read.ec != std::errc() || read.ptr != text.data() + text.size() || number <= 0.0f)
        return std::nullopt;
    // Percentages multiply when nested: from 24, 150% gives 36, and 50% within that gives 18.
    return isShare ? present * number / 100.0f : number;
}

// The generic colours are dark enough to be readable on the light menus.
constexpr std::pair<std::string_view, std::string_view> ColourNames[] = {
    {"black", "#000000"}, {"blue", "#2563B8"},   {"green", "#23803C"},
    {"grey", "#6B7480"},  {"orange", "#C2600F"}, {"purple", "#7B3FA8"},
    {"red", "#C93A36"},   {"white", "#FFFFFF"},  {"yellow", "#FFC93C"},
};

std::optional<Colour> ColourNamed(std::string_view name) {
    for (const auto& [known, hex] : ColourNames) {
        if (EqualIgnoringCase(name, known))
            return ColourOf(hex);
    }
    // Names outside the table are left to the colour parser; without a result the tag stays plain
    // text.
    return ColourOf(name);
}

class MarkupReader {
public:
    explicit MarkupReader(const TextStyle& style) : m_styles{{"", style}} {}

    std::vector<TextRun> Read(std::string_view text) {
        while (!text.empty()) {
            const std::size_t open = text.find('<');
            Write(text.substr(0, open));
            if (open == std::string_view::npos)
                break;
            text.remove_prefix(open);
            const std::size_t close = text.find('>');
            if (close != std::string_view::npos && Apply(text.substr(1, close - 1))) {
                text.remove_prefix(close + 1);
            } else {
                // Only the bracket is consumed, because a real tag may begin before the closing
                // bracket that was found, as when a less-than sign precedes a bold tag.
                Write("<");
                text.remove_prefix(1);
            }
        }
        return std::move(m_runs);
    }

private:
    struct Open {
        std::string tag;
        TextStyle style;
    };

    void Write(std::string_view text) {
        if (text.empty())
            return;
        // Text of unchanged style joins the last run, so a refused tag or a line break does not
        // split it.
        if (m_runs.empty() || m_runs.back().style != m_styles.back().style)
            m_runs.push_back({"", m_styles.back().style});
        m_runs.back().text += text;
    }

    bool Apply(std::string_view tag) {
        if (EqualIgnoringCase(tag, "br")) {
            Write("\n");
            return true;
        }
        if (tag.starts_with('/'))
            return End(tag.substr(1));
        const std::size_t equals = tag.find('=');
        const std::string name = LowerAscii(tag.substr(0, equals));
        std::string_view value = equals == std::string_view::npos ? "" : tag.substr(equals + 1);
        // The length check keeps a lone quote from counting as both ends.
        if (value.size() > 1 && value.front() == '"' && value.back() == '"')
            value = value.substr(1, value.size() - 2);
        TextStyle style = m_styles.back().style;
        if (name == "b") {
            style.bold = true;
        } else if (name == "i") {
            style.italic = true;
        } else if (name == "u") {
            style.underline = true;
        } else if (name == "s") {
            style.strike = true;
        } else if (name == "color" && ColourNamed(value)) {
            style.colour = *ColourNamed(value);
        } else if (name == "size" && SizeOf(value, style.size)) {
            style.size = *SizeOf(value, style.size);
        } else {
            return false;
        }
        m_styles.push_back({name, style});
        return true;
    }

    // Also closes all tags that were opened after it.
    bool End(std::string_view tag) {
        // Searches from the innermost tag outwards and stops above the starting style. With b
        // opened before i, closing b drops both entries; closing u finds nothing and is kept as
        // text.
        for (std::size_t index = m_styles.size() - 1; index > 0; --index) {
            if (m_styles[index].tag == LowerAscii(tag)) {
                m_styles.resize(index);
                return true;
            }
        }
        return false;
    }

    std::vector<Open> m_styles;
    std::vector<TextRun> m_runs;
};

}  // namespace

std::vector<TextRun> ReadMarkup(std::string_view text, const TextStyle& style) {
    return MarkupReader(style).Read(text);
}

}  // namespace Engine
