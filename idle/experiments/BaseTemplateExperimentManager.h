#pragma once

#include "data/experiments/ExperimentManager.h"
#include "idle/experiments/ExperimentVariable.h"

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>

namespace Template {

class BaseTemplateInitialiser;
class TemplateAnalyticsManager;
struct TemplateExperimentDefaults;

// Holds the settings that the remote configuration can change. They exist from Initialise on and can change
// at any time, so read them each time you need them. Times are in seconds.
class BaseTemplateExperimentManager : public ExperimentManager {
public:
    Variable<bool>* AdvertsDisabled = nullptr;
    Variable<bool>* BannersEnabled = nullptr;
    Variable<bool>* InterstitialsEnabled = nullptr;
    Variable<bool>* RewardedVideosEnabled = nullptr;
    Variable<bool>* BypassRewardedVideos = nullptr;  // grants the rewards of videos without showing them
    Variable<double>* AdvertInterval = nullptr;
    Variable<double>* AdvertBlockTime = nullptr;
    Variable<double>* FirstSessionAdvertBlockTime = nullptr;
    Variable<double>* CrossPromotionDuration = nullptr;
    Variable<double>* CrossPromotionBlockTime = nullptr;
    Variable<double>* CrossPromotionAdvertBlockTime = nullptr;
    WildcardVariable* InterstitalsDisabledSegment = nullptr;
    WildcardVariable* BannersDisabledSegment = nullptr;
    WildcardVariable* RewardedVideoDisabledSegment = nullptr;
    WildcardVariable* RewardedVideoBypassedSegment = nullptr;

    // Creates all variables, including those of the game, and applies the remote configuration.
    void Initialise(const std::function<void()>& createCustomVariables);

    Variable<bool>* CreateBooleanVariable(const std::string& key, bool defaultValue);
    Variable<int>* CreateIntegerVariable(const std::string& key, int defaultValue);
    Variable<double>* CreateDoubleVariable(const std::string& key, double defaultValue);
    Variable<std::string>* CreateStringVariable(const std::string& key, const std::string& defaultValue);
    WildcardVariable* CreateWildcardVariable(const std::string& key, const std::string& defaultValue);
    Variable<glm::vec2>* CreateVector2Variable(const std::string& key, glm::vec2 defaultValue);

    AnalyticsManager* GetAnalyticsManager() const override;
    std::set<std::string> ExperimentSet() const override;
    void SetExperimentVariant(const std::string& experiment, const std::string& variant) override;
    void ClearExperimentVariant(const std::string& experiment) override;

protected:
    virtual void CreateVariables(const TemplateExperimentDefaults& defaults);

private:
    FIELDS(ExperimentManager)

    using ExperimentManager::Initialise;
    BaseTemplateInitialiser& TemplateInitialiser() const;
    template <class TVariable, class T>
    TVariable* Create(const std::string& key, const T& defaultValue);

    std::map<std::string, std::unique_ptr<IVariable>> m_variableMap;
};

}  // namespace Template
