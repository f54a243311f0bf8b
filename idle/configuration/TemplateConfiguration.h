#pragma once

#include "core/EngineAssetObject.h"

#include <string>
#include <string_view>
#include <vector>

namespace Template {

class TemplateConfiguration : public EngineAssetObject {
public:
    static constexpr std::string_view TemplateConfigurationName = "configuration/templateconfiguration";

    int versionNumber = 1;
    std::vector<std::string> adMobTestDevices;

    // Null when the build has no such file. It is loaded on every call.
    static Ref<TemplateConfiguration> GetInstance();

private:
    FIELDS(EngineAssetObject, versionNumber, adMobTestDevices)
};

}  // namespace Template
