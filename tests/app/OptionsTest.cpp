/*
 * Starts the program with one set of options at a time and checks its exit code and what it
 * prints, for refused options and for the help.
 */
#include "tests/harness/ProgramRun.h"

#include <gtest/gtest.h>

using Harness::ProgramRun;

TEST(Options, WhatCannotBeUsedIsNamedInOneLine) {
    const struct {
        std::vector<std::string> options;
        std::string answer;
    } cases[] = {
        {{"--fast"}, "There is no option --fast; --help lists them\n"},
        {{"--headless", "yard"}, "Unexpected argument \"yard\"; --help lists the options\n"},
        {{"--seconds"}, "--seconds needs a value\n"},
        {{"--data", ""}, "--data needs a value\n"},
        {{"--seconds", "-5"}, "\"-5\" is not a valid number here\n"},
        {{"--seed", "7up"}, "\"7up\" is not a valid number here\n"},
    };
    for (const auto& [options, answer] : cases) {
        ProgramRun run(options);
        EXPECT_EQ(run.Wait(), 1) << answer;
        // The whole output is compared, so a second line or a stray log message fails the test.
        EXPECT_EQ(run.Output(), answer);
    }
}

TEST(Options, HelpListsThem) {
    ProgramRun run({"--help"});
    EXPECT_EQ(run.Wait(), 0);
    // Only the options and their placeholders are looked for, so the explanations beside them can
    // be reworded freely.
    for (const char* option :
         {"--data DIR", "--headless", "--seconds N", "--seed N", "--scene NAME", "--screenshot FILE"})
        EXPECT_NE(run.Output().find(option), std::string::npos) << option;
}
