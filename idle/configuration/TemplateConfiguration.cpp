/*
 * Fetches the template's settings asset by its fixed name from the resources of the current
 * runtime.
 */
#include "idle/configuration/TemplateConfiguration.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Template {

Ref<TemplateConfiguration> TemplateConfiguration::GetInstance() {
    return Current().GetResources().Load<TemplateConfiguration>(TemplateConfigurationName);
}

}  // namespace Template
