/*
 * Keeps status pairs and user details in memory and sends messages to the debug log. The stored
 * values are logged when Dump is called, not when they are set.
 */
#include "core/logging/StatusLogging.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {

void DummyStatusLogging::SetKeyValue(const std::string& key, std::optional<std::string> value) {
    if (value)
        valuesByKey[key] = std::move(*value);
    else
        valuesByKey.erase(key);
}

void DummyStatusLogging::Log(const std::string& message) {
    DebugLogging::Log<DummyStatusLogging>(message);
}

void DummyStatusLogging::Dump() {
    Log(fmt::format("userIdentifier={}", userIdentifier));
    Log(fmt::format("username={}", username));
    Log(fmt::format("userEmailAddress={}", userEmailAddress));
    for (const auto& [key, value] : valuesByKey)
        Log(fmt::format("key={}, value={}", key, value));
}

void StatusLoggingManager::OnActivate(bool firstActivation) {
    Manager::OnActivate(firstActivation);
    // Created once, so the stored pairs and references from Status() outlast later activations.
    if (firstActivation)
        handler = std::make_unique<DummyStatusLogging>();
}

}  // namespace Corvane
