#pragma once

#include "core/managers/Manager.h"

namespace Template {
class BaseTemplateExperimentManager;
class BaseTemplateInitialiser;
}  // namespace Template

namespace Game {

// Where the game would create experiment variables of its own, when the template has created its own. There
// are none.
class GameExperimentManager : public Manager {
public:
    BaseTemplateInitialiser& TemplateInitialiser() const;
    BaseTemplateExperimentManager& ExperimentManager() const;
    void Initialise() {}

private:
    FIELDS(Manager)
};

}  // namespace Game
