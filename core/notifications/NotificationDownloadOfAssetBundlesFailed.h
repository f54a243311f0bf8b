#pragma once

#include "core/notifications/INotification.h"

namespace Corvane {

// Whoever can help a player without a connection hears it.
struct NotificationDownloadOfAssetBundlesFailed : BaseNotification {};

}  // namespace Corvane
