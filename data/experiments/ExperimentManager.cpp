/*
 * Keeps the experiment variants in step with the remote configuration. Two things have to come
 * together before a variant is set: the call of Initialise and a first readable configuration, in
 * either order. Whichever comes last runs SetupExperiments, which starts from a clean state. Later
 * updates run RefreshExperiments, which also clears the experiments that have disappeared. keySet
 * holds the keys of the last configuration that could be read.
 */
#include "data/experiments/ExperimentManager.h"

#include "core/logging/DebugLogging.h"
#include "data/experiments/RemoteConfigs.h"
#include "data/storage/JsonHelper.h"
#include "engine/base/Text.h"
#include "engine/classes/Value.h"

#include <fmt/format.h>

#include <map>
#include <utility>

namespace Corvane {

void ExperimentManager::OnInitialise() {
    Manager::OnInitialise();
    RemoteConfigs::Instance().OnRemoteConfigsUpdatedEvent.Add(
        this, &ExperimentManager::OnRemoteConfigsUpdatedEvent);
}

void ExperimentManager::OnShutdown() {
    RemoteConfigs::Instance().OnRemoteConfigsUpdatedEvent.Remove(
        this, &ExperimentManager::OnRemoteConfigsUpdatedEvent);
    Manager::OnShutdown();
}

void ExperimentManager::Initialise() {
    Log("Initialise");
    initialised = true;
    // A configuration that arrived earlier has left its keys here; otherwise the first update does
    // the setup.
    if (keySet)
        SetupExperiments();
}

void ExperimentManager::OnRemoteConfigsUpdatedEvent() {
    const RemoteConfigs& configs = RemoteConfigs::Instance();
    Log(fmt::format("OnRemoteConfigsUpdatedEvent: Ready: {}: Contents: {}",
                    configs.IsRemoteConfigsReady() ? "True" : "False",
                    configs.GetRemoteConfigsContentAsString()));
    if (!configs.IsRemoteConfigsReady())
        return;
    std::optional<Keys> previousSet;
    try {
        // KeySet runs before the exchange, so if it throws, keySet still holds the previous keys.
        previousSet = std::exchange(keySet, KeySet());
    } catch (const JsonError&) {  // untrusted data; the previous values are kept
        DebugLogging::LogException(std::current_exception());
        return;
    }
    if (!initialised)
        return;
    if (!previousSet)
        return SetupExperiments();
    // What remains are the keys that are gone: with a and b before, and b and c now, a is left to
    // be cleared.
    for (const std::string& key : *keySet)
        previousSet->erase(key);
    RefreshExperiments(*previousSet);
}

ExperimentManager::Keys ExperimentManager::KeySet() {
    const std::string& content = RemoteConfigs::Instance().GetRemoteConfigsContentAsString();
    Keys keys;
    // Blank content counts as a configuration without experiments, not as a JSON error.
    if (Trimmed(content).empty())
        return keys;
    for (const auto& [key, _] : JsonHelper::DeserialiseObject<std::map<std::string, Value>>(content))
        keys.insert(key);
    return keys;
}

// Ignores the values of earlier runs.
void ExperimentManager::SetupExperiments() {
    Log(fmt::format("SetupExperiments: Content: {}",
                    RemoteConfigs::Instance().GetRemoteConfigsContentAsString()));
    // Clearing comes first, so that experiments missing from the configuration end up without a
    // variant.
    for (const std::string& experiment : ExperimentSet())
        ClearExperimentVariant(experiment);
    SetVariants();
}

void ExperimentManager::RefreshExperiments(const Keys& removedSet) {
    Log(fmt::format("RefreshExperiment: Content: {}",
                    RemoteConfigs::Instance().GetRemoteConfigsContentAsString()));
    SetVariants();
    for (const std::string& experiment : removedSet)
        ClearExperimentVariant(experiment);
}

void ExperimentManager::SetVariants() {
    for (const std::string& key : *keySet) {
        if (const auto variant = RemoteConfigs::Instance().GetRemoteConfigsValueAsString(key))
            SetExperimentVariant(key, *variant);
    }
}

void ExperimentManager::Log(const std::string& text) const {
    // typeid gives the derived class, so the log category is that of the concrete manager.
    DebugLogging::Log(DebugLogging::GetLogCategory(typeid(*this)), text);
}

}  // namespace Corvane
