/*
 * Connects the attribution service with the manager in both directions: monetisation events go
 * out, and links come back. Experiments and segments are ignored.
 */
#pragma once

#include "core/IDebugLogType.h"
#include "core/operations/SafeActions.h"
#include "monetisation/analytics/AttributionService.h"
#include "monetisation/analytics/IAnalyticsController.h"

#include <memory>
#include <string>

namespace Corvane {

// Reports revenue to the attribution service, and passes the links that it finds to the game.
class SingularController : public IAnalyticsController, public IDebugLogType {
public:
    // CorvaneIoManager::DecodeDeepLink looks for the same text by its own literal, so both have to
    // change together.
    static constexpr const char* LinkParameterPrefix =
        "_p";  // the query parameter for a link's additional data

    explicit SingularController(std::shared_ptr<AttributionService> service)
        : m_service(std::move(service)) {}

    void SetupController(AnalyticsManager& ownerManager, int sessionTimeout) override;
    void SetPlayerId(const std::string& id) override;
    void SetExperiment(const std::string&) override {}
    void SetSegment(const std::string&) override {}
    void Activate() override;
    void Deactivate() override;
    void LogCustomEvent(const std::string& eventName, const EventData& eventData) override;

    void OnDeferredDeepLink(const std::string& deepLink);
    void OnSingularLinkResolved(const AttributionService::SingularLinkParams& linkParams);

private:
    static void Log(const std::string& text);

    std::shared_ptr<AttributionService> m_service;
    AttributionService::Settings m_settings;
    // Set by SetupController and used without a null check when a link arrives, so the setup must
    // come first.
    AnalyticsManager* m_manager = nullptr;  // the owner
    std::shared_ptr<ExecutionQueue> m_queue;
    SafeActions m_handlers;
    // Kept because the id can be set before the service starts.
    std::string m_playerId;
    // Tells that the service has been started once, not that it is tracking now, since Deactivate
    // does not reset it.
    bool m_activated = false;
};

}  // namespace Corvane
