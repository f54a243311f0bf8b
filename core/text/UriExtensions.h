#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

// Reads a part of an address's query: "2" for "ab" in "yard://open?a=1&ab=2". Nothing is unescaped.
struct UriExtensions {
    static std::optional<std::string> GetQuery(std::string_view uri, std::string_view prefix);
    static std::string Unescape(std::string_view text);  // "my car" for "my%20car"
};

// Adds to the query of an address. Nothing is escaped.
struct UriBuilderExtensions {
    static void AppendQuery(std::string& uri, std::string_view query);  // "a=1"
    static void AppendQuery(std::string& uri, std::string_view prefix, std::string_view value);
};

}  // namespace Corvane
