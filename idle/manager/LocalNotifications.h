#pragma once

#include "core/EngineBehaviour.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Template {

// What the player can switch off by itself in the settings of his device.
struct NotificationChannel {
    enum class Style { None, PopUp };
    enum class Privacy { Secret, Private, Public };  // on the lock screen

    std::string id;
    std::string name;
    std::string description;
    Style style = Style::PopUp;
    bool showsBadge = true;
    bool showsLights = false;
    bool vibrates = true;
    bool highPriority = false;
    Privacy privacy = Privacy::Public;
    std::vector<std::int64_t> vibrationPattern;  // in milliseconds
};

struct NotificationTexts {
    std::string title;
    std::string body;
    std::string smallIcon;
    std::string largeIcon;
};

class GameNotificationsManager;

}  // namespace Template
