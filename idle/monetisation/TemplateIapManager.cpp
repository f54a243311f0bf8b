/*
 * Builds the product ids of three purchases at initialisation by appending a fixed suffix to the
 * application's bundle identifier.
 */
#include "idle/monetisation/TemplateIapManager.h"

#include "data/device/ApplicationHelper.h"

namespace Template {

void TemplateIapManager::OnInitialise() {
    Manager::OnInitialise();
    const std::string application = ApplicationHelper::BundleIdentifier();
    noAdsIap = application + ".iap1";
    continueSkipIap = application + ".iap22";
    managerIap = application + ".iap2";
}

}  // namespace Template
