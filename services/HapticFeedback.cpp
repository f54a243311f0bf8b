/*
 * Turns impact styles, notification types and selections into vibrator durations or patterns. The
 * short-named calls check the player's setting and then pass on to the HapticFeedback... calls,
 * which skip that check. Those get the device's vibrator through VibratorFor and do nothing more
 * than warn when it returns null. The setting is held by the current runtime, while the vibrator
 * belongs to the outside services.
 */
#include "services/HapticFeedback.h"

#include "core/logging/DebugLogging.h"
#include "engine/base/Error.h"
#include "engine/running/Runtime.h"
#include "services/OutsideServices.h"
#include "services/Vibrator.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

// Kept once per runtime through Keep, so Enabled and SetEnabled share it. Vibration is on until
// SetEnabled turns it off.
struct Switch {
    bool enabled = true;
};

constexpr std::int64_t SelectionDuration = 10;

// Returns null and logs a warning when there is no vibrator.
Vibrator* VibratorFor(const std::string& call) {
    // The pointer is borrowed from the outside services, so callers use it at once and must not
    // delete it.
    if (HapticFeedback::Available())
        return OutsideServices::Instance().vibrator.get();
    DebugLogging::LogWarning<HapticFeedback>(fmt::format("{}: Haptic not available", call));
    return nullptr;
}

std::int64_t DurationOf(HapticFeedback::ImpactStyle style) {
    switch (style) {
        case HapticFeedback::ImpactStyle::Light:
            return 15;
        case HapticFeedback::ImpactStyle::Medium:
            return 20;
        case HapticFeedback::ImpactStyle::Heavy:
            return 25;
    }
    // Reached only with a value outside the enumeration, as each named style returns above.
    throw NotImplemented(fmt::format("There is no impact style {}", NameOf(style)));
}

// Two pulses that start 200 ms apart.
Vibrator::Pattern PatternOf(HapticFeedback::NotificationType type) {
    switch (type) {
        case HapticFeedback::NotificationType::Success:
            // Waits and pulses alternate, in milliseconds: no wait, a pulse of 15, a pause of 185,
            // then the second pulse at 200. A longer pulse needs an equally shorter pause to keep
            // that spacing.
            return {0, 15, 185, 15};
        case HapticFeedback::NotificationType::Warning:
            return {0, 25, 175, 25};
        case HapticFeedback::NotificationType::Error:
            return {0, 35, 165, 35};
    }
    throw NotImplemented(fmt::format("There is no notification type {}", NameOf(type)));
}

}  // namespace

bool HapticFeedback::Enabled() {
    return Current().Keep<Switch>().enabled;
}

void HapticFeedback::SetEnabled(bool enabled) {
    Current().Keep<Switch>().enabled = enabled;
}

bool HapticFeedback::Available() {
    const auto& vibrator = OutsideServices::Instance().vibrator;
    return vibrator && vibrator->HasVibrator();
}

void HapticFeedback::ForceVibrationPermission() {
    // Checks only that the service exists. Neither the player's setting nor HasVibrator is
    // consulted, and nothing is logged.
    if (const auto& vibrator = OutsideServices::Instance().vibrator)
        vibrator->Vibrate();
}

void HapticFeedback::ImpactVibrate(ImpactStyle style) {
    if (Enabled())
        HapticFeedbackImpactVibrate(style);
}

void HapticFeedback::NotificationVibrate(NotificationType type) {
    if (Enabled())
        HapticFeedbackNotificationVibrate(type);
}

void HapticFeedback::SelectionVibrate() {
    if (Enabled())
        HapticFeedbackSelectionVibrate();
}

void HapticFeedback::HapticFeedbackImpactVibrate(ImpactStyle style) {
    const std::string call = "HapticFeedbackImpactVibrate(" + NameOf(style) + ")";
    if (Vibrator* vibrator = VibratorFor(call)) {
        DebugLogging::Log<HapticFeedback>(call);
        vibrator->Vibrate(DurationOf(style));
    }
}

void HapticFeedback::HapticFeedbackNotificationVibrate(NotificationType type) {
    const std::string call = "HapticFeedbackNotificationVibrate(" + NameOf(type) + ")";
    if (Vibrator* vibrator = VibratorFor(call)) {
        // The -1 means that the pattern is played once and not repeated.
        vibrator->Vibrate(PatternOf(type), -1);
        DebugLogging::Log<HapticFeedback>(call);
    }
}

void HapticFeedback::HapticFeedbackSelectionVibrate() {
    const std::string call = "HapticFeedbackSelectionVibrate()";
    if (Vibrator* vibrator = VibratorFor(call)) {
        DebugLogging::Log<HapticFeedback>(call);
        vibrator->Vibrate(SelectionDuration);
    }
}

}  // namespace Corvane
