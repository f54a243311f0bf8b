#include "core/timing/TrustedTime.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {

std::optional<double> TrustedTime::TryGetRealTime() const {
    if (minimumAcquisitionOffsetSteadyTime <= 0.0)
        return std::nullopt;
    return SteadyTime::Now() + steadyDifference;
}

// An old answer loses its worth with the drift of the clocks, so that a longer way may replace it.
void TrustedTime::EndAcquisition(double start, double remoteTime) {
    const double end = SteadyTime::Now(), duration = end - start, halfTrip = duration * 0.5;
    const double drift = MaximumDriftRate * (end - minimumAcquisitionOffsetSteadyTime);
    if (duration <= MaximumAcquistionDuration && halfTrip < minimumAcquisitionOffset + drift) {
        minimumAcquisitionOffset = halfTrip;
        minimumAcquisitionOffsetSteadyTime = end;
        steadyDifference = halfTrip + remoteTime - end;
        DebugLogging::Log<TrustedTime>(fmt::format(
            "Got time adjustment: Start: {}: End: {}: Duration: {}: Remote: {}: Adjusted: {}: Difference: {}",
            start, end, duration, remoteTime, halfTrip + remoteTime, steadyDifference));
    }
    if (const std::optional<double> now = TryGetRealTime())
        monotonicTimeSynchronisation.ResynchroniseMonotonicNow(
            MonotonicTime::FromUnix(UnixTime::FromSeconds(*now)));
}

}  // namespace Corvane
