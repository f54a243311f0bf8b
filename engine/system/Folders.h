#pragma once

#include <optional>
#include <string>

namespace Engine {

// Where the game's files lie. All paths are absolute and without a separator at the end.
class Folders {
public:
    // Where the desktop keeps its programs' files (XDG), for this user.
    static std::string UsersData();

    // Without a data folder it is the user's, without a content folder the shipped one.
    Folders(const std::optional<std::string>& data, const std::optional<std::string>& content);

    const std::string& Data() const { return m_data; }        // the player's: progress, settings, logs
    const std::string& Cache() const { return m_cache; }      // may be deleted at any time
    const std::string& Content() const { return m_content; }  // what the game is shipped with

private:
    std::string m_data, m_cache, m_content;
};

}  // namespace Engine
