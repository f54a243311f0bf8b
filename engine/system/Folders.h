#pragma once

#include <optional>
#include <string>

namespace Engine {

// The folders of the game's files. All paths are absolute, without a trailing separator.
class Folders {
public:
    // The user's folder for application data (XDG).
    static std::string UsersData();

    // Without a data folder, uses the user's own; without a content folder, the shipped one.
    Folders(const std::optional<std::string>& data, const std::optional<std::string>& content);

    const std::string& Data() const { return m_data; }        // the player's progress, settings and logs
    const std::string& Cache() const { return m_cache; }      // may be deleted at any time
    const std::string& Content() const { return m_content; }  // the shipped files

private:
    std::string m_data, m_cache, m_content;
};

}  // namespace Engine
