#pragma once

#include <functional>
#include <string>

namespace Engine {

// Opens pages and mails with the player's own programs. The address is one argument of a program and never
// passes a shell; only http, https and mailto are opened.
class Links {
public:
    using Opener = std::function<bool(const std::string& address)>;

    Links();
    bool Open(const std::string& address);  // false: not opened
    void SetOpener(Opener opener) { m_opener = std::move(opener); }

private:
    Opener m_opener;
};

}  // namespace Engine
