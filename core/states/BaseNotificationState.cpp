/*
 * Ties a state to its initialiser's notification bus until the state is destroyed.
 */
#include "core/states/BaseNotificationState.h"

#include "core/notifications/NotificationManager.h"

namespace Corvane {

BaseNotificationState::BaseNotificationState(Initialiser& owner)
    : initialiser(owner), m_notificationManager(owner.GetManager<NotificationManager>()) {}

BaseNotificationState::~BaseNotificationState() {
    // A state can be destroyed without Exit, for instance while still pending; the manager may be
    // gone by then.
    if (NotificationManager* bus = m_notificationManager.Get())
        bus->StopListener(this);
}

IListenAndNotify* BaseNotificationState::NotificationBus() const {
    return m_notificationManager.Get();
}

}  // namespace Corvane
