/*
 * Carries the type of the loaded advert, fixed when the notification is made.
 */
#pragma once

#include "core/notifications/INotification.h"
#include "monetisation/adverts/AdType.h"

namespace Template {

struct NotificationAdvertLoaded : BaseNotification {
    explicit NotificationAdvertLoaded(AdType type) : AdvertType(type) {}
    const AdType AdvertType;
};

}  // namespace Template
