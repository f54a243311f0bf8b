/*
 * Stores the content as received and parses it anew for each lookup, so unusable content shows up
 * there as a missing value.
 */
#include "data/experiments/RemoteConfigs.h"

#include "data/storage/JsonHelper.h"
#include "engine/running/Runtime.h"

#include <nlohmann/json.hpp>

namespace Corvane {

RemoteConfigs& RemoteConfigs::Instance() {
    return Current().Keep<RemoteConfigs>();
}

std::optional<std::string> RemoteConfigs::GetRemoteConfigsValueAsString(const std::string& key) const {
    Json values;
    try {
        values = JsonHelper::Parse(m_content);
    } catch (const JsonError&) {
        return std::nullopt;  // the service has sent nothing usable
    }
    const auto value = values.is_object() ? values.find(key) : values.end();
    if (value == values.end() || value->is_null())
        return std::nullopt;
    // A string comes without its quotes, anything else as JSON text: the value true becomes
    // "true".
    return value->is_string() ? value->get<std::string>() : value->dump();
}

void RemoteConfigs::Receive(std::string content) {
    // Both fields are set before the event, because its handlers read them.
    m_content = std::move(content);
    m_isReady = true;
    OnRemoteConfigsUpdatedEvent();
}

}  // namespace Corvane
