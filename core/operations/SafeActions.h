#pragma once

#include "core/operations/ExecutionQueue.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Corvane {

// Wraps callbacks for external code, which may call them from any thread and at any time. Each call runs the
// action on the main thread, in a later frame; after the owner has released them here, calls do nothing.
class SafeActions {
public:
    template <class... Values>
    std::function<void(Values...)> Wrap(const std::shared_ptr<ExecutionQueue>& queue,
                                        std::function<void(Values...)> action) {
        const auto kept = std::make_shared<std::function<void(Values...)>>(std::move(action));
        m_actions.push_back(kept);
        // Other threads only hold a weak reference, so that the action is always destroyed on the main
        // thread.
        return [queue, waiting = std::weak_ptr(kept)](Values... values) {
            if (waiting.expired())
                return;
            queue->Enqueue(std::make_shared<ExecutableAction>([waiting, values...] {
                if (const auto present = waiting.lock(); present && *present)
                    (*present)(values...);
            }));
        };
    }

private:
    std::vector<std::shared_ptr<void>> m_actions;
};

}  // namespace Corvane
