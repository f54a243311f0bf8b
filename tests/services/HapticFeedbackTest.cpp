/*
 * Checks which pulses haptic feedback sends to the vibrator, and that it sends none when switched
 * off or when the device has none. A recording vibrator is put into the shared outside services
 * before the first call.
 */
#include "engine/base/Error.h"
#include "services/HapticFeedback.h"
#include "services/OutsideServices.h"
#include "services/Vibrator.h"
#include "tests/harness/BareEngine.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

using Corvane::HapticFeedback;

namespace {

// Writes each pulse down as text, so that single durations, patterns with their repeat count and
// the default pulse can be compared in one list, in the order they came.
class TestVibrator : public Corvane::Vibrator {
public:
    bool HasVibrator() override {
        // Counting the questions shows whether the device was asked at all, which an empty pulse
        // list cannot tell.
        ++questions;
        return isThere;
    }
    void Vibrate(std::int64_t duration) override { pulses.push_back(fmt::format("{}", duration)); }
    void Vibrate(const Pattern& pattern, int repeat) override {
        pulses.push_back(fmt::format("{} x {}", fmt::join(pattern, " "), repeat));
    }
    void Vibrate() override { pulses.push_back("default"); }

    bool isThere = true;
    int questions = 0;
    std::vector<std::string> pulses;
};

}  // namespace

TEST(HapticFeedback, VibratesAsLongAsThePlayerWantsIt) {
    Harness::BareEngine engine;
    const auto vibrator = std::make_shared<TestVibrator>();
    Corvane::OutsideServices::Instance().vibrator = vibrator;
    const auto all = [] {
        HapticFeedback::SelectionVibrate();
        HapticFeedback::ImpactVibrate(HapticFeedback::ImpactStyle::Light);
        HapticFeedback::ImpactVibrate(HapticFeedback::ImpactStyle::Heavy);
        HapticFeedback::NotificationVibrate(HapticFeedback::NotificationType::Warning);
    };
    all();
    EXPECT_EQ(vibrator->pulses, (std::vector<std::string>{"10", "15", "25", "0 25 175 25 x -1"}));
    // A style outside the enumeration is refused with an exception and not replaced by some
    // default.
    EXPECT_THROW(HapticFeedback::ImpactVibrate(HapticFeedback::ImpactStyle{7}), Engine::NotImplemented);

    HapticFeedback::SetEnabled(false);
    vibrator->pulses.clear();
    vibrator->questions = 0;
    all();
    // The player's setting is looked at first: when it is off, the vibrator is not even asked.
    EXPECT_EQ(vibrator->questions, 0);

    HapticFeedback::SetEnabled(true);
    vibrator->isThere = false;
    all();
    // The answer is not remembered: each of the four calls asks again.
    EXPECT_EQ(vibrator->questions, 4);
    EXPECT_TRUE(vibrator->pulses.empty());
}
