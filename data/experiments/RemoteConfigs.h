#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"

#include <optional>
#include <string>

namespace Corvane {

// The values that the analytics service has chosen for this player: one text for each key. It is there before
// the service is, so that nobody misses the first update.
class RemoteConfigs {
public:
    static RemoteConfigs& Instance();  // of the running game

    Event<> OnRemoteConfigsUpdatedEvent;
    bool IsRemoteConfigsReady() const { return m_isReady; }
    const std::string& GetRemoteConfigsContentAsString() const { return m_content; }  // one JSON object
    std::optional<std::string> GetRemoteConfigsValueAsString(const std::string& key) const;

    void Receive(std::string content);  // from the service; raises the update

private:
    bool m_isReady = false;
    std::string m_content;
};

}  // namespace Corvane
