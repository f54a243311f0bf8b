#pragma once

#include "core/notifications/INotification.h"

namespace Corvane {

// Lets other managers help a player without a connection.
struct NotificationDownloadOfAssetBundlesFailed : BaseNotification {};

}  // namespace Corvane
