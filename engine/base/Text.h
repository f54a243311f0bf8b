#pragma once

#include <string>
#include <string_view>
#include <vector>

// Small tools for texts. Keys, codes and paths change their case by ASCII alone, so that they stay the same
// on every device; what is shown to people goes through a Culture.
namespace Engine {

std::string LowerAscii(std::string_view text);
std::string UpperAscii(std::string_view text);
bool EqualIgnoringCase(std::string_view a, std::string_view b);

std::string_view Trimmed(std::string_view text);      // without white space at its ends
std::string_view WithoutMark(std::string_view text);  // that some programs begin a file of UTF-8 with
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string Quoted(std::string_view text);  // in double quotes, as messages name things
std::string Replaced(std::string text, std::string_view what, std::string_view with);

// One character of UTF-8, which may take up to four bytes. Broken bytes count as one character each.
std::string_view FirstCharacter(std::string_view text);
std::string_view LastCharacter(std::string_view text);
std::size_t CharacterCount(std::string_view text);

}  // namespace Engine
