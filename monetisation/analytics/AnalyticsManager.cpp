/*
 * Creates a controller for each analytics service on the device and passes events, player id,
 * experiment and segment on to all of them. The first activation creates the controllers, and
 * later ones switch the same controllers on again. Events logged while inactive wait in a list and
 * go out in their order at the next activation. An experiment or segment that is set before the
 * controllers exist is kept and applied once they do.
 */
#include "monetisation/analytics/AnalyticsManager.h"

#include "core/logging/DebugLogging.h"
#include "monetisation/analytics/GameAnalyticsController.h"
#include "monetisation/analytics/SingularController.h"
#include "services/OutsideServices.h"

#include <fmt/format.h>

namespace Corvane {

void AnalyticsManager::Log(const std::string& text) {
    DebugLogging::Log<AnalyticsManager>(text);
}

void AnalyticsManager::OnInitialise() {
    Manager::OnInitialise();
    Log("OnInitialise");
    Activate();
}

// Services that are missing on this device receive no events.
void AnalyticsManager::InitialiseControllers() {
    const OutsideServices& services = OutsideServices::Instance();
    if (services.analytics)
        m_analyticsControllers.push_back(std::make_unique<GameAnalyticsController>(services.analytics));
    if (services.attribution)
        m_analyticsControllers.push_back(std::make_unique<SingularController>(services.attribution));
    if (m_analyticsControllers.empty())
        Log("There is no analytics service on this device");

    for (const auto& controller : m_analyticsControllers)
        controller->SetupController(*this, SessionTimeout());
    // The id goes out before the activation, so that a controller already has it when it starts
    // its service.
    UpdatePlayerId(GetPlayerId());
    for (const auto& controller : m_analyticsControllers)
        controller->Activate();
    // Has to be set before the two calls below, as they would otherwise store their value again
    // for later.
    m_initialised = true;
    if (!m_experiment.empty())
        SetExperiment(std::exchange(m_experiment, {}));
    if (!m_segment.empty())
        SetSegment(std::exchange(m_segment, {}));
}

void AnalyticsManager::Activate() {
    Log(fmt::format("Activate: Activated: {}", Value(m_activated).Text()));
    if (m_activated)
        return;
    if (m_initialised) {
        for (const auto& controller : m_analyticsControllers)
            controller->Activate();
    } else {
        InitialiseControllers();
    }
    // The list is emptied before the loop, so each event is sent once. An event logged meanwhile
    // is cached again, because m_activated is still false, and does not disturb the list being
    // walked.
    for (const CachedEvent& event : std::exchange(m_cachedEvents, {})) {
        for (const auto& controller : m_analyticsControllers)
            controller->LogCustomEvent(event.Name, event.Data);
    }
    m_activated = true;
    // The actions are taken out before they run, so none is called at a second activation. As
    // m_activated is already true, an action registered by one of them runs at once.
    std::exchange(HasActivated, {})();
}

void AnalyticsManager::Deactivate() {
    Log(fmt::format("Deactivate: Initialised: {}: Activated: {}", Value(m_initialised).Text(),
                    Value(m_activated).Text()));
    if (!m_initialised || !m_activated)
        return;
    for (const auto& controller : m_analyticsControllers)
        controller->Deactivate();
    m_activated = false;
}

void AnalyticsManager::RegisterActivatedAction(std::function<void()> action) {
    Log(fmt::format("RegisterActivatedAction: Activated: {}", Value(m_activated).Text()));
    if (!action)
        return;
    if (m_activated)
        action();
    else
        HasActivated.Add(std::move(action));
}

void AnalyticsManager::UpdatePlayerId(const std::string& playerId) {
    for (const auto& controller : m_analyticsControllers)
        controller->SetPlayerId(playerId);
}

void AnalyticsManager::SetExperiment(const std::string& experimentId) {
    Log(fmt::format("SetExperiment: {}", experimentId));
    // There are no controllers yet at this point, so the loop below does nothing. A later call
    // replaces the stored value.
    if (!m_initialised)
        m_experiment = experimentId;
    for (const auto& controller : m_analyticsControllers)
        controller->SetExperiment(experimentId);
}

void AnalyticsManager::SetSegment(const std::string& segmentId) {
    Log(fmt::format("SetSegment: {}", segmentId));
    if (!m_initialised)
        m_segment = segmentId;
    for (const auto& controller : m_analyticsControllers)
        controller->SetSegment(segmentId);
}

void AnalyticsManager::LogCustomEvent(const std::string& eventName, EventData eventData,
                                      bool addCommonParameters) {
    Log(fmt::format("LogCustomEvent: eventName: {}{}", eventName,
                    eventData.Values().empty() ? "" : " EventData: " + eventData.Text()));
    // Added when the event is logged and not when it is sent, so a cached event carries the
    // parameters of its own moment.
    if (addCommonParameters)
        AddCommonParameters(eventData);
    if (!m_activated) {
        m_cachedEvents.push_back({eventName, std::move(eventData)});
        return;
    }
    for (const auto& controller : m_analyticsControllers)
        controller->LogCustomEvent(eventName, eventData);
}

}  // namespace Corvane
