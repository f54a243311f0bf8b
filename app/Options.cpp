/*
 * Turns the program's arguments into an Options value and writes the help text. The KnownOptions
 * table drives both: Read builds getopt_long's list from it and calls the setter of the entry that
 * was found, while Help prints the same entries. An option therefore needs just one new line in
 * the table, plus a field to hold it. Bad input ends in an ArgumentError, whose message the caller
 * shows.
 */
#include "app/Options.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"

#include <fmt/format.h>
#include <getopt.h>

#include <charconv>
#include <string_view>
#include <vector>

namespace Game {
namespace {

// Accepts the text only if all of it is a number: "12" passes, but "", "12x" and "-1" throw. The
// test is written as !(number >= 0) so that it also refuses "nan", which from_chars reads as a
// valid double.
template <class Number>
Number ReadNumber(std::string_view text) {
    Number number{};
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end || !(number >= 0))
        throw ArgumentError(fmt::format("\"{}\" is not a valid number here", text));
    return number;
}

// The setters are lambdas without captures, so they convert to plain function pointers and the
// table can be constexpr.
struct Known {
    const char* name;
    const char* value;  // placeholder in the help text; null: the option has no value
    const char* meaning;
    void (*set)(Options& options, const char* value);
};

constexpr Known KnownOptions[] = {
    {"data", "DIR", "keep the progress in this folder, not in ~/.local/share/scrapyard",
     [](Options& options, const char* value) { options.dataFolder = value; }},
    {"headless", nullptr, "play without a window, as fast as it goes",
     [](Options& options, const char*) { options.headless = true; }},
    {"seconds", "N", "end after N seconds of game time",
     [](Options& options, const char* value) { options.seconds = ReadNumber<double>(value); }},
    {"seed", "N", "repeat the chance of another game with this number",
     [](Options& options, const char* value) { options.seed = ReadNumber<std::uint64_t>(value); }},
    {"scene", "NAME", "begin with this scene",
     [](Options& options, const char* value) { options.scene = value; }},
    {"screenshot", "FILE", "at the end, save what the player sees as a PNG picture",
     [](Options& options, const char* value) { options.screenshot = value; }},
    {"help", nullptr, "show this list", [](Options& options, const char*) { options.help = true; }},
};

}  // namespace

Options Options::Read(int count, char** texts) {
    std::vector<option> names;
    for (const Known& known : KnownOptions)
        names.push_back({known.name, known.value ? required_argument : no_argument, nullptr, 0});
    // getopt_long finds the end of the list by an entry of zeros.
    names.push_back({});

    Options options;
    optind = 0;  // reset, in case this process has parsed options before
    opterr = 0;
    int index = 0;
    // Every entry has a null flag and the value 0, so a known option returns 0 and index tells
    // which one it is. The leading ":" makes a missing value return ':' instead of '?'.
    for (int found; (found = getopt_long(count, texts, ":", names.data(), &index)) != -1;) {
        if (found == ':')
            throw ArgumentError(fmt::format("{} needs a value", texts[optind - 1]));
        // "--data=" counts as having a value for getopt, but an empty one. It is refused here,
        // since an empty string in Options means that the option was not given.
        if (found == 0 && optarg && !*optarg)
            throw ArgumentError(fmt::format("--{} needs a value", KnownOptions[index].name));
        if (found != 0)
            throw ArgumentError(fmt::format("There is no option {}; --help lists them", texts[optind - 1]));
        // The index fits both lists because names was filled in the order of KnownOptions. If an
        // option is repeated, the last value wins.
        KnownOptions[index].set(options, optarg);
    }
    // getopt_long has moved the arguments that are not options to the end, where optind now
    // points. One of them may be a link, recognised by "://"; a second one is refused.
    for (; optind < count; ++optind) {
        if (std::string_view(texts[optind]).find("://") == std::string_view::npos || !options.link.empty())
            throw ArgumentError(
                fmt::format("Unexpected argument \"{}\"; --help lists the options", texts[optind]));
        options.link = texts[optind];
    }
    return options;
}

std::string Options::Help() {
    std::string help = "The scrap yard. It can be given a link to open, and these options:\n";
    for (const Known& known : KnownOptions) {
        const std::string name = fmt::format("--{} {}", known.name, known.value ? known.value : "");
        help += fmt::format("  {:<20}{}\n", name, known.meaning);
    }
    return help;
}

}  // namespace Game
