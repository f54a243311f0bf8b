#pragma once

#include "core/managers/BaseManager.h"
#include "core/notifications/IListenAndNotify.h"

namespace Corvane {

// A manager that listens and speaks on the bus of its initialiser. One that is acquired before the
// initialiser's own OnInitialise has no bus in its first hooks.
class Manager : public BaseManager, public ForwardsNotifications {
public:
    void OnShutdown() override;

protected:
    IListenAndNotify* NotificationBus() const override;

private:
    FIELDS(BaseManager)
};

}  // namespace Corvane
