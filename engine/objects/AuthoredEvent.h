#pragma once

#include "engine/base/Event.h"
#include "engine/classes/Fields.h"
#include "engine/classes/Value.h"

#include <string>
#include <vector>

namespace Engine {

// An object and one of its operations (see CALLS), as named in content.
struct AuthoredCall {
    Ref<Object> target;
    std::string operation;
    Value argument;
    RECORD(target, operation, argument)

    void Make() const;
};

// An event whose handlers can also be set in content, as a field of its class: {"calls": [{"target":
// "#Registry:DataManager", "operation": "UnlockExtension"}]}. Authored handlers are called first.
class AuthoredEvent : public Event<> {
public:
    void operator()() const;
    bool HasHandlers() const { return !calls.empty() || Event::HasHandlers(); }

private:
    std::vector<AuthoredCall> calls;
    RECORD(calls)
};

}  // namespace Engine
