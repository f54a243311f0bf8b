#pragma once

#include <string>
#include <string_view>
#include <vector>

// Helpers for strings. Keys, codes and paths change case by ASCII rules only, so that they are the same on
// every device; text for players goes through a Culture.
namespace Engine {

std::string LowerAscii(std::string_view text);
std::string UpperAscii(std::string_view text);
bool EqualIgnoringCase(std::string_view a, std::string_view b);

std::string_view Trimmed(std::string_view text);
std::string_view WithoutMark(std::string_view text);  // without the byte-order mark that some programs write
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string Quoted(std::string_view text);  // in double quotes, for messages
std::string Replaced(std::string text, std::string_view what, std::string_view with);

// The first UTF-8 character, up to four bytes. Invalid bytes count as one character each.
std::string_view FirstCharacter(std::string_view text);
std::string_view LastCharacter(std::string_view text);
std::size_t CharacterCount(std::string_view text);

}  // namespace Engine
