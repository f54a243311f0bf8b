#pragma once

#include "core/notifications/NotificationTrigger.h"

#include <memory>
#include <type_traits>
#include <typeindex>

namespace Corvane {

// Listens for notifications and triggers them. A listener can subscribe once per notification class; a second
// subscription is an error. What a predicate function (not a closure) selects counts as a class of its own.
// Both operations are allowed during a dispatch.
class IListenAndNotify {
public:
    virtual ~IListenAndNotify() = default;

    template <class TNotification, class Action>
    requires std::is_invocable_v<Action&, const TNotification&>
    void Listen(INotificationListener* listener, Action action) {
        ListenTo(typeid(TNotification), listener,
                 std::make_shared<NotificationTriggerAction<TNotification>>(std::move(action)));
    }
    template <class TNotification, class TPredicateNotification = TNotification, class Action,
              class Predicate>
    void Listen(INotificationListener* listener, Action action, Predicate predicate) {
        using Trigger = NotificationTriggerPredicate<TNotification, TPredicateNotification>;
        ListenTo(typeid(TNotification), listener,
                 std::make_shared<Trigger>(std::move(action), std::move(predicate)));
    }
    // Adds a subscription object; needed for priorities other than 0.
    template <class TNotification>
    void Listen(INotificationListener* listener, std::shared_ptr<INotificationTrigger> trigger) {
        ListenTo(typeid(TNotification), listener, std::move(trigger));
    }
    template <class TNotification>
    bool IsListening(INotificationListener* listener) const {
        return IsListeningTo(typeid(TNotification), listener);
    }
    template <class TNotification>
    void StopListener(INotificationListener* listener) {
        StopListeningTo(typeid(TNotification), listener);
    }

    virtual void StopListener(INotificationListener* listener) = 0;  // removes all its subscriptions
    // Calls the listeners of its exact class immediately.
    virtual void Trigger(const INotification& notification) = 0;

    virtual void ListenTo(std::type_index type, INotificationListener* listener,
                          std::shared_ptr<INotificationTrigger> trigger) = 0;
    virtual bool IsListeningTo(std::type_index type, INotificationListener* listener) const = 0;
    virtual void StopListeningTo(std::type_index type, INotificationListener* listener) = 0;
};

// Forwards everything to another bus. Without one, queries and StopListening do nothing.
class ForwardsNotifications : public IListenAndNotify {
public:
    using IListenAndNotify::StopListener;
    void StopListener(INotificationListener* listener) override;
    void Trigger(const INotification& notification) override;
    void ListenTo(std::type_index type, INotificationListener* listener,
                  std::shared_ptr<INotificationTrigger> trigger) override;
    bool IsListeningTo(std::type_index type, INotificationListener* listener) const override;
    void StopListeningTo(std::type_index type, INotificationListener* listener) override;

protected:
    virtual IListenAndNotify* NotificationBus() const = 0;

private:
    IListenAndNotify& Bus() const;
};

}  // namespace Corvane
