/*
 * Reads and extends URIs by plain text search, with curl for checking those with "://" and for
 * unescaping.
 */
#include "core/text/UriExtensions.h"

#include "core/Namespaces.h"
#include "engine/base/Text.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>

namespace Corvane {

bool UriExtensions::IsAbsolute(const std::string& uri) {
    const std::size_t colon = uri.find(':');
    if (colon == 0 || colon == uri.npos)
        return false;
    if (!uri.substr(colon).starts_with("://"))  // the library reads only those with a host
        return true;
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    return curl_url_set(parts.get(), CURLUPART_URL, uri.c_str(),
                        CURLU_NON_SUPPORT_SCHEME | CURLU_NO_AUTHORITY | CURLU_ALLOW_SPACE) == CURLUE_OK;
}

std::optional<std::string> UriExtensions::GetQuery(std::string_view uri, std::string_view prefix) {
    // The fragment is cut first, so a "?" or "&" inside it is not read as query.
    uri = uri.substr(0, uri.find('#'));
    const std::size_t mark = uri.find('?');
    if (mark == std::string_view::npos)
        return std::nullopt;
    for (const std::string_view part : Split(uri.substr(mark + 1), '&')) {
        // The "=" must follow the prefix directly, so "a" does not find "ab=2".
        if (part.starts_with(prefix) && part.substr(prefix.size()).starts_with('='))
            return std::string(part.substr(prefix.size() + 1));
    }
    return std::nullopt;
}

std::string UriExtensions::Unescape(std::string_view text) {
    // Curl takes a length of 0 to mean that it should measure the text itself, and a view need not
    // end in a null character.
    if (text.empty())
        return "";
    int length = 0;
    const std::unique_ptr<char, decltype(&curl_free)> unescaped(
        curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &length), curl_free);
    return std::string(unescaped.get(), static_cast<std::size_t>(length));
}

void UriBuilderExtensions::AppendQuery(std::string& uri, std::string_view query) {
    const std::size_t end = std::min(uri.find('#'), uri.size());
    // A "?" behind the "#" belongs to the fragment, so mark becomes end, as if there were none.
    const std::size_t mark = std::min(uri.find('?'), end);
    std::string separator;
    if (mark == end)
        separator = "?";
    else if (mark + 1 < end)
        separator = "&";
    // The query goes before the fragment: "b=2" turns "x?a=1#f" into "x?a=1&b=2#f", while "x?"
    // needs no separator.
    uri.insert(end, separator.append(query));
}

void UriBuilderExtensions::AppendQuery(std::string& uri, std::string_view prefix, std::string_view value) {
    AppendQuery(uri, std::string(prefix).append("=").append(value));
}

}  // namespace Corvane
