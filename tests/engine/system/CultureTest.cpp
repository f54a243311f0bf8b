/*
 * Checks how numbers, dates and letters are written and read for a culture. The first two tests
 * use the invariant culture and tables of inputs with their results, so a new case is one more
 * row; the last one compares chosen languages. Writing and reading meet where 17 digits must bring
 * back the very same double.
 */
#include "engine/base/Error.h"
#include "engine/system/Culture.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Engine;

TEST(Culture, WritesNumbersTheSameOnEveryDevice) {
    const Culture& invariant = Culture::Invariant();
    // Halves round away from zero, as the short decimal form shows them: 1.005 gives 1.01 although
    // the double lies slightly below it. A negative number that rounds to zero loses its minus.
    const struct {
        double value;
        const char* format;
        const char* text;
    } cases[] = {
        {0.1, "G17", "0.10000000000000001"},
        {1e16, "G17", "10000000000000000"},
        {1e17, "G17", "1E+17"},
        {1e-5, "G17", "1.0000000000000001E-05"},
        {0.1, "", "0.1"},
        {1e15, "", "1E+15"},
        {-210.0, "", "-210"},
        {2.5, "0", "3"},
        {-2.5, "0", "-3"},
        {-0.2, "0", "0"},
        {0.5, "0.##", "0.5"},
        {1.005, "0.##", "1.01"},
        {12.0, "0.##", "12"},
        {999.999, "0.##", "1000"},
        {7.0, "00", "07"},
        {1234567.0, "#,##0", "1,234,567"},
        {1234.5, "N1", "1,234.5"},
        {0.05, "F1", "0.1"},
        {1e23, "0", "100000000000000000000000"},
        {0.0, "0.0", "0.0"},
        {INFINITY, "0", "Infinity"},
    };
    for (const auto& one : cases)
        EXPECT_EQ(invariant.Number(one.value, one.format), one.text) << one.value << " as " << one.format;
    for (const char* format : {"0.0x", ".", "Nx", "F-1", "C"})
        EXPECT_THROW(invariant.Number(1.0, format), ArgumentError) << format;
}

TEST(Culture, ReadsNumbersInEveryStyle) {
    const Culture& invariant = Culture::Invariant();
    // A comma separates groups even before a single digit, so "1,5" is 15 and not 1.5. Brackets
    // and a trailing minus both negate.
    const struct {
        const char* text;
        double value;
    } cases[] = {{"(1,000.50)", -1000.5}, {"1,5", 15.0},           {" 12 ", 12.0},  {"5-", -5.0},
                 {"+3e2", 300.0},         {"$1.5", 1.5},           {"1E-05", 1e-5}, {".5", 0.5},
                 {"1e999", INFINITY},     {"-Infinity", -INFINITY}};
    for (const auto& one : cases)
        EXPECT_EQ(invariant.ReadNumber(one.text), one.value) << one.text;
    for (const char* text : {"", "abc", "1.2.3", "--1", "1 2", "e5", "."})
        EXPECT_EQ(invariant.ReadNumber(text), std::nullopt) << text;
    for (const double value : {0.1, 1.0 / 3.0, 1.7976931348623157e308, 5e-324, 123456789.123456789})
        EXPECT_EQ(invariant.ReadNumber(invariant.Number(value, "G17")), value);
}

TEST(Culture, SpeaksTheLanguageOfItsPeople) {
    const auto german = Culture::Of("de-DE");
    EXPECT_EQ(german->Number(1234.5, "N1"), "1.234,5");
    EXPECT_EQ(german->ReadNumber("1.234,5"), 1234.5);
    EXPECT_EQ(german->Upper("straße"), "STRASSE");
    EXPECT_EQ(german->LongDate(0.0), "1. Januar 1970");
    EXPECT_EQ(Culture::Of("hi-IN")->Number(1234567.0, "N1"), "12,34,567.0");
    EXPECT_EQ(Culture::Of("ar-EG")->Number(1234.5, "N1"), "1,234.5");
    // Times are seconds since the start of 1970: 49500 is 13 * 3600 + 45 * 60, and 86400 below is
    // one whole day.
    EXPECT_EQ(Culture::Of("en-GB")->ShortTime(49500.0), "13:45");
    EXPECT_EQ(Culture::Of("tr-TR")->Upper("i"), "İ");
    EXPECT_EQ(Culture::Of("fr-CA")->Date(86400.0, "d MMMM"), "2 janvier");
    EXPECT_THROW(Culture::Of("xx-XX"), ArgumentError);
}
