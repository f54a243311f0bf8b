#pragma once

#include "idle/experiments/BaseTemplateExperimentManager.h"

namespace Template {

// Settings of a game without the idle economy.
class StandaloneExperimentManager : public BaseTemplateExperimentManager {
    FIELDS(BaseTemplateExperimentManager)
};

}  // namespace Template
