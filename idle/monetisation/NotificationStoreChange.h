#pragma once

#include "core/Namespaces.h"
#include "core/notifications/INotification.h"

namespace Template {

// Sent when the offers of the store have changed.
struct NotificationStoreChange : BaseNotification {};

}  // namespace Template
