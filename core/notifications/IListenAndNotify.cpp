/*
 * Passes calls on to the bus that a subclass supplies through NotificationBus, which is asked
 * again on each call. Triggering and subscribing go through Bus, which throws when there is none,
 * so a message or subscription is not lost silently.
 */
#include "core/notifications/IListenAndNotify.h"

#include "core/TypeHelper.h"

namespace Corvane {

std::string BaseNotification::ToString() const {
    return TypeHelper::GetDebugString(*this);
}

IListenAndNotify& ForwardsNotifications::Bus() const {
    if (IListenAndNotify* bus = NotificationBus())
        return *bus;
    throw InvalidOperation("There is no notification bus without an initialiser");
}

void ForwardsNotifications::StopListener(INotificationListener* listener) {
    // Tolerates a missing bus, so that cleanup code can call this without checking for one first.
    if (IListenAndNotify* bus = NotificationBus())
        bus->StopListener(listener);
}

void ForwardsNotifications::Trigger(const INotification& notification) {
    Bus().Trigger(notification);
}

void ForwardsNotifications::ListenTo(std::type_index type, INotificationListener* listener,
                                     std::shared_ptr<INotificationTrigger> trigger) {
    Bus().ListenTo(type, listener, std::move(trigger));
}

bool ForwardsNotifications::IsListeningTo(std::type_index type, INotificationListener* listener) const {
    const IListenAndNotify* bus = NotificationBus();
    return bus && bus->IsListeningTo(type, listener);
}

void ForwardsNotifications::StopListeningTo(std::type_index type, INotificationListener* listener) {
    if (IListenAndNotify* bus = NotificationBus())
        bus->StopListeningTo(type, listener);
}

}  // namespace Corvane
