#pragma once

#include "idle/experiments/BaseTemplateExperimentManager.h"

#include <map>

namespace Template {

struct IdleExperiment;

// Adds a switch for each kind of experiment with the balancing data, by which it can be withdrawn.
class IdleTemplateExperimentManager : public BaseTemplateExperimentManager {
public:
    Variable<double>* UnlocksBlockTime = nullptr;

    // Of the entries that the initialiser's data holds; copies of them are not known here.
    bool ExperimentDisabled(const IdleExperiment& experiment) const;

protected:
    void CreateVariables(const TemplateExperimentDefaults& defaults) override;

private:
    FIELDS(BaseTemplateExperimentManager)

    std::map<const IdleExperiment*, Variable<bool>*> m_experimentDisabledMap;
};

}  // namespace Template
