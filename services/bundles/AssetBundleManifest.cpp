/*
 * Looks up bundles by name and lists a bundle with its dependencies through a depth-first walk. A
 * dependency that the manifest lacks makes the walk throw, as it uses Get.
 */
#include "services/bundles/AssetBundleManifest.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

#include <functional>
#include <set>

namespace Corvane {

const AssetBundleManifest::Bundle& AssetBundleManifest::Get(const std::string& name) const {
    const auto found = bundles.find(name);
    if (found == bundles.end())
        throw KeyNotFound(fmt::format("The manifest has no asset bundle {}", name));
    return found->second;
}

std::vector<std::string> AssetBundleManifest::WithDependencies(const std::string& name) const {
    std::vector<std::string> all;
    std::set<std::string> seen;  // prevents endless recursion on circular dependencies
    const std::function<void(const std::string&)> add = [&](const std::string& bundle) {
        if (!seen.insert(bundle).second)
            return;
        for (const std::string& needed : Get(bundle).dependencies)
            add(needed);
        // Added after the loop over its dependencies: if cars needs shared and shared needs
        // shaders, the list is shaders, shared, cars.
        all.push_back(bundle);
    };
    add(name);
    return all;
}

}  // namespace Corvane
