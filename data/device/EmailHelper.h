#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// Opens a new mail in the player's mail program.
class EmailHelper {
public:
    static std::string EscapeText(std::string_view text);  // for a URL: a space becomes "%20"
    static bool ValidateAddress(std::string& address);     // also trims the address
    static bool SendEmail(std::string address, std::string_view subject, std::string_view body);
};

}  // namespace Corvane
