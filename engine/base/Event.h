#pragma once

#include "engine/objects/Ref.h"

#include <array>
#include <cstdint>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

namespace Engine {

// Identifies a subscribed closure, so that it can be removed.
struct Subscription {
    std::uint64_t number = 0;
};

// Calls its handlers in the order of subscription. Handlers added or removed during a raise take effect from
// the next one. A handler whose object has been destroyed is not called. An exception from a handler reaches
// the code that raised the event; the remaining handlers are not called.
//
//     car.Crushed.Add(this, &Compactor::OnCrushed);
//     car.Crushed.Remove(this, &Compactor::OnCrushed);
template <class... Args>
class Event {
public:
    template <class T, class Class, class Result, class... Parameters>
    void Add(T* object, Result (Class::*operation)(Parameters...)) {
        auto call = [object, operation](Args... args) { (object->*operation)(std::forward<Args>(args)...); };
        Enter(
            {0, BackRef<Object>(OwnerOf(object)), OwnerOf(object) != nullptr, object, Bits(operation), call});
    }
    template <class T, class Class, class Result, class... Parameters>
    void Remove(T* object, Result (Class::*operation)(Parameters...)) {
        Erase([&](const Handler& handler) {
            return handler.object == object && handler.operation == Bits(operation);
        });
    }

    template <class Closure>
    requires std::is_invocable_v<Closure&, Args...> Subscription Add(Closure closure) {
        return Enter({++m_subscriptions, {}, false, nullptr, {}, std::move(closure)});
    }
    // The closure is no longer called once its owner has been destroyed.
    template <class Closure>
    requires std::is_invocable_v<Closure&, Args...> Subscription Add(Object& owner, Closure closure) {
        return Enter({++m_subscriptions, BackRef<Object>(&owner), true, nullptr, {}, std::move(closure)});
    }
    void Remove(Subscription subscription) {
        Erase([&](const Handler& handler) {
            return subscription.number && handler.number == subscription.number;
        });
    }

    void Clear() { m_handlers.reset(); }
    bool HasHandlers() const { return m_handlers && !m_handlers->empty(); }

    void operator()(Args... args) const {
        const std::shared_ptr<Handlers> raised = m_handlers;
        if (!raised)
            return;
        for (const Handler& handler : *raised) {
            if (handler.owned && !handler.owner)
                continue;
            handler.call(args...);
        }
    }

private:
    using OperationBits = std::array<char, 2 * sizeof(void*)>;
    struct Handler {
        std::uint64_t number;
        BackRef<Object> owner;
        bool owned;
        const void* object;
        OperationBits operation;
        std::function<void(Args...)> call;
    };
    using Handlers = std::vector<Handler>;

    template <class T>
    static Object* OwnerOf(T* object) {
        if constexpr (std::is_base_of_v<Object, T>) {
            return object;
        } else if constexpr (std::is_polymorphic_v<T>) {
            return dynamic_cast<Object*>(object);
        } else {
            return nullptr;
        }
    }
    template <class Operation>
    static OperationBits Bits(Operation operation) {
        static_assert(sizeof(operation) <= sizeof(OperationBits));
        OperationBits bits{};
        std::memcpy(bits.data(), &operation, sizeof(operation));
        return bits;
    }

    // A raise in progress iterates over the old list, so changes are made to a copy.
    Handlers& Changing() {
        if (!m_handlers) {
            m_handlers = std::make_shared<Handlers>();
        } else if (m_handlers.use_count() > 1) {
            m_handlers = std::make_shared<Handlers>(*m_handlers);
        }
        return *m_handlers;
    }
    Subscription Enter(Handler handler) {
        const Subscription subscription{handler.number};
        Changing().push_back(std::move(handler));
        return subscription;
    }
    template <class Matches>
    void Erase(Matches matches) {
        if (!m_handlers)
            return;
        for (std::size_t index = m_handlers->size(); index-- > 0;) {
            if (!matches((*m_handlers)[index]))
                continue;
            Handlers& handlers = Changing();
            handlers.erase(handlers.begin() + static_cast<std::ptrdiff_t>(index));
            return;
        }
    }

    std::shared_ptr<Handlers> m_handlers;
    std::uint64_t m_subscriptions = 0;
};

}  // namespace Engine
