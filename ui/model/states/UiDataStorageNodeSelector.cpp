/*
 * Converts between enumeration values and their names for the selector templates, working on a
 * description of the enumeration instead of its type.
 */
#include "ui/model/states/UiDataStorageNodeSelector.h"

#include "engine/base/Nearest.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

std::vector<std::string> UiDataStorageNodeSelector::NamesInOrder(const Enumeration& enumeration) {
    std::vector<Enumeration::Entry> entries = enumeration.Entries();
    // Compared as unsigned numbers, so a negative value would come last. Entries that share a
    // value keep their relative order.
    std::ranges::stable_sort(entries, {}, [](const Enumeration::Entry& entry) {
        return static_cast<unsigned long long>(entry.value);
    });
    std::vector<std::string> names;
    for (const Enumeration::Entry& entry : entries)
        names.emplace_back(entry.name);
    return names;
}

std::string UiDataStorageNodeSelector::NamesOfFlags(const Enumeration& enumeration, std::uint32_t flags) {
    std::string names;
    // Tests one bit at a time, lowest first: for flags 5 it adds the names of 1 and 4 and ends at
    // 8. If bit 31 is set, the next shift gives 0, and only the test for 0 ends the loop.
    for (std::uint32_t flag = 1; flag != 0 && flag <= flags; flag <<= 1) {
        if (flags & flag)
            names += (names.empty() ? "" : "|") + enumeration.Text(flag);
    }
    return names;
}

long long UiDataStorageNodeSelector::ValueNamed(const Enumeration& enumeration, const std::string& name) {
    if (const std::optional<long long> value = enumeration.Value(name))
        return *value;
    // Collected only after a failed lookup, to suggest a similar name in the error.
    std::vector<std::string_view> known;
    for (const Enumeration::Entry& entry : enumeration.Entries())
        known.push_back(entry.name);
    throw ArgumentError(fmt::format("There is no state {}{}", Quoted(name), DidYouMean(name, known)));
}

void UiDataStorageNodeSelector::Refuse(const char* why) {
    throw InvalidOperation(why);
}

}  // namespace Corvane
