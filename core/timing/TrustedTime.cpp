/*
 * Estimates remote time as the device's steady time plus a stored difference. Completing an
 * acquisition passes its start and the remote answer to EndAcquisition, which decides whether that
 * answer replaces the stored one. TryGetRealTime then adds the difference to the current steady
 * time, and the synchronised monotonic clock is set from the same sum.
 */
#include "core/timing/TrustedTime.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {

std::optional<double> TrustedTime::TryGetRealTime() const {
    if (minimumAcquisitionOffsetSteadyTime <= 0.0)
        return std::nullopt;
    return SteadyTime::Now() + steadyDifference;
}

// Clock drift makes an old answer less accurate, so at some point a newer one with a longer round trip
// replaces it.
void TrustedTime::EndAcquisition(double start, double remoteTime) {
    const double end = SteadyTime::Now(), duration = end - start, halfTrip = duration * 0.5;
    const double drift = MaximumDriftRate * (end - minimumAcquisitionOffsetSteadyTime);
    // The stored half trip starts at infinity, so the first answer within the maximum duration is
    // accepted. Later the allowance grows by 0.25 s per hour: an hour after a half trip of 0.05 s,
    // one below 0.30 s replaces it.
    if (duration <= MaximumAcquistionDuration && halfTrip < minimumAcquisitionOffset + drift) {
        minimumAcquisitionOffset = halfTrip;
        minimumAcquisitionOffsetSteadyTime = end;
        // With start 100, end 102 and remote time 5000, the half trip is 1 and the difference
        // 4899, so the estimate at 102 is 5001.
        steadyDifference = halfTrip + remoteTime - end;
        DebugLogging::Log(logCategory, fmt::format("Got time adjustment: Start: {}: End: {}: Duration: {}: "
                                                   "Remote: {}: Adjusted: {}: Difference: {}",
                                                   start, end, duration, remoteTime, halfTrip + remoteTime,
                                                   steadyDifference));
    }
    if (minimumAcquisitionOffsetSteadyTime > 0.0)
        monotonicTimeSynchronisation.ResynchroniseMonotonicNow(
            MonotonicTime::FromUnix(UnixTime::FromSeconds(end + steadyDifference)));
}

}  // namespace Corvane
