#pragma once

#include "idle/experiments/BaseTemplateExperimentManager.h"

namespace Template {

// The settings of a game without the idle economy.
class StandaloneExperimentManager : public BaseTemplateExperimentManager {
    FIELDS(BaseTemplateExperimentManager)
};

}  // namespace Template
