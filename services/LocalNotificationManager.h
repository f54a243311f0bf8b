#pragma once

#include "core/managers/Manager.h"
#include "core/timing/TimeSpan.h"

#include <functional>
#include <string>
#include <utility>

namespace Corvane {

// A message that the device would show at its time.
struct LocalNotification {
    TimeSpan delay{0};
    int id = 0;
    std::string title;
    std::string body;
};

// The game's own reminders. This build has none: whatever is scheduled here is dropped, and nobody is called
// back.
class LocalNotificationManager : public Manager {
public:
    bool Enabled() const { return false; }
    bool Activated() const { return false; }
    void Activate(std::function<void()> = {}) {}
    void ScheduleNotification(const LocalNotification&) {}
    void CancelNotification(int) {}
    void CancelAllNotifications() {}

private:
    FIELDS(Manager)
};

struct NotificationLocalNotificationOpened : BaseNotification {
    explicit NotificationLocalNotificationOpened(std::string text) : title(std::move(text)) {}
    const std::string title;
};

struct NotificationLocalNotificationScheduled : BaseNotification {
    explicit NotificationLocalNotificationScheduled(std::string text) : title(std::move(text)) {}
    const std::string title;
};

}  // namespace Corvane
