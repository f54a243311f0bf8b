/*
 * Calculates values between and beyond timed samples. BaseInterpolator keeps a short list sorted
 * by time, turns the requested time into a fraction t between the two latest samples and leaves
 * the mixing to Blend in a derived class. With a single sample it calls ExtrapolateFromSinglePoint
 * instead. Results depend only on the stored samples and the requested time, so the same time can
 * be asked for again, before or after a new sample.
 */
#pragma once

#include "core/logging/DebugLogging.h"
#include "core/maths/Normal.h"
#include "engine/base/Error.h"
#include "services/drawing/DebugHelper.h"
#include "services/interpolation/InterpolationTime.h"

#include <fmt/format.h>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

struct PositionAndVelocity {
    Vector3 position{0.0f};
    Vector3 velocity{0.0f};
    // Exact comparison, which the interpolators use to leave unchanged samples out of the log.
    bool operator==(const PositionAndVelocity&) const = default;
};

// The log category for all calculations of the interpolators. Hidden by default.
inline constexpr std::string_view InterpolatorLogCategory = "Corvane.Maths.BaseInterpolator";
// These overloads have to stand before BaseInterpolator: for types from another namespace, a
// template finds only the functions declared ahead of it. A new type of sample needs its own
// overload.
std::string TextOfSample(const Vector3& sample);
std::string TextOfSample(const PositionAndVelocity& sample);
std::string TextOfSample(const Normal& sample);
std::string TextOfSample(const Quaternion& sample);

// Settings for drawing the interpolators' calculations. Use Current().Keep<InterpolationLines>().
struct InterpolationLines {
    bool renderDebugLines = false;
    DebugHelper::LineAttributes result{{1.0f, 0.0f, 1.0f}, 10.0f};
    DebugHelper::LineAttributes initialError{{1.0f, 0.0f, 0.0f}, 10.0f};
    DebugHelper::LineAttributes currentError{{0.0f, 0.0f, 1.0f}, 10.0f};

    static void ShowResult(const Vector3& position);
    static void ShowInitialError(const Vector3& shown, const Vector3& corrected);
    static void ShowCurrentError(const Vector3& corrected, const Vector3& current);
};

// Calculates a value for any time from the two latest samples.
template <class TTime, class TData>
class IInterpolator {
public:
    virtual ~IInterpolator() = default;
    virtual void Reset(TTime initialTime, TData initialData) = 0;
    virtual void AddDataPoint(TTime time, TData data) = 0;
    virtual TData Interpolate(const TTime& time) const = 0;
};

// TTime has to be comparable and offer CreateNormalisedTime and ToString; TData needs == and a
// TextOfSample overload. Derived classes supply Blend.
template <class TTime, class TData>
class BaseInterpolator : public IInterpolator<TTime, TData> {
public:
    // During construction this calls the version in this class, even if a derived class overrides
    // Reset.
    BaseInterpolator(TTime initialTime, TData initialData) { Reset(initialTime, initialData); }

    void Reset(TTime initialTime, TData initialData) override {
        // Drops all earlier samples, so values come from this single one until another is added.
        dataToInterpolate = {{std::move(initialTime), std::move(initialData)}};
    }

    // A sample with the same time as an existing one is inserted before it.
    void AddDataPoint(TTime time, TData data) override {
        // Compared with the latest sample by time, even if the new one arrives late and is
        // inserted further ahead.
        if (!dataToInterpolate.empty() && !(dataToInterpolate.back().data == data)) {
            Log(fmt::format("Append(): from={}, to={}, time={}", TextOfSample(dataToInterpolate.back().data),
                            TextOfSample(data), time.ToString()));
        }
        // Keeps the list sorted when samples arrive out of order: 1.5 added to times 1 and 2 gives
        // 1, 1.5, 2. The search must come before the move, as it still reads `time`.
        const auto place = std::ranges::lower_bound(dataToInterpolate, time, {}, &TimeDataPair::time);
        dataToInterpolate.insert(place, {std::move(time), std::move(data)});
        // The fourth sample pushes out the oldest: 1, 2, 3 and a new 4 leave 2, 3, 4. A late
        // sample older than all three is itself removed at once.
        if (dataToInterpolate.size() > maxDataPoints)
            RemoveFirst();
    }
    // Can remove the last remaining sample; Interpolate then throws until a new one is added.
    void RemoveFirst() {
        RequireData();
        dataToInterpolate.erase(dataToInterpolate.begin());
    }

    TData Interpolate(const TTime& time) const override {
        RequireData();
        const TimeDataPair& last = dataToInterpolate.back();
        if (dataToInterpolate.size() == 1)
            return ExtrapolateFromSinglePoint(last.time, last.data, time);
        const TimeDataPair& from = dataToInterpolate[dataToInterpolate.size() - 2];
        // For samples at 1.0 s and 1.2 s, a request for 1.1 s gives t = 0.5 and one for 1.3 s
        // gives 1.5, which continues the movement past the latest sample. Two samples with equal
        // times give 1, so the last one is used and nothing is divided by zero.
        const auto normalisedTime = from.time.CreateNormalisedTime(last.time, time);
        const float t = normalisedTime.normalisedValue();
        const TData result = Blend(from.data, last.data, t);
        if (!(from.data == last.data)) {
            Log(fmt::format("Interpolation(): from={}, to={}, time={} => actualT={}, result={}",
                            TextOfSample(from.data), TextOfSample(last.data), normalisedTime.ToString(), t,
                            TextOfSample(result)));
        }
        return result;
    }

protected:
    // Without a second sample there is no direction to follow, so the value simply stays the same.
    virtual TData ExtrapolateFromSinglePoint(const TTime&, const TData& data, const TTime&) const {
        return data;
    }
    // t is 0 at the first sample and 1 at the second, but not limited to that range.
    virtual TData Blend(const TData& from, const TData& to, float t) const = 0;

private:
    struct TimeDataPair {
        TTime time;
        TData data;
    };
    // Blending needs two samples; the third leaves room for one that arrives late.
    static constexpr std::size_t maxDataPoints = 3;

