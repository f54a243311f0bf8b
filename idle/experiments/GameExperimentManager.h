#pragma once

#include "core/managers/Manager.h"

namespace Template {

class BaseTemplateExperimentManager;
class BaseTemplateInitialiser;

// The place for the game's own experiment variables, which are created after those of the template. It has
// none.
class GameExperimentManager : public Manager {
public:
    BaseTemplateInitialiser& TemplateInitialiser() const;
    BaseTemplateExperimentManager& ExperimentManager() const;
    void Initialise() {}

private:
    FIELDS(Manager)
};

}  // namespace Template
