#pragma once

#include "engine/base/Event.h"
#include "engine/classes/Fields.h"
#include "engine/classes/Value.h"

#include <string>
#include <vector>

namespace Engine {

// An object and one of its operations (see CALLS), named in content.
struct AuthoredCall {
    Ref<Object> target;
    std::string operation;
    Value argument;
    RECORD(target, operation, argument)

    void Make() const;
};

// An event that an author can answer too: a field of its class, written in content as
// {"calls": [{"target": "#Registry:DataManager", "operation": "UnlockExtension"}]}. What the author named is
// called first.
class AuthoredEvent : public Event<> {
public:
    void operator()() const;
    bool HasHandlers() const { return !calls.empty() || Event::HasHandlers(); }

private:
    std::vector<AuthoredCall> calls;
    RECORD(calls)
};

}  // namespace Engine