    void Log(const std::string& message) const { DebugLogging::Log(InterpolatorLogCategory, message); }
    void RequireData() const {
        if (dataToInterpolate.empty())
            throw OutOfRange("Unexpected numer of data-points for interpolation.");
    }

    std::vector<TimeDataPair> dataToInterpolate;  // sorted by time
};

template <class TTime>
class Vector3LinearInterpolator : public BaseInterpolator<TTime, Vector3> {
public:
    using BaseInterpolator<TTime, Vector3>::BaseInterpolator;

protected:
    Vector3 Blend(const Vector3& from, const Vector3& to, float t) const override {
        // Not clamped: from 0 to 10, a t of 1.5 gives 15.
        const Vector3 result = from + (to - from) * t;
        InterpolationLines::ShowResult(result);
        return result;
    }
};

template <class TTime>
class Vector3VelocityLinearInterpolator : public BaseInterpolator<TTime, PositionAndVelocity> {
public:
    using BaseInterpolator<TTime, PositionAndVelocity>::BaseInterpolator;

protected:
    PositionAndVelocity Blend(const PositionAndVelocity& from, const PositionAndVelocity& to,
                              float t) const override {
        // The velocity is blended from the samples' own velocities, not derived from the change in
        // position, so the two need not agree.
        const PositionAndVelocity result{from.position + (to.position - from.position) * t,
                                         from.velocity + (to.velocity - from.velocity) * t};
        InterpolationLines::ShowResult(result.position);
        return result;
    }
};

// Extrapolates from a single sample with its velocity.
class Vector3VelocityLinearMonotonicTimeInterpolator
    : public Vector3VelocityLinearInterpolator<MonotonicInterpolationTime> {
public:
    using Vector3VelocityLinearInterpolator::Vector3VelocityLinearInterpolator;

protected:
    PositionAndVelocity ExtrapolateFromSinglePoint(
        const MonotonicInterpolationTime& time, const PositionAndVelocity& data,
        const MonotonicInterpolationTime& currentTime) const override {
        // Time since the sample, in seconds, so the velocity counts per second: position 2 with
        // velocity 3 is at 3.5 after 0.5 s. Once there are two samples, the linear Blend takes
        // over.
        const auto seconds = static_cast<float>(TotalSeconds(currentTime.TimeSince(time)));
        return {data.position + data.velocity * seconds, data.velocity};
    }
};

// A cubic curve that uses the velocities as tangents. The resulting velocity is relative to the interval, not
// per second.
template <class TTime>
class Vector3CubicHermiteInterpolator : public BaseInterpolator<TTime, PositionAndVelocity> {
public:
    using BaseInterpolator<TTime, PositionAndVelocity>::BaseInterpolator;

protected:
    PositionAndVelocity Blend(const PositionAndVelocity& from, const PositionAndVelocity& to,
                              float t) const override {
        const float t2 = t * t, t3 = t2 * t;
        // The first half is the position, the second its derivative by t. At t = 0 only the first
        // sample's position and velocity have weight, at t = 1 only the second's, so the curve
        // passes through both. At t = 0.5 the positions count half each and the velocities 0.125
        // and -0.125. The velocities are not scaled by the sample distance, so they act as
        // movement per interval.
        return {from.position * (2.0f * t3 - 3.0f * t2 + 1.0f) + from.velocity * (t3 - 2.0f * t2 + t) +
                    to.position * (3.0f * t2 - 2.0f * t3) + to.velocity * (t3 - t2),
                from.position * (6.0f * t2 - 6.0f * t) + from.velocity * (3.0f * t2 - 4.0f * t + 1.0f) +
                    to.position * (6.0f * t - 6.0f * t2) + to.velocity * (3.0f * t2 - 2.0f * t)};
    }
};

template <class TTime>
class NormalLinearInterpolator : public BaseInterpolator<TTime, Normal> {
public:
    using BaseInterpolator<TTime, Normal>::BaseInterpolator;

protected:
    Normal Blend(const Normal& from, const Normal& to, float t) const override {
        // Turns along the arc between the directions; unclamped, so that it continues past the
        // second sample like the linear versions.
        return Normal::SlerpUnclamped(from, to, t);
    }
};

template <class TTime>
class QuaternionLinearInterpolator : public BaseInterpolator<TTime, Quaternion> {
public:
    using BaseInterpolator<TTime, Quaternion>::BaseInterpolator;

protected:
    Quaternion Blend(const Quaternion& from, const Quaternion& to, float t) const override {
        // glm negates one quaternion if needed to turn the shorter way, since q and -q are the
        // same rotation.
        return glm::slerp(from, to, t);
    }
};

}  // namespace Corvane
