#pragma once

#include "core/IDebugLogType.h"
#include "core/timing/MonotonicTime.h"

#include <limits>
#include <memory>
#include <optional>

namespace Corvane {

class IMonotonicTimeSynchronisation {
public:
    virtual ~IMonotonicTimeSynchronisation() = default;
    virtual MonotonicTime synchronisedMonotonicNow() const = 0;
};

// Brings this device's clock in line with another one.
class MonotonicTimeSynchronisation {
public:
    void ResynchroniseMonotonicNow(MonotonicTime syncTime) {
        synchronisedTimeDifference = syncTime - MonotonicTime::now();
    }
    MonotonicTime now() const { return MonotonicTime::now().Add(synchronisedTimeDifference); }

private:
    TimeSpan synchronisedTimeDifference{0};
};

// Knows the time of somebody else's clock, by asking him and halving the way there and back. The answer that
// took the shortest way counts, for as long as the device's clock may be trusted to keep it.
class TrustedTime : public IMonotonicTimeSynchronisation, public IDebugLogType {
public:
    static constexpr double MaximumDriftRate = 6.0 / 86400.0;  // seconds in each second
    static constexpr double MaximumAcquistionDuration = 30.0;

    // One question: begun when it is sent, completed with the time in the answer.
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

    std::optional<double> TryGetRealTime() const;  // none before the first answer
    double SteadyDifference() const { return steadyDifference; }
    MonotonicTime synchronisedMonotonicNow() const override { return monotonicTimeSynchronisation.now(); }

private:
    void EndAcquisition(double start, double remoteTime);

    double minimumAcquisitionOffset = std::numeric_limits<double>::infinity();
    double minimumAcquisitionOffsetSteadyTime = 0.0;  // 0: there was no answer yet
    double steadyDifference = 0.0;                    // what the other clock is ahead
    MonotonicTimeSynchronisation monotonicTimeSynchronisation;
};

}  // namespace Corvane
