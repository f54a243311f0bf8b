/*
 * Registers three manager classes under dotted string names, then four more names that serve for
 * logging alone. The strings are independent of the C++ scopes: AdvertManager lives directly in
 * Corvane but is registered below Corvane.Utilities.Adverts, so moving a class leaves its name
 * unchanged.
 */
#include "monetisation/MonetisationClasses.h"

#include "engine/classes/Classes.h"
#include "monetisation/adverts/AdvertManager.h"
#include "monetisation/analytics/AnalyticsManager.h"
#include "monetisation/promotion/CorvaneIoManager.h"

namespace Corvane {

void RegisterMonetisationClasses(Classes& classes) {
    classes.Add<AnalyticsManager>("Corvane.Analytics.AnalyticsManager");
    classes.Add<AdvertManager>("Corvane.Utilities.Adverts.AdvertManager");

    classes.Add<CorvaneIoManager>("Corvane.CrossPromotion.CorvaneIoManager");

    // Log categories of classes that are not registered.
    for (const char* category : {"Corvane.GameAnalyticsController", "Corvane.SingularController",
                                 "Corvane.IronSourceAdvertPlatform", "Corvane.PlatformAction"})
        classes.AddLogCategory(category);
}

}  // namespace Corvane
