#pragma once

#include "engine/running/Runtime.h"

#include <memory>

namespace Corvane {

class AdNetwork;
class AdvertisingIdentifiers;
class AnalyticsService;
class AttributionService;
class LocalNotificationScheduler;
class SocialNetwork;
class StoreReviewPrompt;
class Vibrator;

// What others run for the game. A desktop has none of it, and each user of a service tells what he does
// without. Whoever starts the game may put one in before the first frame.
struct OutsideServices {
    std::shared_ptr<AdNetwork> adverts;
    std::shared_ptr<AdvertisingIdentifiers> advertisingIdentifiers;
    std::shared_ptr<AnalyticsService> analytics;
    std::shared_ptr<AttributionService> attribution;
    std::shared_ptr<LocalNotificationScheduler> notifications;
    std::shared_ptr<StoreReviewPrompt> reviewPrompt;
    std::shared_ptr<SocialNetwork> socialNetwork;
    std::shared_ptr<Vibrator> vibrator;

    static OutsideServices& Instance() {
        return Engine::Current().Keep<OutsideServices>();
    }  // of the running game
};

}  // namespace Corvane
