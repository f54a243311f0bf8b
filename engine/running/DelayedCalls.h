#pragma once

#include "engine/classes/Value.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Component;
class Runtime;

// Operations that are called by name after some scaled time. Those that are due in one frame go in the order
// of their times, then of their requests.
class DelayedCalls {
public:
    explicit DelayedCalls(Runtime& runtime) : m_runtime(runtime) {}

    void Add(Component& component, std::string_view operation, float seconds, Value argument);
    void Drop(const Component& component, std::string_view operation);
    void DropAll(const Component& component);
    bool IsPending(const Component& component, std::string_view operation) const;
    void Step();

private:
    struct Pending {
        Component* component;  // its end drops its calls first; null: dropped, or called
        std::string operation;
        double due;
        Value argument;
    };

    Runtime& m_runtime;
    std::vector<Pending> m_pending;  // in the order of their times
};

}  // namespace Engine
