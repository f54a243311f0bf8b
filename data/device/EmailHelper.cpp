/*
 * Checks an address roughly and opens a mailto link whose parts are percent-encoded.
 */
#include "data/device/EmailHelper.h"

#include "core/Namespaces.h"
#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "engine/system/Links.h"

#include <curl/curl.h>

#include <memory>

namespace Corvane {

std::string EmailHelper::EscapeText(std::string_view text) {
    // For a length of 0, curl_easy_escape measures the text with strlen, but a string_view need
    // not end in a zero.
    if (text.empty())
        return "";
    const std::unique_ptr<char, decltype(&curl_free)> escaped(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
    return escaped.get();
}

bool EmailHelper::ValidateAddress(std::string& address) {
    if (address.empty())
        return false;
    const std::size_t first = address.find_first_not_of(' ');
    address =
        first == std::string::npos ? "" : address.substr(first, address.find_last_not_of(' ') + 1 - first);
    return address.find('@') != std::string::npos && !address.starts_with('@') && !address.ends_with('@') &&
           !address.ends_with('.');
}

bool EmailHelper::SendEmail(std::string address, std::string_view subject, std::string_view body) {
    if (!ValidateAddress(address))
        return false;
    // Prevents the address from adding further fields.
    const std::string to = Replaced(EscapeText(address), "%40", "@");
    Current().GetLinks().Open("mailto:" + to + "?subject=" + EscapeText(subject) +
                              "&body=" + EscapeText(body));
    return true;
}

}  // namespace Corvane
