#pragma once

#include "core/IDebugLogType.h"
#include "core/timing/MonotonicTime.h"

#include <limits>
#include <optional>

namespace Corvane {

class IMonotonicTimeSynchronisation {
public:
    virtual ~IMonotonicTimeSynchronisation() = default;
    virtual MonotonicTime synchronisedMonotonicNow() const = 0;
};

// Keeps this device's clock synchronised with another one.
class MonotonicTimeSynchronisation {
public:
    void ResynchroniseMonotonicNow(MonotonicTime syncTime) {
        synchronisedTimeDifference = syncTime - MonotonicTime::now();
    }
    MonotonicTime now() const { return MonotonicTime::now().Add(synchronisedTimeDifference); }

private:
    TimeSpan synchronisedTimeDifference{0};
};

// Estimates a server's time by asking for it and assuming that the answer was sent halfway through the round
// trip. The answer with the shortest round trip is used, until clock drift makes a newer one more accurate.
// Main thread only, like all clocks.
class TrustedTime : public IMonotonicTimeSynchronisation, public IDebugLogType {
public:
    static constexpr const char* logCategory = "Corvane.Timing.TrustedTime";
    static constexpr double MaximumDriftRate = 6.0 / 86400.0;  // seconds per second
    static constexpr double MaximumAcquistionDuration = 30.0;

    // One request: created when it is sent, completed with the server's time.
    class Acquisition {
    public:
        void Complete(double remoteTime) { owner.EndAcquisition(start, remoteTime); }

    private:
        friend class TrustedTime;
        Acquisition(TrustedTime& asking, double now) : owner(asking), start(now) {}
        TrustedTime& owner;
        double start;
    };
    Acquisition StartAcquisition() { return {*this, SteadyTime::Now()}; }

    std::optional<double> TryGetRealTime() const;  // nullopt before the first answer
    double SteadyDifference() const { return steadyDifference; }
    MonotonicTime synchronisedMonotonicNow() const override { return monotonicTimeSynchronisation.now(); }

private:
    void EndAcquisition(double start, double remoteTime);

    double minimumAcquisitionOffset = std::numeric_limits<double>::infinity();
    double minimumAcquisitionOffsetSteadyTime = 0.0;  // 0: no answer yet
    double steadyDifference = 0.0;                    // server time minus device time
    MonotonicTimeSynchronisation monotonicTimeSynchronisation;
};

}  // namespace Corvane
