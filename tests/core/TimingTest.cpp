/*
 * Checks time spans, timers and the estimate of a remote clock. The first test is plain arithmetic
 * on values; the others start an empty game and use Pass, which advances the test's clock and then
 * runs one frame. Time stands still between two calls of Pass, so exact comparisons hold.
 */
#include "core/timing/Timers.h"
#include "core/timing/TrustedTime.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;
using namespace std::chrono_literals;

TEST(TimeSpanTest, IsWrittenAsPeopleReadIt) {
    // 26 h, 3 min and 4.5 s become one day and 02:03:04.5, with seven decimals for ticks of 100
    // ns. The smallest span is the hard case, as its positive counterpart does not fit into the
    // type.
    const std::pair<TimeSpan, const char*> cases[] = {
        {0s, "00:00:00"},
        {26h + 3min + 4500ms, "1.02:03:04.5000000"},
        {-1min, "-00:01:00"},
        {TimeSpan::min(), "-10675199.02:48:05.4775808"},
    };
    for (const auto& [span, text] : cases)
        EXPECT_EQ(TimeSpanText(span), text);
    EXPECT_EQ(SpanOfSeconds(1.0004), TimeSpan(1s));
    EXPECT_THROW(SpanOfSeconds(1e300), Engine::OutOfRange);
    EXPECT_THROW(SpanOfSeconds(std::nan("")), Engine::OutOfRange);
    EXPECT_THROW(MonotonicTime::FromTicks(0).Add(TimeSpan::max()).Add(1s), Engine::OutOfRange);
    EXPECT_THROW(MonotonicTime::FromTicks(0).Subtract(1s) - MonotonicTime::FromTicks(TimeSpan::max().count()),
                 Engine::OutOfRange);
    EXPECT_EQ(UnixTime::FromDateTime(UnixTime::Date(24h)).TotalSeconds(), 86400.0);
    EXPECT_EQ(UnixTime::FromSeconds(10.0).DateTime(), UnixTime::Date(10s));
}

class TimingTest : public FrameworkGame {
protected:
    void SetUp() override {
        WriteScene("Empty");
        Start("Empty", [](Engine::Classes&) {});
        Step();
    }
    void Pass(double seconds) {
        time->Advance(seconds);
        game->Step();
    }
};

TEST_F(TimingTest, TimersKeepTheirSchedule) {
    FiniteRepeatTimer timer(1s, 2);
    int expired = 0, completed = 0;
    timer.onExpiry.Add([&](BaseTimer&) { ++expired; });
    timer.onComplete.Add([&](FiniteRepeatTimer&) { ++completed; });
    const MonotonicTime start = MonotonicTime::now();
    timer.Start();
    Pass(1.5);
    EXPECT_FLOAT_EQ(timer.NormalizedTime(), 1.5f);
    // The next round counts from the old expiry, not from now: handled at 1.5 s, it runs from 1 s
    // to 2 s and has 0.5 s left. The later calls count although that time has not come, and two
    // repeats make three expiries.
    EXPECT_EQ(timer.HandleExpiry(), TimerState::Restarting);
    EXPECT_EQ(timer.expiryTime() - start, TimeSpan(2s));
    EXPECT_EQ(timer.startTime() - start, TimeSpan(1s));
    EXPECT_EQ(timer.timeRemaining(), TimeSpan(500ms));
    EXPECT_TRUE(timer.ToString().starts_with("[FiniteRepeatTimer: startTime=")) << timer.ToString();
    EXPECT_TRUE(timer.ToString().ends_with("duration=00:00:01, timeRemaining=00:00:00.5000000]"));
    EXPECT_EQ(timer.HandleExpiry(), TimerState::Restarting);
    EXPECT_EQ(timer.HandleExpiry(), TimerState::Finished);
    EXPECT_EQ(expired, 3);
    EXPECT_EQ(completed, 1);
}

TEST_F(TimingTest, StoredMomentsEndBeforeTheyOverflow) {
    const int before = BaseManager::EpochSeconds();
    Pass(50.0 * 365.0 * 86400.0);
    EXPECT_GT(BaseManager::EpochSeconds(), before);
    // The seconds are an int, so the value has to stop early enough for another day to be added
    // without overflow.
    EXPECT_GT(BaseManager::EpochSeconds() + 86400, before);
}

TEST_F(TimingTest, AGameTimerStandsStillWhilePaused) {
    UpdateDependentTimer timer(10s);
    Pass(1.0);
    timer.PauseTimer(true);
    Pass(3.0);
    EXPECT_EQ(timer.timeRemaining(), TimeSpan(9s));
    timer.PauseTimer(false);
    Pass(1.0);
    EXPECT_EQ(timer.timeRemaining(), TimeSpan(8s));
}

TEST_F(TimingTest, TheShortestWayTellsTheTime) {
    TrustedTime trusted;
    EXPECT_EQ(trusted.TryGetRealTime(), std::nullopt);
    const double remote = 5000.0;  // the initial time of the other clock
    // Returns the error of the estimate, which takes the answer to be given halfway. With 3 s
    // there and 1 s back it assumes an age of 2 s instead of 1 s and is 1 s ahead; equal ways give
    // 0.
    const auto ask = [&](double there, double back) {
        TrustedTime::Acquisition question = trusted.StartAcquisition();
        Pass(there);
        const double answer = remote + game->GetClock().RealTime();
        Pass(back);
        question.Complete(answer);
        return *trusted.TryGetRealTime() - (remote + game->GetClock().RealTime());
    };
    EXPECT_NEAR(ask(3.0, 1.0), 1.0, 1e-6);
    EXPECT_NEAR(ask(0.5, 0.5), 0.0, 1e-6);
    EXPECT_NEAR(ask(3.0, 1.0), 0.0, 1e-6);  // less accurate, so it is ignored
    EXPECT_NEAR(TotalSeconds(trusted.synchronisedMonotonicNow() - MonotonicTime::FromTicks(0)),
                *trusted.TryGetRealTime(), 0.001);
}
