#pragma once

#include <cstdint>

namespace Engine {

// One reading of all the machine's clocks, in seconds.
struct Moment {
    double real = 0.0;         // any steady clock; goes on while the game is paused
    double utc = 0.0;          // since 1970-01-01 UTC
    double sinceBoot = 0.0;    // counts sleep, cannot be set
    double localOffset = 0.0;  // what local time is ahead of UTC, summer time included
};

// Where the time comes from: the machine, or the steps of a test.
class TimeSource {
public:
    virtual ~TimeSource() = default;
    virtual Moment Read() = 0;
};

class MachineTime : public TimeSource {
public:
    Moment Read() override;
};

// Stands still until it is told to go on. All clocks follow the steps, the wall clocks too.
class SteppedTime : public TimeSource {
public:
    explicit SteppedTime(double utc, double localOffset = 0.0) : m_now{0.0, utc, 1000.0, localOffset} {}
    Moment Read() override { return m_now; }
    void Advance(double seconds) {
        m_now.real += seconds;
        m_now.utc += seconds;
        m_now.sinceBoot += seconds;
    }
    void SetUtc(double utc) { m_now.utc = utc; }

private:
    Moment m_now;
};

// The time as the game sees it: read once a frame, the same for everybody in that frame.
class Clock {
public:
    std::uint32_t FrameNumber() const { return m_frame; }  // the first frame is 1
    float DeltaTime() const { return m_delta; }            // of this frame, scaled
    float UnscaledDeltaTime() const { return m_unscaledDelta; }
    double Time() const { return m_time; }  // since the start, at the beginning of the frame, scaled
    double UnscaledTime() const { return m_unscaledTime; }
    double RealTime() const { return m_now.real - m_start.real; }  // since the start, pauses included

    double UtcSeconds() const { return m_now.utc; }  // since 1970-01-01, with fraction
    double LocalSeconds() const { return m_now.utc + m_now.localOffset; }
    std::int64_t LocalTicks() const;  // of 100 ns since 0001-01-01, local time
    double SecondsSinceBoot() const { return m_now.sinceBoot; }

    float TimeScale() const { return m_nextScale; }
    void SetTimeScale(float scale) { m_nextScale = scale; }  // counts from the next frame

    static constexpr float PhysicsDelta = 0.02f;

private:
    friend class Runtime;
    void Begin(const Moment& now);
    void Advance(const Moment& now, double seconds);  // the next frame, which is so long

    Moment m_start, m_now;
    std::uint32_t m_frame = 0;
    float m_delta = 0.0f, m_unscaledDelta = 0.0f;
    double m_time = 0.0, m_unscaledTime = 0.0;
    float m_scale = 1.0f, m_nextScale = 1.0f;
};

}  // namespace Engine
