#pragma once

#include "core/managers/Manager.h"

#include <optional>
#include <set>
#include <string>

namespace Corvane {

class AnalyticsManager;

// Reads the player's experiment variants from the remote configuration, in which each key is an experiment
// and its value the variant. Derived classes define what a variant means, and call Initialise once their
// experiments are known.
class ExperimentManager : public Manager {
public:
    virtual AnalyticsManager* GetAnalyticsManager() const = 0;
    virtual void Initialise();
    virtual std::set<std::string> ExperimentSet() const = 0;  // the ones that can have a variant
    virtual void SetExperimentVariant(const std::string& experiment, const std::string& variant) = 0;
    virtual void ClearExperimentVariant(const std::string& experiment) = 0;

    void OnInitialise() override;
    void OnShutdown() override;

protected:
    void Log(const std::string& text) const;

private:
    FIELDS(Manager)

    using Keys = std::set<std::string>;

    void OnRemoteConfigsUpdatedEvent();
    static Keys KeySet();
    void SetupExperiments();
    void RefreshExperiments(const Keys& removedSet);
    void SetVariants();

    std::optional<Keys> keySet;  // nullopt: no configuration received yet
    bool initialised = false;
};

}  // namespace Corvane
