#include "idle/configuration/TemplateConfiguration.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Template {

Engine::Ref<TemplateConfiguration> TemplateConfiguration::GetInstance() {
    return Engine::Current().GetResources().Load<TemplateConfiguration>(TemplateConfigurationName);
}

}  // namespace Template
