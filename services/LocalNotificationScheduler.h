#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Corvane {

// The device's notification service, which shows messages at a given time, also while the game is closed. The
// player can disable individual channels in the device's settings.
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
        std::int32_t id = 0;        // replaces an earlier one with the same id
        std::string group;          // the id of its channel
        double deliveryTime = 0.0;  // in local seconds since 1970
        std::string title;
        std::string body;
        std::string smallIcon;
        std::string largeIcon;
        bool reschedule = false;  // if it is due while the game is running, it is postponed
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
