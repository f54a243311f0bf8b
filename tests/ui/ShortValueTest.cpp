/*
 * Checks how amounts and durations become short texts, by comparing fixed inputs with exact
 * strings.
 */
#include "tests/harness/BareEngine.h"
#include "ui/model/panels/UiManager.h"

#include <gtest/gtest.h>

#include <limits>

using Corvane::UiManager;

TEST(ShortValueTest, KeepsThreeDigitsOfLargeAmounts) {
    const Harness::BareEngine engine;
    constexpr double Infinity = std::numeric_limits<double>::infinity();
    // From 10000 on, three digits are kept and the rest is cut, not rounded: 12399 gives 12.3K.
    // The suffix changes with each factor of 1000, so 1e23 is 100 times 1e21, or 100CC. 9999.5
    // already counts as 10000.
    const struct {
        double value;
        const char* format;
        const char* text;
    } cases[] = {
        {0, "0", "0"},          {999.499, "0.##", "999.5"}, {9999.4, "0", "9999"},
        {9999.5, "0", "10.0K"}, {12399, "0", "12.3K"},      {100000, "0", "100K"},
        {123456, "0", "123K"},  {1e6, "0", "1.00M"},        {1234567, "0", "1.23M"},
        {999999, "0", "999K"},  {1e15, "0", "1.00AA"},      {1e23, "0", "100CC"},
        {1e90, "0", "1.00ZZ"},  {1e93, "0", "1.00??"},      {-123456, "0", "-123K"},
        {-5, "0", "-5"},        {Infinity, "0", "??"},      {Infinity - Infinity, "0", "??"},
    };
    for (const auto& [value, format, text] : cases)
        EXPECT_EQ(UiManager::ShortValue(value, format), text) << value;
    EXPECT_EQ(UiManager::ShortValue(9999.499999999998), "10.0K") << "which would be displayed as 10000";
}

TEST(TimeTextsTest, WriteWhatAPersonWantsToKnow) {
    // 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds; the default format leaves out the
    // day.
    EXPECT_EQ(UiManager::FormatTime(93784), "02:03:04");
    EXPECT_EQ(UiManager::FormatTime(93784, "d\\dh"), "1d2");
    EXPECT_THROW(UiManager::FormatTime(1, "x"), Engine::ArgumentError);
    // Parts that are zero and fractions of a second are dropped.
    for (const auto& [seconds, text] :
         {std::pair(7500.0f, "2h 5m"), {7200.0f, "2h"}, {2700.0f, "45m"}, {200.0f, "3m 20s"}, {20.9f, "20s"}})
        EXPECT_EQ(UiManager::FormatTimeDynamic(seconds, 10), text);
}
