#include "monetisation/MonetisationClasses.h"

#include "engine/classes/Classes.h"
#include "monetisation/adverts/TemplateAdvertManager.h"
#include "monetisation/analytics/TemplateAnalyticsManager.h"
#include "monetisation/promotion/CorvaneIoManager.h"
#include "monetisation/purchases/IapButtons.h"
#include "monetisation/purchases/RuntimeIapConfiguration.h"
#include "monetisation/store/TemplateStoreManager.h"

namespace Template {

void RegisterMonetisationClasses(Classes& classes) {
    classes.Add<AnalyticsManager>("Corvane.Analytics.AnalyticsManager");
    classes.Add<TemplateAnalyticsManager>("Template.TemplateAnalyticsManager");
    classes.Add<AdvertManager>("Corvane.Utilities.Adverts.AdvertManager");
    classes.Add<TemplateAdvertManager>("Template.TemplateAdvertManager");
    classes.Add<TemplateIapManager>("Template.TemplateIapManager");
    classes.Add<RuntimeIapConfiguration>("Template.RuntimeIapConfiguration");
    classes.Add<IapButton>("Template.IapButton");
    classes.Add<NoAdsPurchaseButton>("Template.NoAdsPurchaseButton");
    classes.Add<RestorePurchasesButton>("Template.RestorePurchasesButton");
    classes.Add<TemplateStoreManager>("Template.TemplateStoreManager");

    classes.Add<CorvaneIoManager>("Corvane.CrossPromotion.CorvaneIoManager");

    // Log categories of classes that are not registered.
    for (const char* category : {"Corvane.GameAnalyticsController", "Corvane.SingularController",
                                 "Corvane.IronSourceAdvertPlatform", "Corvane.PlatformAction"})
        classes.AddLogCategory(category);
}

}  // namespace Template
