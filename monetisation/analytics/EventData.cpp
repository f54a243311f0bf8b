/*
 * Finds, replaces and prints event values by a linear search over the pairs, which keeps their
 * order.
 */
#include "monetisation/analytics/EventData.h"

#include <algorithm>

namespace Corvane {

const Value* EventData::Find(std::string_view key) const {
    const auto found = std::ranges::find(m_values, key, &Value::Map::value_type::first);
    return found == m_values.end() ? nullptr : &found->second;
}

void EventData::Set(std::string_view key, Value value) {
    // The cast lets Set reuse the const search; a replaced value keeps its place.
    if (const Value* present = Find(key))
        *const_cast<Value*>(present) = std::move(value);
    else
        m_values.emplace_back(key, std::move(value));
}

void EventData::SetText(std::string_view key, const std::string& text) {
    if (!text.empty())
        Set(key, text);
}

std::string EventData::Text() const {
    std::string text = "{";
    // The text is longer than one character after the first pair, which gives {{A, 1}, {B, 2}}.
    for (const auto& [key, value] : m_values)
        text += (text.size() > 1 ? ", {" : "{") + key + ", " + value.Text() + "}";
    return text + "}";
}

}  // namespace Corvane
