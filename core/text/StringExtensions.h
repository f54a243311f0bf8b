/*
 * Declares helpers that return a changed copy of a text.
 */
#pragma once

#include <functional>
#include <string>

namespace Corvane {

struct StringExtensions {
    // The example is for "maxLevelCount"; only ASCII capitals start a word.
    static std::string ConvertCamelCaseToHumanReadable(const std::string& text);  // "Max Level Count"
    static std::string Replace(std::string text, const std::function<bool(char)>& predicate, char newChar);
    static std::string Replace(std::string text, const std::function<char(char)>& mapping);
};

}  // namespace Corvane
