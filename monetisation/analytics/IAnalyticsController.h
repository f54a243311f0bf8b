#pragma once

#include <string>

namespace Corvane {

class AnalyticsManager;
class EventData;

// A service that gets the analytics events. It hears of all of them, and takes those that it understands.
class IAnalyticsController {
public:
    virtual ~IAnalyticsController() = default;
    virtual void SetupController(AnalyticsManager& ownerManager, int sessionTimeout) = 0;  // in seconds
    virtual void SetPlayerId(const std::string& id) = 0;
    virtual void SetExperiment(const std::string& experiment) = 0;
    virtual void SetSegment(const std::string& segment) = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    virtual void LogCustomEvent(const std::string& eventName, const EventData& eventData) = 0;
};

}  // namespace Corvane
