/*
 * Combines an interpolator with an optional error correction and keeps the last value that was
 * displayed. A new sample goes to the interpolator first; the correction is then measured against
 * that last value, and the following calculations blend it out. Each calculation stores its result
 * before onUpdate reports it.
 */
#pragma once

#include "engine/base/Event.h"
#include "services/interpolation/ErrorCorrections.h"

#include <memory>
#include <utility>

namespace Corvane {

// Turns a stream of samples into a smooth value. For each new sample, call AddDataPoint and then
// ResetErrorCorrection; call CalculateInterpolatedData once per frame.
template <class TTime, class TData>
class Interpolation {
public:
    using ErrorCorrection = std::shared_ptr<IInterpolatorErrorCorrection<TTime, TData>>;

    template <class TInterpolator>
    static Interpolation Create(TTime initialTime, TData initialData, ErrorCorrection errorCorrection = {}) {
        return {initialTime, initialData, std::make_unique<TInterpolator>(initialTime, initialData),
                std::move(errorCorrection)};
    }

    Event<const TTime&, const TData&> onUpdate;
    const TData& currentData() const { return lastCalculatedData; }

    // Jumps straight to the given value. Listeners hear nothing until the next calculation.
    void Reset(const TTime& time, const TData& data) {
        lastCalculatedTime = time;
        lastCalculatedData = data;
        interpolator->Reset(time, data);
    }
    void AddDataPoint(const TTime& time, const TData& data) { interpolator->AddDataPoint(time, data); }

    void ResetErrorCorrection(const TTime& errorCorrectionTime) {
        if (errorCorrection) {
            // Compares both values at the time of the last calculation, so that the difference
            // contains only the jump and no movement since then. If 10 was displayed and the
            // interpolator now gives 8 for that same time, 2 has to be blended out. The displayed
            // value includes what is left of an earlier correction, which therefore carries over.
            errorCorrection->Reset(errorCorrectionTime, lastCalculatedData,
                                   interpolator->Interpolate(lastCalculatedTime));
        }
    }
    void CalculateInterpolatedData(const TTime& time) {
        lastCalculatedData = interpolator->Interpolate(time);
        if (errorCorrection && errorCorrection->isEnabled())
            lastCalculatedData = errorCorrection->Apply(time, lastCalculatedData);
        lastCalculatedTime = time;
        onUpdate(lastCalculatedTime, lastCalculatedData);
    }

private:
    Interpolation(TTime initialTime, TData initialData,
                  std::unique_ptr<IInterpolator<TTime, TData>> startedInterpolator,
                  ErrorCorrection correction)
        : interpolator(std::move(startedInterpolator)),
          errorCorrection(std::move(correction)),
          lastCalculatedTime(std::move(initialTime)),
          lastCalculatedData(std::move(initialData)) {}

    std::unique_ptr<IInterpolator<TTime, TData>> interpolator;
    // May be empty. It holds the state of one running correction, so two interpolations must not
    // use the same object at once.
    ErrorCorrection errorCorrection;
    TTime lastCalculatedTime;
    TData lastCalculatedData;
};

}  // namespace Corvane
