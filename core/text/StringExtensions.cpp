/*
 * Converts texts byte by byte and returns the result as a new string.
 */
#include "core/text/StringExtensions.h"

#include "core/Namespaces.h"
#include "engine/base/Text.h"

#include <algorithm>

namespace Corvane {

std::string StringExtensions::ConvertCamelCaseToHumanReadable(const std::string& text) {
    // Taking substr(0, 1) also works for an empty text, which stays empty.
    std::string readable = UpperAscii(text.substr(0, 1));
    for (std::size_t index = 1; index < text.size(); ++index) {
        // Each capital after the first character gets a space, so "maxHP" becomes "Max H P".
        if (text[index] >= 'A' && text[index] <= 'Z')
            readable += ' ';
        readable += text[index];
    }
    return readable;
}

std::string StringExtensions::Replace(std::string text, const std::function<bool(char)>& predicate,
                                      char newChar) {
    std::replace_if(text.begin(), text.end(), predicate, newChar);
    return text;
}

std::string StringExtensions::Replace(std::string text, const std::function<char(char)>& mapping) {
    std::transform(text.begin(), text.end(), text.begin(), mapping);
    return text;
}

}  // namespace Corvane
