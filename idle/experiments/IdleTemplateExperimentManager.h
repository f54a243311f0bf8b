#pragma once

#include "idle/experiments/BaseTemplateExperimentManager.h"

#include <map>

namespace Template {

struct IdleExperiment;

// Adds a switch for each kind of balancing experiment, with which it can be disabled remotely.
class IdleTemplateExperimentManager : public BaseTemplateExperimentManager {
public:
    Variable<double>* UnlocksBlockTime = nullptr;

    // Pass an entry of the initialiser's data, not a copy.
    bool ExperimentDisabled(const IdleExperiment& experiment) const;

protected:
    void CreateVariables(const TemplateExperimentDefaults& defaults) override;

private:
    FIELDS(BaseTemplateExperimentManager)

    std::map<const IdleExperiment*, Variable<bool>*> m_experimentDisabledMap;
};

}  // namespace Template
