#include "core/notifications/NotificationManager.h"

#include "core/TypeHelper.h"
#include "core/logging/DebugLogging.h"

namespace Corvane {
namespace {

void ThrowIfNull(const INotificationListener* listener) {
    if (!listener)
        throw Engine::ArgumentError("Specified notificationListener cannot be null");
}

}  // namespace

// Among equal priorities the search decides: whoever it meets first is moved back by one.
int NotificationManager::PlaceFor(const std::vector<Subscription>& list, const Subscription& trigger) {
    int low = 0, high = static_cast<int>(list.size()) - 1;
    while (low <= high) {
        const int middle = low + (high - low) / 2;
        const int priority = list[static_cast<std::size_t>(middle)]->priority();
        if (priority == trigger->priority())
            return middle;
        if (priority > trigger->priority())
            low = middle + 1;
        else
            high = middle - 1;
    }
    return low;
}

void NotificationManager::ListenTo(std::type_index type, INotificationListener* listener,
                                   std::shared_ptr<INotificationTrigger> trigger) {
    ThrowIfNull(listener);
    std::shared_ptr<TriggerMap>& map = triggerMapsByNotificationType[type];
    if (!map)
        map = std::make_shared<TriggerMap>();
    if (!map->triggersByListener.emplace(listener, trigger).second)
        throw Engine::ArgumentError("The listener already listens to this class of notification");
    map->sortedTriggers.Insert(trigger, PlaceFor);
    listenerMapByListener[listener].insert(type);
}

bool NotificationManager::IsListeningTo(std::type_index type, INotificationListener* listener) const {
    const auto found = listenerMapByListener.find(listener);
    return found != listenerMapByListener.end() && found->second.contains(type);
}

void NotificationManager::StopListeningTo(std::type_index type, INotificationListener* listener) {
    ThrowIfNull(listener);
    if (!IsListeningTo(type, listener))
        return;
    const std::shared_ptr<TriggerMap> map = triggerMapsByNotificationType.at(type);
    const auto entry = map->triggersByListener.find(listener);
    map->sortedTriggers.Remove(entry->second);
    map->triggersByListener.erase(entry);
    if (map->triggersByListener.empty())
        triggerMapsByNotificationType.erase(type);

    const auto types = listenerMapByListener.find(listener);
    types->second.erase(type);
    if (types->second.empty())
        listenerMapByListener.erase(types);
}

void NotificationManager::StopListener(INotificationListener* listener) {
    ThrowIfNull(listener);
    const auto found = listenerMapByListener.find(listener);
    if (found == listenerMapByListener.end())
        return;
    for (const std::type_index type : std::set(found->second))
        StopListeningTo(type, listener);
}

void NotificationManager::Trigger(std::type_index type, const INotification& notification) {
    const auto found = triggerMapsByNotificationType.find(type);
    if (found == triggerMapsByNotificationType.end())
        return;
    const std::shared_ptr<TriggerMap> map = found->second;
    for (const Subscription& trigger : map->sortedTriggers.GetEnumerator())
        trigger->Invoke(notification);
}

}  // namespace Corvane
