#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

namespace Corvane {

// What an analytics event carries: values by key, in the order in which they were set. Kinds are exact, so a
// receiver that wants a float does not see a double.
class EventData {
public:
    EventData() = default;
    EventData(std::initializer_list<std::pair<std::string, Value>> values) : m_values(values) {}
    EventData(Value::Map values) : m_values(std::move(values)) {}

    void Set(std::string_view key, Value value);
    void SetText(std::string_view key, const std::string& text);  // unless it is empty
    const Value* Find(std::string_view key) const;                // null when missing
    const Value::Map& Values() const { return m_values; }
    std::string Text() const;  // for the log

private:
    Value::Map m_values;
};

}  // namespace Corvane
