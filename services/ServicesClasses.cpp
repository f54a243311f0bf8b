#include "services/ServicesClasses.h"

#include "engine/classes/Classes.h"
#include "services/KeyboardManager.h"
#include "services/LocalNotificationManager.h"

namespace Corvane {

void RegisterServicesClasses(Classes& classes) {
    classes.Add<KeyboardManager>("Corvane.KeyboardManager");
    classes.Add<LocalNotificationManager>("Corvane.LocalNotifications.LocalNotificationManager");
    classes.AddLogCategory("Corvane.HapticFeedback");
}

}  // namespace Corvane
