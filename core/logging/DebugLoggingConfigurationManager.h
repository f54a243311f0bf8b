#pragma once

#include "core/logging/DebugLoggingConfiguration.h"
#include "core/managers/Manager.h"

namespace Corvane {

// Applies this build's logging configuration, if there is one.
class DebugLoggingConfigurationManager : public Manager {
public:
    void OnInitialise() override;

private:
    FIELDS(Manager)

    Ref<DebugLoggingConfiguration> configuration;
};

}  // namespace Corvane
