#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/objects/Object.h"

#include <functional>
#include <utility>
#include <vector>

namespace Template {

// A group of event handlers that are removed together, for example those of a dialog when it closes. Call
// Clear before the owner is destroyed. The event's owner may be destroyed earlier.
class Bindings {
public:
    template <class... Args, class Closure>
    void Add(Object& owner, Event<Args...>& event, Closure closure) {
        const Subscription subscription = event.Add(std::move(closure));
        m_ends.push_back([owner = BackRef<Object>(&owner), &event, subscription] {
            if (owner)
                event.Remove(subscription);
        });
    }
    void Clear() {
        for (const std::function<void()>& end : std::exchange(m_ends, {}))
            end();
    }

private:
    std::vector<std::function<void()>> m_ends;
};

}  // namespace Template
