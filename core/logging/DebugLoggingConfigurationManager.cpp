#include "core/logging/DebugLoggingConfigurationManager.h"

namespace Corvane {

void DebugLoggingConfigurationManager::OnInitialise() {
    Manager::OnInitialise();
    configuration =
        Current().GetResources().Load<DebugLoggingConfiguration>("Configuration/debugloggingconfiguration");
    if (configuration)
        configuration->Activate();
}

}  // namespace Corvane
