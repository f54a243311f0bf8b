/*
 * Delivers notifications to the listeners subscribed to their class, in descending order of
 * priority. Each notification type has a map of subscriptions, keyed by listener and predicate
 * function, and a sorted list of the same subscriptions; a second index leads from each listener
 * to its types. Subscribing and unsubscribing must keep all three in step. Trigger walks the
 * sorted list, while removal starts from the index by listener.
 */
#include "core/notifications/NotificationManager.h"

#include "core/TypeHelper.h"
#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

void ThrowIfNull(const INotificationListener* listener) {
    if (!listener)
        throw ArgumentError("Specified notificationListener cannot be null");
}

}  // namespace

void NotificationManager::Log(const std::string& text) {
    DebugLogging::Log<NotificationManager>(text);
}

// Among equal priorities the new subscription is placed before whichever one the binary search finds first.
int NotificationManager::PlaceFor(const Subscriptions& list,
                                  const std::shared_ptr<Subscription>& subscription) {
    const int wanted = subscription->trigger->priority();
    int low = 0, high = static_cast<int>(list.size()) - 1;
    // The list runs from high to low priority. For priorities 10, 5, 0 and a wanted 7, the search
    // tests 5, then 10, and returns place 1, between them.
    while (low <= high) {
        const int middle = low + (high - low) / 2;
        const int priority = list[static_cast<std::size_t>(middle)]->trigger->priority();
        if (priority == wanted)
            return middle;
        if (priority > wanted)
            low = middle + 1;
        else
            high = middle - 1;
    }
    return low;
}

void NotificationManager::ListenTo(std::type_index type, INotificationListener* listener,
                                   std::shared_ptr<INotificationTrigger> trigger) {
    ThrowIfNull(listener);
    const auto known = listenerMapByListener.find(listener);
    if (known != listenerMapByListener.end()) {
        // Reads begin() without a check, which holds because a listener's entry is removed along
        // with its last type.
        const auto& map = *triggerMapsByNotificationType.at(*known->second.begin());
        if (!map.triggers.lower_bound({listener, nullptr})->second->HasListener())
            StopListener(listener);  // removes subscriptions of an earlier listener at the same address
    }
    const std::shared_ptr<Subscription> subscription(
        new Subscription{std::move(trigger), dynamic_cast<Object*>(listener)});
    // Looked up after the cleanup above, which may erase this type's map.
    std::shared_ptr<TriggerMap>& map = triggerMapsByNotificationType[type];
    if (!map)
        map = std::make_shared<TriggerMap>();
    Log(fmt::format("ActionMap.Add(): listener={}, trigger={}", TypeHelper::GetDebugString(*listener),
                    TypeHelper::GetDebugString(*subscription->trigger)));
    // The insert itself detects a duplicate, before the sorted list and the listener index change,
    // so a refusal adds nothing to either.
    if (!map->triggers.try_emplace({listener, subscription->trigger->predicateFunction()}, subscription)
             .second)
        throw ArgumentError("The listener already listens to this class of notification");
    map->sortedTriggers.Insert(subscription, PlaceFor);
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
    // Copies the pointer, so that the map outlives its removal from triggerMapsByNotificationType
    // below.
    const std::shared_ptr<TriggerMap> map = triggerMapsByNotificationType.at(type);
    Log(fmt::format("ActionMap.Remove(): listener={}", TypeHelper::GetDebugString(*listener)));
    auto& triggers = map->triggers;
    // The entries of one listener are neighbours, and the search starts from a null predicate to
    // find the first; there are several if it subscribed with different predicate functions.
    for (auto entry = triggers.lower_bound({listener, nullptr});
         entry != triggers.end() && entry->first.first == listener; entry = triggers.erase(entry))
        map->sortedTriggers.Remove(entry->second);
    if (triggers.empty())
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
    // Iterates over a copy, because StopListeningTo erases from the original set and finally the
    // entry that holds it.
    for (const std::type_index type : std::set(found->second))
        StopListeningTo(type, listener);
}

void NotificationManager::Trigger(std::type_index type, const INotification& notification) {
    const auto found = triggerMapsByNotificationType.find(type);
    if (found == triggerMapsByNotificationType.end())
        return;
    // Holds the map during the dispatch, since a listener may remove the last subscription and so
    // erase the map from the outer one.
    const std::shared_ptr<TriggerMap> map = found->second;
    const std::string text = TypeHelper::GetDebugString(notification);
    Log(fmt::format("ActionMap.Trigger(): triggerNotification={}", text));
    for (const std::shared_ptr<Subscription>& subscription : map->sortedTriggers.GetEnumerator()) {
        // A subscription can outlast its listener, so each one is checked just before it is
        // invoked.
        if (!subscription->HasListener())
            continue;
        Log(fmt::format("TriggerMap.Invoke(): notification={}", text));
        subscription->trigger->Invoke(notification);
    }
}

}  // namespace Corvane
