/*
 * Gives typed access to the template's initialiser and, through it, to its experiment manager.
 */
#include "yard/template/GameExperimentManager.h"

#include "idle/experiments/BaseTemplateExperimentManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

namespace Game {

BaseTemplateInitialiser& GameExperimentManager::TemplateInitialiser() const {
    // The cast throws std::bad_cast for an initialiser of another type.
    return dynamic_cast<BaseTemplateInitialiser&>(*GetInitialiser());
}

BaseTemplateExperimentManager& GameExperimentManager::ExperimentManager() const {
    return *TemplateInitialiser().BaseExperimentManager();
}

}  // namespace Game
