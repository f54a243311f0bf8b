#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"

#include <optional>
#include <string>

namespace Corvane {

// The values that the analytics service has chosen for this player: one text for each key. On a desktop they
// come from the file "remote-configs.json" in the player's folder, when there is one. It is there before the
// service is, so that nobody misses the first update.
class RemoteConfigs {
public:
    static constexpr const char* FileName = "remote-configs.json";
    static RemoteConfigs& Instance();  // of the running game

    Event<> OnRemoteConfigsUpdatedEvent;
    bool IsRemoteConfigsReady() const { return m_isReady; }
    const std::string& GetRemoteConfigsContentAsString() const { return m_content; }  // one JSON object
    std::optional<std::string> GetRemoteConfigsValueAsString(const std::string& key) const;

    void Fetch();                       // when the service starts
    void Receive(std::string content);  // raises the update

private:
    bool m_isReady = false;
    std::string m_content;
};

}  // namespace Corvane
