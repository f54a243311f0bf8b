/*
 * Loads the product configuration and chooses the prefix of its product ids.
 */
#include "idle/monetisation/RuntimeIapConfiguration.h"

#include "data/device/ApplicationHelper.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Template {

Ref<RuntimeIapConfiguration> RuntimeIapConfiguration::GetInstance() {
    return Current().GetResources().Load<RuntimeIapConfiguration>(RuntimeIapConfigurationName);
}

std::string RuntimeIapConfiguration::IapIdentifier() const {
    // With the prefix "a.b", GetIapIdentifier turns the suffix "gems" into "a.b.gems".
    return iapPrefix.empty() ? ApplicationHelper::BundleIdentifier() : iapPrefix;
}

}  // namespace Template
