/*
 * Registers the experiment variables of the game and lets a variant be set or cleared by its id.
 * Each variable is owned by one map under its key, while the members such as AdvertInterval are
 * plain pointers into it for quick typed access. Initialisation creates the common variables from
 * the runtime configuration, then the game's own, and starts the base manager last. Variants
 * arrive as text and are handed to the variable with that id.
 */
#include "idle/experiments/BaseTemplateExperimentManager.h"

#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/start/BaseTemplateInitialiser.h"

#include <fmt/format.h>

namespace Template {

// The result is dereferenced without a check, so an initialiser derived from
// BaseTemplateInitialiser must exist before this manager is used.
BaseTemplateInitialiser& BaseTemplateExperimentManager::TemplateInitialiser() const {
    return *GetInitialiserAs<BaseTemplateInitialiser>();
}

AnalyticsManager* BaseTemplateExperimentManager::GetAnalyticsManager() const {
    return TemplateInitialiser().GetAnalyticsManager();
}

// Before this call the members do not point to registered variables. The configuration must be
// loaded by then, as the defaults are taken from it here.
void BaseTemplateExperimentManager::Initialise(const std::function<void()>& createCustomVariables) {
    CreateVariables(TemplateInitialiser().GetRuntimeConfiguration()->experimentDefaults);
    if (createCustomVariables)
        createCustomVariables();
    // Comes last, so that the game's own variables are already registered when the base class
    // starts.
    ExperimentManager::Initialise();
}

void BaseTemplateExperimentManager::CreateVariables(const TemplateExperimentDefaults& defaults) {
    // The text is the id by which SetExperimentVariant finds the variable, so it must match the
    // experiment's name exactly. Changing a default is harmless to that link, changing the text
    // breaks it.
    AdvertsDisabled = CreateBooleanVariable("ads_disab", defaults.advertsDisabled);
    BannersEnabled = CreateBooleanVariable("bann_enab", defaults.bannersEnabled);
    InterstitialsEnabled = CreateBooleanVariable("inter_enab", defaults.interstitialsEnabled);
    RewardedVideosEnabled = CreateBooleanVariable("rvs_enab", defaults.rewardedVideosEnabled);
    BypassRewardedVideos = CreateBooleanVariable("rvs_bypassed", defaults.bypassRewardedVideos);
    AdvertInterval = CreateDoubleVariable("ad_interval", defaults.advertInterval);
    AdvertBlockTime = CreateDoubleVariable("ad_blktme", defaults.advertBlockTime);
    FirstSessionAdvertBlockTime = CreateDoubleVariable("ad_blktme_1", defaults.firstSessionAdvertBlockTime);
    CrossPromotionDuration = CreateDoubleVariable("promo_durat", defaults.crossPromotionDuration);
    CrossPromotionBlockTime = CreateDoubleVariable("promo_blktme", defaults.crossPromotionBlockTime);
    CrossPromotionAdvertBlockTime =
        CreateDoubleVariable("pr_ad_blktme", defaults.crossPromotionAdvertBlockTime);

    // The segment variables hold a pattern instead of a switch or number, hence the wildcard type.
    const auto& segments = defaults.segmentDefaults;
    InterstitalsDisabledSegment =
        CreateWildcardVariable("no_inter_seg", segments.interstitialsDisabledSegment);
    BannersDisabledSegment = CreateWildcardVariable("no_bann_seg", segments.bannersDisabledSegment);
    RewardedVideoDisabledSegment =
        CreateWildcardVariable("no_rvs_seg", segments.rewardedVideosDisabledSegment);
    RewardedVideoBypassedSegment =
        CreateWildcardVariable("byp_rvs_seg", segments.rewardedVideosBypassedSegment);
}

// All typed functions below end here. The template is defined in this source only, so other code
// creates its variables through those functions.
template <class TVariable, class T>
TVariable* BaseTemplateExperimentManager::Create(const std::string& key, const T& defaultValue) {
    auto variable =
        std::make_unique<TVariable>(*TemplateInitialiser().GetSaveGameManager(), key, defaultValue);
    // Taken before the move, which leaves the unique pointer empty. It stays valid for as long as
    // the map keeps the entry.
    TVariable* const created = variable.get();
    Log(fmt::format("Registering variable {}; {}", key, created->StringValue()));
    // emplace does not replace an existing entry, so a duplicate key leaves the first variable in
    // place and throws instead of returning a pointer to the rejected one.
    if (!m_variableMap.emplace(key, std::move(variable)).second)
        throw ArgumentError(fmt::format("There is already an experiment variable {}", key));
    return created;
}

Variable<bool>* BaseTemplateExperimentManager::CreateBooleanVariable(const std::string& key,
                                                                     bool defaultValue) {
    return Create<Variable<bool>>(key, defaultValue);
}

Variable<int>* BaseTemplateExperimentManager::CreateIntegerVariable(const std::string& key,
                                                                    int defaultValue) {
    return Create<Variable<int>>(key, defaultValue);
}

Variable<double>* BaseTemplateExperimentManager::CreateDoubleVariable(const std::string& key,
                                                                      double defaultValue) {
    return Create<Variable<double>>(key, defaultValue);
}

Variable<std::string>* BaseTemplateExperimentManager::CreateStringVariable(const std::string& key,
                                                                           const std::string& defaultValue) {
    return Create<Variable<std::string>>(key, defaultValue);
}

WildcardVariable* BaseTemplateExperimentManager::CreateWildcardVariable(const std::string& key,
                                                                        const std::string& defaultValue) {
    return Create<WildcardVariable>(key, defaultValue);
}

Variable<glm::vec2>* BaseTemplateExperimentManager::CreateVector2Variable(const std::string& key,
                                                                          glm::vec2 defaultValue) {
    return Create<Variable<glm::vec2>>(key, defaultValue);
}

// Includes the variables made by createCustomVariables, as they share the map. The result is a
// copy and does not follow later registrations.
std::set<std::string> BaseTemplateExperimentManager::ExperimentSet() const {
    std::set<std::string> ids;
    for (const auto& [id, _] : m_variableMap)
        ids.insert(id);
    return ids;
}

// An unknown experiment is logged and otherwise ignored, so a variant meant for another build does
// no harm. Only a variant that was handed to a variable reaches the analytics.
void BaseTemplateExperimentManager::SetExperimentVariant(const std::string& experiment,
                                                         const std::string& variant) {
    Log(fmt::format("SetExperimentVariant: {}: Variant {}", experiment, variant));
    const auto found = m_variableMap.find(experiment);
    if (found == m_variableMap.end())
        return;
    found->second->Set(variant);
    TemplateInitialiser().GetAnalyticsManager()->LogExperiment(experiment, variant);
}

// The counterpart of SetExperimentVariant. The variable stays registered, so pointers to it remain
// valid, and nothing is sent to the analytics.
void BaseTemplateExperimentManager::ClearExperimentVariant(const std::string& experiment) {
    Log(fmt::format("ClearExperimentVariant: {}", experiment));
    const auto found = m_variableMap.find(experiment);
    if (found != m_variableMap.end())
        found->second->Clear();
}

}  // namespace Template
