#pragma once

#include "core/managers/Manager.h"

#include <optional>
#include <set>
#include <string>

namespace Corvane {

class AnalyticsManager;

// Binds the remote configuration to experiments: each of its keys names one, and the value is the player's
// variant. What a variant means is up to the class below, which calls Initialise when it knows its
// experiments.
class ExperimentManager : public Manager {
public:
    virtual AnalyticsManager* GetAnalyticsManager() const = 0;
    virtual void Initialise();
    virtual std::set<std::string> ExperimentSet() const = 0;  // those that can take a variant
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

    std::optional<Keys> keySet;  // empty: there was no configuration yet
    bool initialised = false;
};

}  // namespace Corvane
