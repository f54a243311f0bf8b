#pragma once

#include "core/managers/BaseManager.h"
#include "core/notifications/IListenAndNotify.h"

namespace Corvane {

// A manager that uses its initialiser's notification bus. If it is acquired before the initialiser's own
// OnInitialise, the bus is not available in its first hooks.
class Manager : public BaseManager, public ForwardsNotifications {
public:
    void OnShutdown() override;

protected:
    IListenAndNotify* NotificationBus() const override;

private:
    FIELDS(BaseManager)
};

}  // namespace Corvane
