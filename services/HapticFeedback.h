#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Enumeration.h"

namespace Corvane {

// Short vibrations, if the player has them enabled. Without a vibrator, each call logs a warning.
class HapticFeedback {
public:
    enum class ImpactStyle { Light, Medium, Heavy };
    NESTED_ENUMERATION(ImpactStyle, Light, Medium, Heavy)
    enum class NotificationType { Success, Warning, Error };
    NESTED_ENUMERATION(NotificationType, Success, Warning, Error)

    static bool Enabled();
    static void SetEnabled(bool enabled);

    static void ImpactVibrate(ImpactStyle style);
    static void NotificationVibrate(NotificationType type);
    static void SelectionVibrate();

    // Ignores the player's setting.
    static void HapticFeedbackImpactVibrate(ImpactStyle style);
    static void HapticFeedbackNotificationVibrate(NotificationType type);
    static void HapticFeedbackSelectionVibrate();

    static bool Available();
    static void ForceVibrationPermission();
};

}  // namespace Corvane
