/*
 * Changes case, trims, splits and replaces text byte by byte, and steps through UTF-8 by
 * character. The case functions touch only A to Z and a to z, so bytes of longer characters pass
 * through unchanged. FirstCharacter holds the UTF-8 rules: LastCharacter and CharacterCount call
 * it, so the three agree on what one character is. Functions that return views point into the
 * caller's text, which must outlive them.
 */
#include "engine/base/Text.h"

#include <algorithm>

namespace Engine {
namespace {

char Lower(char c) {
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c;
}

char Upper(char c) {
    return c >= 'a' && c <= 'z' ? static_cast<char>(c - ('a' - 'A')) : c;
}

// The range from '\t' to '\r' also covers line feed, vertical tab and form feed.
bool IsSpace(char c) {
    return c == ' ' || (c >= '\t' && c <= '\r');
}

}  // namespace

std::string LowerAscii(std::string_view text) {
    std::string lower(text);
    std::transform(lower.begin(), lower.end(), lower.begin(), Lower);
    return lower;
}

std::string UpperAscii(std::string_view text) {
    std::string upper(text);
    std::transform(upper.begin(), upper.end(), upper.begin(), Upper);
    return upper;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
    // Passing both ends makes texts of different lengths unequal instead of reading past the
    // shorter one.
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [](char x, char y) { return Lower(x) == Lower(y); });
}

std::string_view Trimmed(std::string_view text) {
    while (!text.empty() && IsSpace(text.front()))
        text.remove_prefix(1);
    while (!text.empty() && IsSpace(text.back()))
        text.remove_suffix(1);
    return text;
}

std::string_view WithoutMark(std::string_view text) {
    constexpr std::string_view mark = "\xEF\xBB\xBF";
    return text.starts_with(mark) ? text.substr(mark.size()) : text;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    // Empty parts are kept, so the count is one more than the separators: "a,,b" gives "a", "" and
    // "b", and an empty text gives one empty part.
    for (std::size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

std::string Quoted(std::string_view text) {
    return "\"" + std::string(text) + "\"";
}

std::string Replaced(std::string text, std::string_view what, std::string_view with) {
    // The search resumes behind the inserted text, so replacing "a" with "aa" ends. An empty
    // search text matches everywhere and therefore changes nothing.
    for (std::size_t at = text.find(what); !what.empty() && at != std::string::npos;
         at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
    return text;
}

std::string_view FirstCharacter(std::string_view text) {
    if (text.empty())
        return text;
    const auto first = static_cast<unsigned char>(text.front());
    // The first byte tells the length: 0xE2 lies below 0xF0 and gives 3. A stray continuation byte
    // such as 0x80 gives 1.
    const std::size_t size = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF8 ? 4 : 1;
    if (size > text.size())
        return text.substr(0, 1);
    // Each further byte must have the form 10xxxxxx; otherwise only the first byte is taken, and
    // the next call starts at the byte after it.
    for (std::size_t index = 1; index < size; ++index) {
        if ((static_cast<unsigned char>(text[index]) & 0xC0) != 0x80)
            return text.substr(0, 1);
    }
    return text.substr(0, size);
}

std::string_view LastCharacter(std::string_view text) {
    // Tries the longest ending first, since a shorter one would cut a character in two. If none is
    // a whole character, the last byte counts alone.
    for (std::size_t size = std::min<std::size_t>(text.size(), 4); size > 1; --size) {
        const std::string_view end = text.substr(text.size() - size);
        if (FirstCharacter(end).size() == size)
            return end;
    }
    return text.substr(text.size() - std::min<std::size_t>(text.size(), 1));
}

std::size_t CharacterCount(std::string_view text) {
    std::size_t count = 0;
    for (; !text.empty(); text.remove_prefix(FirstCharacter(text).size()))
        ++count;
    return count;
}

}  // namespace Engine
