/*
 * Creates remote off switches for the modes of the configured experiments, next to the variables
 * of the base class, and looks them up when asked about an experiment.
 */
#include "idle/experiments/IdleTemplateExperimentManager.h"

#include "core/logging/DebugLogging.h"
#include "idle/configuration/TemplateExperimentDefaults.h"
#include "idle/start/IdleTemplateInitialiser.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

// One switch per mode, since experiments with the same mode share their hash.
void IdleTemplateExperimentManager::CreateVariables(const TemplateExperimentDefaults& defaults) {
    BaseTemplateExperimentManager::CreateVariables(defaults);
    // The map keeps the addresses of these entries, so they must stay in place for as long as it
    // is used.
    for (const IdleExperiment& experiment :
         GetInitialiserAs<IdleTemplateInitialiser>()->ConfiguredExperiments()) {
        const bool isKnown = std::ranges::any_of(m_experimentDisabledMap, [&](const auto& entry) {
            return entry.first->Mode() == experiment.Mode();
        });
        // An experiment without a mode gets no switch. An id may have 12 characters and the prefix
        // takes five, which leaves seven for the hash.
        if (experiment.Mode() && !isKnown)
            m_experimentDisabledMap[&experiment] = CreateBooleanVariable("noex_" + experiment.hash, false);
    }
    // This id has exactly the 12 characters allowed.
    UnlocksBlockTime = CreateDoubleVariable("unlks_blktme", defaults.idleTemplateDefaults.unlocksBlockTime);
}

bool IdleTemplateExperimentManager::ExperimentDisabled(const IdleExperiment& experiment) const {
    const auto found = m_experimentDisabledMap.find(&experiment);
    if (found == m_experimentDisabledMap.end())
        return false;
    const Variable<bool>& disabled = *found->second;
    DebugLogging::Log<IdleTemplateExperimentManager>(
        fmt::format("ExperimentDisabled: {}: ID: {}: Disabled: {}", experiment.ModeName().value_or(""),
                    disabled.Id(), disabled.StringValue()));
    return disabled.Value();
}

}  // namespace Template
