#pragma once

#include "core/collections/DeferredList.h"
#include "core/managers/BaseManager.h"
#include "core/notifications/IListenAndNotify.h"

#include <map>
#include <memory>
#include <set>
#include <typeindex>
#include <utility>
#include <vector>

namespace Corvane {

// The notification bus. It immediately calls all listeners of a notification's exact class, highest priority
// first. An exception in a listener ends the dispatch and reaches the code that triggered the notification.
// Destroyed listeners are skipped.
class NotificationManager : public BaseManager, public IListenAndNotify {
public:
    using IListenAndNotify::StopListener;
    void StopListener(INotificationListener* listener) override;
    void Trigger(const INotification& notification) override { Trigger(typeid(notification), notification); }
    void Trigger(std::type_index type, const INotification& notification);

    void ListenTo(std::type_index type, INotificationListener* listener,
                  std::shared_ptr<INotificationTrigger> trigger) override;
    bool IsListeningTo(std::type_index type, INotificationListener* listener) const override;
    void StopListeningTo(std::type_index type, INotificationListener* listener) override;

private:
    FIELDS(BaseManager)

    static void Log(const std::string& text);

    struct Subscription {
        std::shared_ptr<INotificationTrigger> trigger;
        // Null: not an engine object, so it must stop listening before it is destroyed.
        BackRef<Object> listener;
        bool HasListener() const { return listener || !listener.GetIdentity(); }
    };
    using Subscriptions = std::vector<std::shared_ptr<Subscription>>;
    struct TriggerMap {  // for one notification class
        // By listener and predicate function.
        std::map<std::pair<INotificationListener*, const void*>, std::shared_ptr<Subscription>> triggers;
        DeferredList<std::shared_ptr<Subscription>> sortedTriggers;
    };
    static int PlaceFor(const Subscriptions& list, const std::shared_ptr<Subscription>& subscription);

    // Shared, because the last listener may leave during iteration.
    std::map<std::type_index, std::shared_ptr<TriggerMap>> triggerMapsByNotificationType;
    std::map<INotificationListener*, std::set<std::type_index>> listenerMapByListener;
};

}  // namespace Corvane
