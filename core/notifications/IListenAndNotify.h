#pragma once

#include "core/notifications/NotificationTrigger.h"

#include <memory>
#include <type_traits>
#include <typeindex>

namespace Corvane {

// What can listen on the bus and trigger notifications. A listener has at most one subscription per class
// of notification; a second one is an error. Subscriptions and notifications may come from inside a dispatch.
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
    // A ready subscription: the way to another priority than 0.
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

    virtual void StopListener(INotificationListener* listener) = 0;  // to everything
    virtual void Trigger(const INotification& notification) = 0;  // at once, to those who listen to its class

    virtual void ListenTo(std::type_index type, INotificationListener* listener,
                          std::shared_ptr<INotificationTrigger> trigger) = 0;
    virtual bool IsListeningTo(std::type_index type, INotificationListener* listener) const = 0;
    virtual void StopListeningTo(std::type_index type, INotificationListener* listener) = 0;
};

// Hands everything on to somebody else's bus; without one, asking and stopping do nothing.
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
