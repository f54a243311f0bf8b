#pragma once

#include "core/notifications/INotification.h"

namespace Template {

// The store offers something else than before.
struct NotificationStoreChange : BaseNotification {};

}  // namespace Template
