/*
 * Starts the attribution service, reports monetisation events to it and hands the links that it
 * finds to the manager. SetupController has to run before Activate, which uses the settings and
 * the queue stored there. The service may answer from any thread, so its handlers are wrapped
 * together with the queue of the execution manager. Both kinds of link end in the manager's
 * OnDeepLink.
 */
#include "monetisation/analytics/SingularController.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/operations/ExecutionManager.h"
#include "core/text/UriExtensions.h"
#include "data/device/EmailHelper.h"
#include "monetisation/analytics/AnalyticsManager.h"

#include <fmt/format.h>

namespace Corvane {

void SingularController::Log(const std::string& text) {
    DebugLogging::Log<SingularController>(text);
}

void SingularController::SetupController(AnalyticsManager& ownerManager, int sessionTimeout) {
    m_manager = &ownerManager;
    m_queue = ownerManager.GetInitialiser()->GetExecutionManager()->Queue();
    m_settings = ownerManager.AttributionSettings();
    // The manager's settings come without the timeout, so it is filled in here.
    m_settings.sessionTimeout = sessionTimeout;
}

void SingularController::Activate() {
    // Deactivate leaves this flag set, so a later activation only resumes the tracking and does
    // not start the service or set the handlers again.
    if (m_activated) {
        m_service->ResumeAllTracking();
        Log("Activate: Resumed tracking");
        return;
    }
    m_service->InitializeSingularSDK(m_settings);
    // An id that was set before the start has only been stored, and reaches the service here.
    if (!m_playerId.empty())
        m_service->SetCustomUserId(m_playerId);
    m_service->TrackingOptIn();
    m_service->ResumeAllTracking();

    m_service->SetDeferredDeepLinkHandler(
        m_handlers.Wrap(m_queue, std::function([this](std::string link) { OnDeferredDeepLink(link); })));
    m_service->SetSingularLinkHandler(
        m_handlers.Wrap(m_queue, std::function([this](AttributionService::SingularLinkParams link) {
                            OnSingularLinkResolved(link);
                        })));
    m_activated = true;
    Log("Activate: Starting tracking");
}

void SingularController::Deactivate() {
    Log("Deactivate: Stopping tracking");
    m_service->StopAllTracking();
}

// Not possible before the service has started.
void SingularController::SetPlayerId(const std::string& id) {
    m_playerId = id;
    if (m_activated)
        m_service->SetCustomUserId(id);
}

void SingularController::LogCustomEvent(const std::string& eventName, const EventData& eventData) {
    // The first parameter is the name of the reported event. The second is optional and goes along
    // as its attribute.
    const Value* name = eventData.Find(AnalyticsManager::FirstParameterKey);
    if (eventName != AnalyticsManager::MonetisationEventName || !name)
        return;
    if (const Value* value = eventData.Find(AnalyticsManager::SecondParameterKey))
        m_service->Event(name->Text(), "Data", *value);
    else
        m_service->Event(name->Text());
}

void SingularController::OnDeferredDeepLink(const std::string& deepLink) {
    Log(fmt::format("OnDeferredDeepLink: {}", deepLink));
    if (!deepLink.empty())
        m_manager->OnDeepLink(deepLink);
}

void SingularController::OnSingularLinkResolved(const AttributionService::SingularLinkParams& linkParams) {
    Log(fmt::format("OnSingularLinkResolved: DeepLink: {}: Passthrough: {}: isDeferred: {}",
                    linkParams.deepLink, linkParams.passthrough, linkParams.isDeferred ? "True" : "False"));
    if (linkParams.deepLink.empty())
        return;
    std::string link = linkParams.deepLink;
    // The data is escaped because a character such as & in it would otherwise end the parameter
    // early. CorvaneIoManager::DecodeDeepLink takes it out of the link again.
    if (!linkParams.passthrough.empty()) {
        UriBuilderExtensions::AppendQuery(link, LinkParameterPrefix,
                                          EmailHelper::EscapeText(linkParams.passthrough));
    }
    m_manager->OnDeepLink(link);
}

}  // namespace Corvane
