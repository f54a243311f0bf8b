/*
 * Turns a typed callback into a trigger that accepts the common INotification. Invoke casts the
 * notification to the class that the callback takes and passes it on; an unrelated class throws
 * InvalidCast. The predicate version casts and tests first, and reaches the base Invoke only when
 * the test returns true.
 */
#pragma once

#include "core/Namespaces.h"
#include "core/notifications/INotification.h"
#include "engine/base/Error.h"

#include <fmt/format.h>

#include <functional>
#include <type_traits>
#include <typeinfo>

namespace Corvane {

// A subscription. Listeners with a higher priority are called first.
class INotificationTrigger {
public:
    virtual ~INotificationTrigger() = default;
    virtual int priority() const = 0;
    virtual const void* predicateFunction() const { return nullptr; }  // null: none, or a closure
    virtual void Invoke(const INotification& notification) = 0;
};

template <class TActionNotification>
class NotificationTriggerAction : public INotificationTrigger {
public:
    using Action = std::function<void(const TActionNotification&)>;

    explicit NotificationTriggerAction(Action action, int priority = 0)
        : m_action(std::move(action)), m_priority(priority) {}

    int priority() const override { return m_priority; }
    void Invoke(const INotification& notification) override {
        m_action(As<TActionNotification>(notification));
    }

protected:
    template <class T>
    static const T& As(const INotification& notification) {
        // The pointer form of dynamic_cast yields null on a mismatch, so the error can name the
        // actual class. Classes derived from T pass.
        if (const auto* typed = dynamic_cast<const T*>(&notification))
            return *typed;
        throw InvalidCast(fmt::format("A notification of another class: {}", typeid(notification).name()));
    }

private:
    Action m_action;
    int m_priority;
};

// Only calls the listener if the predicate accepts the notification.
template <class TActionNotification, class TPredicateNotification = TActionNotification>
class NotificationTriggerPredicate : public NotificationTriggerAction<TActionNotification> {
public:
    using Base = NotificationTriggerAction<TActionNotification>;
    using Predicate = std::function<bool(const TPredicateNotification&)>;

    template <class Test>
    NotificationTriggerPredicate(typename Base::Action action, Test predicate, int priority = 0)
        : Base(std::move(action), priority), m_predicate(predicate) {
        // Two triggers with the same plain function report the same address and can so be
        // recognised as equal. A lambda or another functor is no pointer and leaves this null.
        if constexpr (std::is_pointer_v<Test>)
            m_function = reinterpret_cast<const void*>(predicate);
    }

    const void* predicateFunction() const override { return m_function; }

    void Invoke(const INotification& notification) override {
        // A rejected notification is never cast to the class of the action.
        if (m_predicate(Base::template As<TPredicateNotification>(notification)))
            Base::Invoke(notification);
    }

private:
    Predicate m_predicate;
    const void* m_function = nullptr;
};

}  // namespace Corvane
