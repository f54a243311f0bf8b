/*
 * Finds the template's experiment manager by way of the initialiser; the reference cast throws
 * std::bad_cast if the initialiser is of another type.
 */
#include "idle/experiments/GameExperimentManager.h"

#include "idle/experiments/BaseTemplateExperimentManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

namespace Template {

BaseTemplateInitialiser& GameExperimentManager::TemplateInitialiser() const {
    return dynamic_cast<BaseTemplateInitialiser&>(*GetInitialiser());
}

BaseTemplateExperimentManager& GameExperimentManager::ExperimentManager() const {
    return *TemplateInitialiser().BaseExperimentManager();
}

}  // namespace Template
