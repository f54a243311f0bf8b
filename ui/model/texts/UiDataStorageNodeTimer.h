#pragma once

#include "core/timing/TimeSpan.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"

#include <optional>

namespace Corvane {

// A remaining time: "1h 20m 5s". With an end time it counts down by itself; otherwise it shows the last value
// that was set.
class UiDataStorageNodeTimer : public UiDataStorageNodeRawText {
public:
    // The time until a date; a duration, reduced to its relevant units; or the remainder of a duration.
    enum class Mode { None, Epoch, Duration, Relative };
    NESTED_ENUMERATION(Mode, None, Epoch, Duration, Relative)

    Mode TimerMode() const { return mode; }
    void SetTimerMode(Mode value);
    void SetEndTime(std::int32_t epochSeconds) { Set(epochSeconds, Mode::Epoch); }
    void SetDuration(std::int32_t seconds) { Set(seconds, Mode::Duration); }
    void SetTimeRemaining(std::int32_t seconds) { Set(seconds, Mode::Relative); }
    void ClearEndTime() { SetTimeRemaining(0); }
    std::int32_t TimeRemaining() const;
    std::string TimerText() const;

    bool Assigned() const override { return true; }
    std::string AssignedText() const override { return FormatText(""); }

    UpdateState OnUpdate() override;
    void OnShutdown() override;

    Event<> OnEndTimeReached;

protected:
    std::string FormatText(const std::string& text) const override;

private:
    FIELDS(UiDataStorageNodeRawText, unitLimit, disableAtZero)
    void Set(std::int32_t time, Mode newMode);

    std::int32_t unitLimit = 0;  // maximum number of units, from 1 to 3
    bool disableAtZero = false;  // displays the widget's own text instead
    Mode mode = Mode::None;
    std::int32_t endTime = 0;
};

// The minutes, seconds and milliseconds of a duration: "01:05:250".
class UiDataStorageNodeTimeSpanText : public UiDataStorageNodeRawText {
public:
    enum class TimeMask { None, Milliseconds = 1, Seconds = 2, Minutes = 4, All = 7 };
    NESTED_FLAGS(TimeMask, None, Milliseconds, Seconds, Minutes, All)

    TimeSpan Duration() const { return duration; }
    void SetDuration(TimeSpan value);
    void AddMask(TimeMask mask) { timeMask = static_cast<TimeMask>(Bits(timeMask) | Bits(mask)); }
    void ClearMask() { timeMask = TimeMask::None; }
    bool IsSet(TimeMask mask) const {
        return Bits(mask) ? (Bits(timeMask) & Bits(mask)) == Bits(mask) : Bits(timeMask) == 0;
    }

protected:
    std::string FormatText(const std::string& text) const override;

private:
    FIELDS(UiDataStorageNodeRawText, timeMask)
    static int Bits(TimeMask mask) { return static_cast<int>(mask); }

    TimeMask timeMask = TimeMask::All;
    TimeSpan duration{};
};

// A date, given in seconds since 1970 or from now.
class UiDataStorageNodeDateTime : public UiDataStorageNodeRawText {
public:
    IntegerValue time;
    BooleanValue relativeLocalTime;
    std::optional<std::string> TryGetDateTimeText() const;

protected:
    std::string FormatText(const std::string& text) const override;

private:
    FIELDS(UiDataStorageNodeRawText, time, relativeLocalTime, format)

    std::string format;  // "d MMMM yyyy"; empty: the format of the player's language
};

}  // namespace Corvane
