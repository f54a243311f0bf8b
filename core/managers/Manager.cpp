/*
 * Gives a manager the notification bus of its initialiser, looked up on each call, and stops its
 * listening before the base shutdown.
 */
#include "core/managers/Manager.h"

#include "core/managers/Initialiser.h"
#include "core/notifications/NotificationManager.h"

namespace Corvane {

IListenAndNotify* Manager::NotificationBus() const {
    Initialiser* initialiser = GetInitialiser();
    return initialiser ? initialiser->GetNotificationManager() : nullptr;
}

void Manager::OnShutdown() {
    StopListener(this);
    BaseManager::OnShutdown();
}

}  // namespace Corvane
