/*
 * Formats remaining times, time spans and dates for display. A timer stores one number whose
 * meaning depends on its mode: a moment in Epoch mode, otherwise seconds to show. In Epoch mode it
 * is registered for updates until the end time passes, then it switches to Relative with 0 and
 * raises its event. All three texts build their content in FormatText and hand it to the raw text
 * for composition.
 */
#include "ui/model/texts/UiDataStorageNodeTimer.h"

#include "core/text/Locale.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace Corvane {

void UiDataStorageNodeTimer::Set(std::int32_t time, Mode newMode) {
    endTime = time;
    SetTimerMode(newMode);
}

void UiDataStorageNodeTimer::SetTimerMode(Mode value) {
    // Keeps registration balanced: setting a new end time in Epoch mode must not register twice.
    if (value == mode)
        return;
    if (mode == Mode::Epoch)
        UnregisterForUpdate(UpdateType::Update);
    mode = value;
    if (mode == Mode::Epoch)
        RegisterForUpdate(UpdateType::Update);
}

UpdateState UiDataStorageNodeTimer::OnUpdate() {
    if (endTime > 0 && UiManager::EpochSeconds() >= endTime) {
        // Cleared before the event, so that a handler can set a new end time without losing it.
        ClearEndTime();
        OnEndTimeReached();
    }
    return UpdateState::Updating;
}

void UiDataStorageNodeTimer::OnShutdown() {
    // Leaving Epoch mode also ends the updates, before the base shuts down.
    SetTimerMode(Mode::None);
    UiDataStorageNodeRawText::OnShutdown();
}

std::int32_t UiDataStorageNodeTimer::TimeRemaining() const {
    switch (mode) {
        case Mode::None:
            return 0;
        case Mode::Epoch:
            // Stays at 0 between the end time and the next update.
            return std::max(endTime - UiManager::EpochSeconds(), 0);
        case Mode::Duration:
        case Mode::Relative:
            return endTime;
    }
    throw InvalidOperation(fmt::format("Unsupported mode: {}", NameOf(mode)));
}

std::string UiDataStorageNodeTimer::TimerText() const {
    enum Unit { Days, Hours, Minutes, Seconds };
    const std::int32_t time = TimeRemaining();
    std::array<std::int32_t, 4> units = {time / 86400, time / 3600 % 24, time / 60 % 60, time % 60};
    // A single full unit is displayed in the next smaller one.
    if (units[Days] == 1 && units[Hours] == 0) {
        units[Days] = 0;
        // 86460 seconds, a day and a minute, become 24 hours and 1 minute.
        units[Hours] = 24;
    }
    bool isMinute = false;
    if (units[Days] == 0) {
        if (units[Hours] == 1 && units[Minutes] == 0) {
            units[Hours] = 0;
            // 3605 seconds become "60m 5s".
            units[Minutes] = 60;
        }
        isMinute = units[Hours] == 0 && units[Minutes] == 1 && units[Seconds] == 0;
        if (isMinute) {
            units[Minutes] = 0;
            units[Seconds] = 60;
        }
    }
    std::array<bool, 4> shown = {units[Days] > 0, units[Hours] > 0, units[Minutes] > 0,
                                 units[Seconds] > 0 || time == 0};
    if (!isMinute && mode == Mode::Duration) {  // no gaps between units
        // 7205 seconds give "2h 0m 5s", but 7200 leave out the zero minutes and seconds.
        shown[Hours] |= shown[Days] && (shown[Minutes] || shown[Seconds]);
        shown[Minutes] |= shown[Hours] && shown[Seconds];
    } else if (!isMinute) {
        // Other modes show every unit below the largest, so 7200 seconds give "2h 0m 0s" and the
        // text does not lose parts while counting down.
        for (const Unit unit : {Hours, Minutes, Seconds})
            shown[unit] |= shown[unit - 1];
    }
    const auto largest = static_cast<int>(std::ranges::find(shown, true) - shown.begin());
    std::string text;
    for (int unit = Days; unit <= Seconds; ++unit) {
        // The limit counts from the largest unit shown, zeros included. With 2, 93784 seconds show
        // 1 day and 2 hours; values outside 1 to 3 mean no limit.
        const bool isWithin = unitLimit < 1 || unitLimit > 3 || unit < largest + unitLimit;
        if (shown[unit] && isWithin)
            text += std::to_string(units[unit]) + std::array{"d ", "h ", "m ", "s"}[unit];
    }
    return text;
}

std::string UiDataStorageNodeTimer::FormatText(const std::string& text) const {
    return UiDataStorageNodeRawText::FormatText(disableAtZero && TimeRemaining() == 0 ? text : TimerText());
}

// ---- Time span

// Setting a duration raises the event of the text.
void UiDataStorageNodeTimeSpanText::SetDuration(TimeSpan value) {
    duration = value;
    if (!text.Assigned())
        return;
    // Copied first, because Unset discards the value that is set again below.
    const std::string shown = text.Value();
    text.Unset();
    text.SetValue(shown);
}

std::string UiDataStorageNodeTimeSpanText::FormatText(const std::string&) const {
    const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(duration).count();
    std::string shown;
    // For 65250 milliseconds this gives "01", followed by ":05" and ":250". Whole hours are
    // dropped.
    if (IsSet(TimeMask::Minutes))
        shown += fmt::format("{:02}", milliseconds / 60000 % 60);
    if (IsSet(TimeMask::Seconds))
        shown += fmt::format("{}{:02}", IsSet(TimeMask::Minutes) ? ":" : "", milliseconds / 1000 % 60);
    if (IsSet(TimeMask::Milliseconds))
        shown += fmt::format("{}{:02}", IsSet(TimeMask::Seconds) ? ":" : "", milliseconds % 1000);
    return UiDataStorageNodeRawText::FormatText(shown);
}

// ---- Date

std::optional<std::string> UiDataStorageNodeDateTime::TryGetDateTimeText() const {
    const bool isRelative = relativeLocalTime.Assigned() && relativeLocalTime.Value();
    if (!isRelative && !time.Assigned())
        return std::nullopt;
    // A relative time counts from the local clock, so 3600 means in an hour and no time means now.
    // Otherwise the time itself is the moment.
    const double start = isRelative ? Current().GetClock().LocalSeconds() : 0.0;
    const double moment = start + (time.Assigned() ? time.Value() : 0);
    const Culture& culture = Locale::CultureInfo();
    return format.empty() ? culture.LongDate(moment) + " " + culture.ShortTime(moment)
                          : culture.Date(moment, format);
}

std::string UiDataStorageNodeDateTime::FormatText(const std::string& text) const {
    // Without a date, the incoming text is kept.
    return UiDataStorageNodeRawText::FormatText(TryGetDateTimeText().value_or(text));
}

}  // namespace Corvane
