#pragma once

#include "core/managers/Manager.h"
#include "core/timing/TimeSpan.h"

#include <functional>
#include <string>
#include <utility>

namespace Corvane {

// A notification that the device would show at a given time.
struct LocalNotification {
    TimeSpan delay{0};
    int id = 0;
    std::string title;
    std::string body;
};

// The game's own reminders. This build does not support them: scheduled notifications are dropped, and no
// callbacks are called.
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
