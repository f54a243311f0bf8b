#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"

#include <optional>
#include <string>

namespace Corvane {

// The values that the analytics service has chosen for this player, by key. It exists before the service
// does, so that nobody misses the first update.
class RemoteConfigs {
public:
    static RemoteConfigs& Instance();  // of the running game

    Event<> OnRemoteConfigsUpdatedEvent;
    bool IsRemoteConfigsReady() const { return m_isReady; }
    const std::string& GetRemoteConfigsContentAsString() const { return m_content; }  // a JSON object
    std::optional<std::string> GetRemoteConfigsValueAsString(const std::string& key) const;

    void Receive(std::string content);  // called by the service; raises the update event

private:
    bool m_isReady = false;
    std::string m_content;
};

}  // namespace Corvane
