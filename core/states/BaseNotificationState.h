#pragma once

#include "core/managers/Initialiser.h"
#include "core/notifications/IListenAndNotify.h"
#include "core/states/BaseState.h"

namespace Corvane {

// A state that uses an initialiser's notification bus. It stops listening when it is exited.
class BaseNotificationState : public BaseState, public ForwardsNotifications, public INotificationListener {
public:
    explicit BaseNotificationState(Initialiser& owner);
    ~BaseNotificationState() override;
    void Exit() override { StopListener(this); }

protected:
    IListenAndNotify* NotificationBus() const override;

    BackRef<Initialiser> initialiser;

private:
    BackRef<NotificationManager> m_notificationManager;
};

// A notification state that accesses its target through a proxy.
template <class TProxy>
class BaseNotificationStateWithProxy : public BaseNotificationState {
public:
    BaseNotificationStateWithProxy(Initialiser& owner, TProxy& worksOn)
        : BaseNotificationState(owner), proxy(worksOn) {}

protected:
    TProxy& proxy;
};

}  // namespace Corvane
