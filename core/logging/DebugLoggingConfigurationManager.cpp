/*
 * Loads the logging configuration when the manager is initialised and activates it; without one,
 * the defaults of DebugLogging stay in force.
 */
#include "core/logging/DebugLoggingConfigurationManager.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Corvane {

void DebugLoggingConfigurationManager::OnInitialise() {
    Manager::OnInitialise();
    configuration =
        Current().GetResources().Load<DebugLoggingConfiguration>("Configuration/debugloggingconfiguration");
    if (configuration)
        configuration->Activate();
}

}  // namespace Corvane
