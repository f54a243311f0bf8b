/*
 * Keeps a list of distinct, non-empty names and turns it into a chain of asynchronous loads that
 * share one result map. Each load adds its asset to that map when it succeeds, the first load also
 * carries the completion action, and the caller receives the handle of the last one.
 */
#include "core/assets/AssetNameGathering.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void AssetNameGathering::Log(const std::string& text) {
    DebugLogging::Log<AssetNameGathering>(text);
}

void AssetNameGathering::Add(const std::string& assetName) {
    Log(fmt::format("Add(): assetName={}", assetName));
    // Duplicates are dropped here, so Remove() erases at most one entry.
    if (!assetName.empty() && std::find(assetNames.begin(), assetNames.end(), assetName) == assetNames.end())
        assetNames.push_back(assetName);
}

bool AssetNameGathering::Remove(const std::string& assetName) {
    Log(fmt::format("Remove(): assetName={}", assetName));
    return std::erase(assetNames, assetName) > 0;
}

void AssetNameGathering::RemoveRange(const std::vector<std::string>& assetNamesToRemove) {
    Log("RemoveRange()...");
    for (const std::string& name : assetNamesToRemove)
        Remove(name);
    Log("...done.");
}

// Each load is a child of the previous one, so that the first one is finalised last.
AssetManager::Handle AssetNameGathering::LoadAssets(
    AssetManager& assetManager, DefaultAsynchronousOperationOf<const AssetsByName&> callbacks) const {
    // The completion action travels with the first load, so an empty list would have nothing to
    // carry it.
    if (assetNames.empty())
        throw InvalidOperation("Must have assets in order to load them.");
    const auto loaded = std::make_shared<AssetsByName>();
    AssetManager::Finalise finalise = [loaded, completion = callbacks.completionAction] {
        completion(*loaded);
    };
    AssetManager::Handle last;
    Log("LoadAssets()...");
    for (const std::string& name : assetNames) {
        Log(fmt::format("LoadAssets(): assetName={}", name));
        DefaultAsynchronousOperationOf<Ref<Object>> operation(
            [loaded, name](const Ref<Object>& asset) { loaded->emplace(name, asset); });
        operation.failedAction = callbacks.failedAction;
        operation.exceptionAction = callbacks.exceptionAction;
        operation.cancelAction = callbacks.cancelAction;
        // Only the first load receives the finaliser, because std::exchange leaves an empty one
        // for the others. With the names A, B and C the parents are none, A and B, so A delivers
        // the full map.
        last = assetManager.LoadAsset<Object>(name, std::move(operation), last, std::exchange(finalise, {}));
    }
    Log("...done.");
    return last;
}

}  // namespace Corvane
