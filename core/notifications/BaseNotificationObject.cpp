/*
 * Connects the object to the notification manager of its initialiser. Setup supplies the bus that
 * listening and triggering need; Reset and Dispose remove the subscriptions held under this object
 * itself.
 */
#include "core/notifications/BaseNotificationObject.h"

#include "core/notifications/NotificationManager.h"

namespace Corvane {

void BaseNotificationObject::Setup(Initialiser& initialiser) {
    m_initialiser = initialiser;
    m_notificationManager = initialiser.GetManager<NotificationManager>();
}

void BaseNotificationObject::Reset() {
    EngineAssetObject::Reset();
    StopListener(this);
}

void BaseNotificationObject::Dispose() {
    StopListener(this);
    EngineAssetObject::Dispose();
}

IListenAndNotify* BaseNotificationObject::NotificationBus() const {
    return m_notificationManager.Get();
}

}  // namespace Corvane
