#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

struct UriExtensions {
    // Whether it begins with a scheme, and can be read: "yard://open", "mailto:office@yard".
    static bool IsAbsolute(const std::string& uri);
    // Reads a parameter from the query: "2" for "ab" in "yard://open?a=1&ab=2". The value is not unescaped.
    static std::optional<std::string> GetQuery(std::string_view uri, std::string_view prefix);
    static std::string Unescape(std::string_view text);  // "my car" for "my%20car"
};

// Appends to the query of a URL. Nothing is escaped.
struct UriBuilderExtensions {
    static void AppendQuery(std::string& uri, std::string_view query);  // "a=1"
    static void AppendQuery(std::string& uri, std::string_view prefix, std::string_view value);
};

}  // namespace Corvane
