#pragma once

#include "core/logging/DebugLoggingConfiguration.h"
#include "core/managers/Manager.h"

namespace Corvane {

// Applies the logging configuration of this build, when it has one.
class DebugLoggingConfigurationManager : public Manager {
public:
    void OnInitialise() override;

private:
    FIELDS(Manager)

    Ref<DebugLoggingConfiguration> configuration;
};

}  // namespace Corvane
