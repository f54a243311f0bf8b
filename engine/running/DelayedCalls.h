#pragma once

#include "engine/classes/Value.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Component;
class Runtime;

// Operations that are called by name after a delay in scaled time. Calls that are due in the same frame run
// in the order of their due times, then of their requests.
class DelayedCalls {
public:
    explicit DelayedCalls(Runtime& runtime) : m_runtime(runtime) {}

    void Add(Component& component, std::string_view operation, float seconds, Value argument);
    void Drop(const Component& component, std::string_view operation);
    void DropAll(const Component& component);
    void Step();

private:
    struct Pending {
        Component* component;  // destroying it cancels its calls; null: cancelled or done
        std::string operation;
        double due;
        Value argument;
    };

    Runtime& m_runtime;
    std::vector<Pending> m_pending;  // sorted by time
};

}  // namespace Engine
