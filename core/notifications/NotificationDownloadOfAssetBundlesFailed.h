#pragma once

#include "core/notifications/INotification.h"

namespace Corvane {

// For managers that can help a player without a connection.
struct NotificationDownloadOfAssetBundlesFailed : BaseNotification {};

}  // namespace Corvane
