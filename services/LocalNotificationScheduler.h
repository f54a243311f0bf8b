#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Corvane {

// A service of the device that shows messages at their time, also while the game is closed. The player
// switches whole channels of them off in the settings of the device.
class LocalNotificationScheduler {
public:
    enum class Style { None, PopUp };
    enum class Privacy { Secret, Private, Public };  // on the lock screen
    struct Channel {
        std::string id;
        std::string name;
        std::string description;
        Style style = Style::PopUp;
        bool showsBadge = true;
        bool showsLights = false;
        bool vibrates = true;
        bool highPriority = false;
        Privacy privacy = Privacy::Public;
        std::vector<std::int64_t> vibrationPattern = {};  // in milliseconds
    };
    struct Notification {
        std::int32_t id = 0;        // a later one with the same id takes its place
        std::string group;          // its channel
        double deliveryTime = 0.0;  // in local seconds since 1970
        std::string title;
        std::string body;
        std::string smallIcon;
        std::string largeIcon;
        bool reschedule = false;  // when it is due while the game runs, it comes later
    };

    virtual ~LocalNotificationScheduler() = default;
    virtual void Initialise(const std::vector<Channel>& channels) = 0;
    virtual bool Initialised() const = 0;
    virtual bool LocalNotificationsEnabled() const = 0;
    virtual void SetLocalNotificationsEnabled(bool enabled) = 0;
    virtual void ScheduleNotification(const Notification& notification) = 0;
    virtual void CancelNotification(std::int32_t id) = 0;
};

}  // namespace Corvane
