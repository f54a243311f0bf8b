#pragma once

#include "core/IDebugLogType.h"
#include "core/timing/MonotonicTime.h"

#include <limits>
#include <memory>
#include <mutex>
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

// Estimates the time of a server: asks for it, and takes the answer as sent in the middle of the round trip.
// The answer with the shortest round trip counts, for as long as the device's clock can be trusted to keep
// it.
class TrustedTime : public IMonotonicTimeSynchronisation, public IDebugLogType {
public:
    static constexpr double MaximumDriftRate = 6.0 / 86400.0;  // seconds in each second
    static constexpr double MaximumAcquistionDuration = 30.0;

    // One question: begun when it is sent, completed with the time in the answer, on any thread.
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

    std::optional<double> TryGetRealTime() const;  // nothing before the first answer
    double SteadyDifference() const;
    MonotonicTime synchronisedMonotonicNow() const override;

private:
    void EndAcquisition(double start, double remoteTime);

    mutable std::mutex m_mutex;  // of everything below
    double minimumAcquisitionOffset = std::numeric_limits<double>::infinity();
    double minimumAcquisitionOffsetSteadyTime = 0.0;  // 0: there was no answer yet
    double steadyDifference = 0.0;                    // what the other clock is ahead
    MonotonicTimeSynchronisation monotonicTimeSynchronisation;
};

}  // namespace Corvane
