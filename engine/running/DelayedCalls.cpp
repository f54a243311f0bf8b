#include "engine/running/DelayedCalls.h"

#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Engine {

void DelayedCalls::Add(Component& component, std::string_view operation, float seconds, Value argument) {
    if (!component.IsAlive())
        return;  // a hook may continue after it has destroyed its own object
    FindCall(component, operation);
    const double due = m_runtime.GetClock().Time() + std::max(seconds, 0.0f);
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

void DelayedCalls::Step() {
    const double now = m_runtime.GetClock().Time();
    std::erase_if(m_pending, [](const Pending& pending) { return !pending.component; });
    std::size_t due = 0;
    while (due < m_pending.size() && m_pending[due].due <= now)
        ++due;
    // One call may drop another that is due as well. What it asks for without delay stands behind them and
    // waits for the next frame.
    for (std::size_t index = 0; index < due; ++index) {
        Component* component = std::exchange(m_pending[index].component, nullptr);
        if (!component)
            continue;
        const Pending call = std::move(m_pending[index]);
        Guard(component, [&] { FindCall(*component, call.operation).make(*component, call.argument); });
    }
}

}  // namespace Engine
