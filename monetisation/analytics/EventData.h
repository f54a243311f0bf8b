#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

namespace Corvane {

// The data of an analytics event: values by key, in order of insertion. Types are exact: a receiver that
// expects a float ignores a double.
class EventData {
public:
    EventData() = default;
    EventData(std::initializer_list<std::pair<std::string, Value>> values) : m_values(values) {}
    EventData(Value::Map values) : m_values(std::move(values)) {}

    void Set(std::string_view key, Value value);
    void SetText(std::string_view key, const std::string& text);  // ignores an empty text
    const Value* Find(std::string_view key) const;                // null when missing
    const Value::Map& Values() const { return m_values; }
    std::string Text() const;  // for logs

private:
    Value::Map m_values;
};

}  // namespace Corvane
