/*
 * Adapts the manager's events to the calls of AnalyticsService. Two flags keep the single start of
 * the service apart from the repeated switching of its event submission.
 */
#pragma once

#include "core/IDebugLogType.h"
#include "monetisation/analytics/AnalyticsService.h"
#include "monetisation/analytics/IAnalyticsController.h"

#include <memory>

namespace Corvane {

// Converts progression, resource, design and error events for the analytics service. Events with missing
// values or wrong types are not sent.
class GameAnalyticsController : public IAnalyticsController, public IDebugLogType {
public:
    // The service is used without a null check, so it must exist; AnalyticsManager creates the
    // controller only in that case.
    explicit GameAnalyticsController(std::shared_ptr<AnalyticsService> service)
        : m_service(std::move(service)) {}

    void SetupController(AnalyticsManager& ownerManager, int sessionTimeout) override;
    void SetPlayerId(const std::string& id) override;
    void SetExperiment(const std::string& experiment) override;
    void SetSegment(const std::string& segment) override;
    void Activate() override;
    void Deactivate() override;
    void LogCustomEvent(const std::string& eventName, const EventData& eventData) override;

private:
    static void Log(const std::string& text);
    void LogProgressionEvent(const EventData& eventData);
    void LogResourceEvent(const EventData& eventData);
    void LogDesignEvent(const EventData& eventData);
    void LogDebugEvent(const EventData& eventData);

    std::shared_ptr<AnalyticsService> m_service;
    // Set by the first activation and not reset, because Initialize is called just once.
    bool m_initialised = false;
    // Follows Activate and Deactivate, so that the service hears only of changes.
    bool m_activated = false;
};

}  // namespace Corvane
