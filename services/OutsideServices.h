#pragma once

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

// External services. They are all missing on a desktop, and each user of a service describes what happens
// without it. The program or test that starts the game can set them before the first frame.
struct OutsideServices {
    std::shared_ptr<AdNetwork> adverts;
    std::shared_ptr<AdvertisingIdentifiers> advertisingIdentifiers;
    std::shared_ptr<AnalyticsService> analytics;
    std::shared_ptr<AttributionService> attribution;
    std::shared_ptr<LocalNotificationScheduler> notifications;
    std::shared_ptr<StoreReviewPrompt> reviewPrompt;
    std::shared_ptr<SocialNetwork> socialNetwork;
    std::shared_ptr<Vibrator> vibrator;

    static OutsideServices& Instance();  // of the running game
};

}  // namespace Corvane
