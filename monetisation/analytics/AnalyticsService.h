#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Enumeration.h"

#include <optional>
#include <string>
#include <vector>

namespace Corvane {

// A service that collects events. It also selects the remote configuration, which it passes to RemoteConfigs
// after its initialisation.
class AnalyticsService {
public:
    enum class ProgressionStatus { Undefined, Start, Complete, Fail };
    NESTED_ENUMERATION(ProgressionStatus, Undefined, Start, Complete, Fail)
    enum class ResourceFlowType { Undefined, Source, Sink };
    NESTED_ENUMERATION(ResourceFlowType, Undefined, Source, Sink)
    enum class ErrorSeverity { Undefined, Debug };

    virtual ~AnalyticsService() = default;
    virtual void Initialize() = 0;
    virtual void SetEnabledEventSubmission(bool enabled) = 0;
    virtual void SetCustomId(const std::string& id) = 0;
    virtual void SetCustomDimension01(const std::string& dimension) = 0;
    virtual void SetCustomDimension02(const std::string& dimension) = 0;

    // One to three names, from general to specific.
    virtual void NewProgressionEvent(ProgressionStatus status, const std::vector<std::string>& progression,
                                     std::optional<int> score) = 0;
    virtual void NewResourceEvent(ResourceFlowType flowType, const std::string& currency, float amount,
                                  const std::string& itemType, const std::string& itemId) = 0;
    virtual void NewDesignEvent(const std::string& eventId, std::optional<float> value) = 0;
    virtual void NewErrorEvent(ErrorSeverity severity, const std::string& message) = 0;
};

}  // namespace Corvane
