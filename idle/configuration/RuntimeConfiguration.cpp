#include "idle/configuration/RuntimeConfiguration.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Template {

Engine::Ref<RuntimeConfiguration> RuntimeConfiguration::GetInstance() {
    return Engine::Current().GetResources().Load<RuntimeConfiguration>(RuntimeConfigurationName);
}

}  // namespace Template
