#pragma once

#include <optional>
#include <string>

namespace Engine {

// The folders of the game's files. All paths are absolute, without a trailing separator.
class Folders {
public:
    // The user's folder for the data of the program with this name (XDG).
    static std::string UsersData(const std::string& program);
    static void Make(const std::string& data);  // throws an Error for the player

    // Without a data folder, the game keeps nothing; without a content folder, uses the shipped one.
    Folders(const std::optional<std::string>& data, const std::optional<std::string>& content);

    const std::string& Data() const;                          // the player's progress, settings and logs
    std::string Cache() const { return Data() + "/Cache"; }   // may be deleted at any time
    const std::string& Content() const { return m_content; }  // the shipped files

private:
    std::string m_data, m_content;
};

}  // namespace Engine
