/*
 * Answers questions about the application from two sources: a configuration asset for platform and
 * commit details, and the device for package identifier and version.
 */
#include "data/device/ApplicationHelper.h"

#include "data/files/EnginePath.h"
#include "engine/base/Error.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"

#include <fmt/format.h>

namespace Corvane {

Ref<ApplicationConfiguration> ApplicationHelper::configuration() {
    const std::string name = ResourcesPath("Resources/Configuration/AppConfig.asset").GetAsString();
    const auto found = Current().GetResources().Load<ApplicationConfiguration>(name);
    // The accessors in the header dereference the result unchecked, so a missing asset has to end
    // here. They call this function each time, so each of them can throw.
    if (!found)
        throw InvalidOperation(fmt::format("Failed to load application-configuration '{}'.", name));
    return found;
}

std::string ApplicationHelper::BundleIdentifier() {
    return Current().GetDevice().packageIdentifier;
}

std::string ApplicationHelper::BundleVersion() {
    return Current().GetDevice().version;
}

int ApplicationHelper::BuildNumber() {
    throw NotImplemented(
        "The build number must be read from the platform while the game runs: the one in "
        "the build settings may be changed later in the build");
}

}  // namespace Corvane
