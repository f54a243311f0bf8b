#pragma once

#include <string>

namespace Corvane {

class AnalyticsManager;
class EventData;

// A receiver of analytics events. It gets all of them and ignores those that it does not support.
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
