/*
 * Hides jumps by adding the old error to the new value and letting it fade. Reset stores the start
 * time and the difference between the displayed and the new value; each Apply adds the share of it
 * that remains, until the duration is over and the correction switches itself off. The base class
 * handles the timing, and the derived classes define how a difference is taken and added for their
 * type of data.
 */
#pragma once

#include "services/interpolation/Interpolators.h"

#include <optional>

namespace Corvane {

// Smooths out the jump that a new sample would cause in the displayed value.
template <class TTime, class TData>
class IInterpolatorErrorCorrection {
public:
    virtual ~IInterpolatorErrorCorrection() = default;
    virtual bool isEnabled() const = 0;
    // Pass the displayed value and the interpolator's new value.
    virtual void Reset(const TTime& startTime, const TData& interpolatedData, const TData& correctedData) = 0;
    virtual TData Apply(const TTime& currentTime, const TData& currentData) = 0;
};

// Reduces the difference to zero within the given time, then stays inactive until the next reset.
template <class TData>
class BaseInterpolatorErrorCorrection
    : public IInterpolatorErrorCorrection<MonotonicInterpolationTime, TData> {
public:
    explicit BaseInterpolatorErrorCorrection(TimeSpan duration) : errorCorrectionDuration(duration) {}

    bool isEnabled() const override { return startTime.has_value(); }
    void Reset(const MonotonicInterpolationTime& time, const TData& interpolatedData,
               const TData& correctedData) override {
        // A reset during a running correction replaces its start time and difference, so the full
        // duration begins again.
        startTime = time;
        SetDifference(interpolatedData, correctedData);
    }
    TData Apply(const MonotonicInterpolationTime& currentTime, const TData& currentData) override {
        if (!startTime)
            return currentData;
        // The elapsed part of the duration: with 0.2 s, a call 0.05 s after the start gives 0.25,
        // so 0.75 of the difference remains. A duration of zero gives 1 and ends the correction at
        // the first call.
        const float share =
            startTime->CreateNormalisedTime(startTime->Add(errorCorrectionDuration), currentTime)
                .normalisedValue();
        if (share < 1.0f)
            return Correct(currentData, 1.0f - share);
        // From here on isEnabled is false, and values pass through unchanged.
        startTime.reset();
        return currentData;
    }

protected:
    virtual void SetDifference(const TData& interpolatedData, const TData& correctedData) = 0;
    // `share` is the remaining fraction of the difference.
    virtual TData Correct(const TData& currentData, float share) const = 0;

private:
    TimeSpan errorCorrectionDuration;
    std::optional<MonotonicInterpolationTime> startTime;  // nullopt: inactive
};

class Vector3InterpolatorErrorCorrection : public BaseInterpolatorErrorCorrection<Vector3> {
public:
    using BaseInterpolatorErrorCorrection::BaseInterpolatorErrorCorrection;

protected:
    void SetDifference(const Vector3& interpolatedData, const Vector3& correctedData) override {
        // Directed from the new value to the displayed one, so adding all of it gives back what
        // was on screen. If 10 was shown and the new value is 8, the difference is 2; halfway
        // through, a current value of 8.5 is shown as 9.5.
        difference = interpolatedData - correctedData;
    }
    Vector3 Correct(const Vector3& currentData, float share) const override {
        return currentData + difference * share;
    }

private:
    Vector3 difference{0.0f};
};

class Vector3VelocityInterpolatorErrorCorrection
    : public BaseInterpolatorErrorCorrection<PositionAndVelocity> {
public:
    using BaseInterpolatorErrorCorrection::BaseInterpolatorErrorCorrection;

protected:
    void SetDifference(const PositionAndVelocity& interpolatedData,
                       const PositionAndVelocity& correctedData) override {
        InterpolationLines::ShowInitialError(interpolatedData.position, correctedData.position);
        // Position and velocity fade by the same share, so both reach the plain interpolated
        // values at the same moment.
        difference = {interpolatedData.position - correctedData.position,
                      interpolatedData.velocity - correctedData.velocity};
    }
    PositionAndVelocity Correct(const PositionAndVelocity& currentData, float share) const override {
        const PositionAndVelocity corrected{currentData.position + difference.position * share,
                                            currentData.velocity + difference.velocity * share};
        InterpolationLines::ShowCurrentError(corrected.position, currentData.position);
        return corrected;
    }

private:
    PositionAndVelocity difference;
};

}  // namespace Corvane
