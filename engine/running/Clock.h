#pragma once

#include <cstdint>

namespace Engine {

// One reading of all clocks, in seconds.
struct Moment {
    double real = 0.0;         // a monotonic clock; continues while the game is paused
    double utc = 0.0;          // since 1970-01-01 UTC
    double sinceBoot = 0.0;    // includes sleep, cannot be changed by the user
    double localOffset = 0.0;  // local time minus UTC, including summer time
};

// The source of time: the machine's clocks, or the steps of a test.
class TimeSource {
public:
    virtual ~TimeSource() = default;
    virtual Moment Read() = 0;
};

class MachineTime : public TimeSource {
public:
    Moment Read() override;
};

// Only advances when told to. All clocks follow it, including the wall clocks.
class SteppedTime : public TimeSource {
public:
    explicit SteppedTime(double utc, double localOffset = 0.0) : m_now{0.0, utc, 1000.0, localOffset} {}
    Moment Read() override { return m_now; }
    void Advance(double seconds) {
        m_now.real += seconds;
        m_now.utc += seconds;
        m_now.sinceBoot += seconds;
    }

private:
    Moment m_now;
};

// The time as seen by the game. It is read once per frame, so that it is the same everywhere during a frame.
class Clock {
public:
    std::uint32_t FrameNumber() const { return m_frame; }  // the first frame is 1
    float DeltaTime() const { return m_delta; }            // duration of this frame, scaled
    float UnscaledDeltaTime() const { return m_unscaledDelta; }
    // Scaled time from the start of the game to the start of the frame.
    double Time() const { return m_time; }
    double UnscaledTime() const { return m_unscaledTime; }
    // Since the start of the game, including pauses.
    double RealTime() const { return m_now.real - m_start.real; }

    double UtcSeconds() const { return m_now.utc; }  // since 1970-01-01, with fraction
    double LocalSeconds() const { return m_now.utc + m_now.localOffset; }
    std::int64_t LocalTicks() const;  // in units of 100 ns since 0001-01-01, local time
    double SecondsSinceBoot() const { return m_now.sinceBoot; }

    void SetTimeScale(float scale) { m_nextScale = scale; }  // takes effect in the next frame

    static constexpr float PhysicsDelta = 0.02f;

private:
    friend class Runtime;
    void Begin(const Moment& now);
    void Advance(const Moment& now, double seconds);  // starts the next frame, which lasts `seconds`

    Moment m_start, m_now;
    std::uint32_t m_frame = 0;
    float m_delta = 0.0f, m_unscaledDelta = 0.0f;
    double m_time = 0.0, m_unscaledTime = 0.0;
    float m_scale = 1.0f, m_nextScale = 1.0f;
};

}  // namespace Engine
