#pragma once

#include "engine/classes/Value.h"

#include <cstdint>
#include <functional>
#include <string>

namespace Corvane {

// A service that finds out which link or advert has led the player to the game. It answers from any thread.
class AttributionService {
public:
    struct Settings {
        std::string apiKey;
        std::string apiSecret;
        std::int64_t sessionTimeout = 0;  // in seconds
    };
    struct SingularLinkParams {
        std::string deepLink;
        std::string passthrough;  // additional data from the link's author
        bool isDeferred = false;  // the game was installed after the link was opened
    };

    virtual ~AttributionService() = default;
    virtual void InitializeSingularSDK(const Settings& settings) = 0;
    virtual void TrackingOptIn() = 0;
    virtual void ResumeAllTracking() = 0;
    virtual void StopAllTracking() = 0;
    virtual void SetCustomUserId(const std::string& id) = 0;
    virtual void SetDeferredDeepLinkHandler(std::function<void(std::string deepLink)> handler) = 0;
    virtual void SetSingularLinkHandler(std::function<void(SingularLinkParams)> handler) = 0;
    virtual void Event(const std::string& name) = 0;
    virtual void Event(const std::string& name, const std::string& attribute, const Engine::Value& value) = 0;
};

}  // namespace Corvane
