/*
 * Reads the command line in pairs of name and value and writes each value straight into the
 * variable listed for that name. The type of the pointer in the table selects how a text is read
 * and how its default is shown.
 */
#include "tests/harness/PlayOptions.h"

#include <fmt/format.h>

#include <charconv>
#include <cstdlib>
#include <string_view>

namespace Harness {
namespace {

template <class Number>
bool Set(Number& number, std::string_view text) {
    // The whole text must be a number: "3x" stops at the x and is refused, and so is an empty
    // text.
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end;
}

bool Set(std::string& file, std::string_view text) {
    file = text;
    return !text.empty();
}

template <class Number>
std::string Shown(const Number& number) {
    return fmt::to_string(number);
}

std::string Shown(const std::string&) {
    return "FILE";
}

}  // namespace

void ReadOptions(int count, char** texts, const PlayOptions& options) {
    // Built before any option is read, so it shows the defaults.
    std::string list = "The options:";
    for (const auto& [name, value] : options)
        list +=
            fmt::format(" [{} {}]", name, std::visit([](const auto* known) { return Shown(*known); }, value));
    for (int index = 1; index < count; index += 2) {
        // A name without a value gets an empty text, which neither kind of option accepts.
        const std::string_view name = texts[index], text = index + 1 < count ? texts[index + 1] : "";
        const auto found = options.find(texts[index]);
        if (found != options.end() &&
            std::visit([&](auto* value) { return Set(*value, text); }, found->second))
            continue;
        if (name != "--help")
            fmt::print("\"{} {}\" is not possible. ", name, text);
        fmt::print("{}\n", list);
        std::exit(name == "--help" ? 0 : 1);
    }
}

}  // namespace Harness
