#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"
#include "monetisation/analytics/AttributionService.h"
#include "monetisation/analytics/EventData.h"
#include "monetisation/analytics/IAnalyticsController.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Corvane {

// Distributes all analytics events to the services. Events that are logged while it is inactive are sent at
// the next activation.
class AnalyticsManager : public Manager {
public:
    static constexpr const char* MonetisationEventName = "Monetisation";
    static constexpr const char* ProgressionEventName = "Progression";
    static constexpr const char* ResourceEventName = "Resource";
    static constexpr const char* DesignEventName = "Design";
    static constexpr const char* DebugEventName = "Debug";
    static constexpr const char* FirstParameterKey = "First";
    static constexpr const char* SecondParameterKey = "Second";
    static constexpr const char* ThirdParameterKey = "Third";
    static constexpr const char* ScoreParameterKey = "Score";
    static constexpr const char* StatusParameterKey = "Status";
    static constexpr const char* ValueParameterKey = "Value";
    static constexpr const char* FlowTypeParameterKey = "FlowType";
    static constexpr const char* ItemTypeParameterKey = "ItemType";
    static constexpr const char* ItemIdParameterKey = "ItemID";
    static constexpr const char* AmountParameterKey = "Amount";
    static constexpr const char* CurrencyParameterKey = "Currency";

    void LogCustomEvent(const std::string& eventName, EventData eventData = {},
                        bool addCommonParameters = true);
    void SetExperiment(const std::string& experimentId);
    void SetSegment(const std::string& segmentId);

    void Activate();
    void Deactivate();
    void RegisterActivatedAction(std::function<void()> action);  // called immediately if already active
    Event<> HasActivated;                                        // raised once, then cleared

    virtual int SessionTimeout() const = 0;  // seconds of absence after which a new session begins
    virtual std::string GetPlayerId() const = 0;
    virtual void AddCommonParameters(EventData& eventData) const = 0;
    virtual AttributionService::Settings AttributionSettings() const = 0;  // without the timeout
    virtual void OnDeepLink(const std::string& deepLink) = 0;              // from the attribution service

    void OnInitialise() override;

protected:
    void UpdatePlayerId(const std::string& playerId);

private:
    FIELDS(Manager)

    static void Log(const std::string& text);

    struct CachedEvent {
        std::string Name;
        EventData Data;
    };

    void InitialiseControllers();

    std::vector<std::unique_ptr<IAnalyticsController>> m_analyticsControllers;
    bool m_initialised = false;  // the services have been created
    bool m_activated = false;
    std::string m_experiment, m_segment;  // set before the services existed
    std::vector<CachedEvent> m_cachedEvents;
};

}  // namespace Corvane
