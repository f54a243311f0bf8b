#pragma once

#include <functional>
#include <string>

namespace Engine {

// Opens web pages and mails with the player's default programs. The address is passed as a single argument,
// never through a shell, and only http, https and mailto are allowed.
class Links {
public:
    using Opener = std::function<bool(const std::string& address)>;

    Links();
    bool Open(const std::string& address);  // false when it could not be opened
    void SetOpener(Opener opener) { m_opener = std::move(opener); }

private:
    Opener m_opener;
};

}  // namespace Engine
