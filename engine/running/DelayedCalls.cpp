#include "engine/running/DelayedCalls.h"

#include "engine/base/Nearest.h"
#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Engine {

void DelayedCalls::Add(Component& component, std::string_view operation, float seconds, Value argument) {
    FindCall(component, operation);
    const double due = m_runtime.GetClock().Time() + seconds;
    const auto place =
        std::upper_bound(m_pending.begin(), m_pending.end(), due,
                         [](double time, const Pending& pending) { return time < pending.due; });
    m_pending.insert(place, {&component, std::string(operation), due, std::move(argument)});
}

void DelayedCalls::Drop(const Component& component, std::string_view operation) {
    for (Pending& pending : m_pending) {
        if (pending.component == &component && pending.operation == operation)
            pending.component = nullptr;
    }
}

void DelayedCalls::DropAll(const Component& component) {
    for (Pending& pending : m_pending) {
        if (pending.component == &component)
            pending.component = nullptr;
    }
}

bool DelayedCalls::IsPending(const Component& component, std::string_view operation) const {
    return std::any_of(m_pending.begin(), m_pending.end(), [&](const Pending& pending) {
        return pending.component == &component && pending.operation == operation;
    });
}

void DelayedCalls::Step() {
    const double now = m_runtime.GetClock().Time();
    std::erase_if(m_pending, [](const Pending& pending) { return !pending.component; });
    // A call may ask for another one without delay: that one waits for the next frame.
    std::size_t due = 0;
    while (due < m_pending.size() && m_pending[due].due <= now)
        ++due;
    if (due == 0)
        return;
    std::vector<Pending> calls(std::make_move_iterator(m_pending.begin()),
                               std::make_move_iterator(m_pending.begin() + static_cast<std::ptrdiff_t>(due)));
    m_pending.erase(m_pending.begin(), m_pending.begin() + static_cast<std::ptrdiff_t>(due));
    std::vector<BackRef<Component>> targets;
    for (const Pending& call : calls)
        targets.emplace_back(call.component);
    for (std::size_t index = 0; index < calls.size(); ++index) {
        Component* component = targets[index].Get();
        if (!component)
            continue;
        try {
            FindCall(*component, calls[index].operation).make(*component, calls[index].argument);
        } catch (...) {
            m_runtime.Report(std::current_exception(), component);
        }
    }
}

}  // namespace Engine
