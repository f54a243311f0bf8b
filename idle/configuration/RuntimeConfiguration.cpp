/*
 * Fetches the build's settings asset by its fixed name from the resources of the current runtime.
 */
#include "idle/configuration/RuntimeConfiguration.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Template {

Ref<RuntimeConfiguration> RuntimeConfiguration::GetInstance() {
    return Current().GetResources().Load<RuntimeConfiguration>(RuntimeConfigurationName);
}

}  // namespace Template
