#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// Writes a mail in the player's own program.
class EmailHelper {
public:
    static std::string EscapeText(std::string_view text);  // for an address: a space is "%20"
    static bool ValidateAddress(std::string& address);     // and takes the blanks around it away
    static bool SendEmail(std::string address, std::string_view subject, std::string_view body);
};

}  // namespace Corvane
