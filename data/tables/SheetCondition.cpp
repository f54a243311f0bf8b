/*
 * Parses a condition into pairs of column names and compares the cells of two rows by them,
 * ignoring case.
 */
#include "data/tables/SheetCondition.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <regex>

namespace Corvane {

SheetCondition::SheetCondition(std::string_view text) {
    static const std::regex comparison(R"( (?:where|and) \[>([^<]+)<\] = ('?)\{([^}]+)\}\2)");
    // The pattern expects a space before each comparison, so the first one needs it too. Each
    // match has to begin where the last one ended; text left over at the end makes the condition
    // malformed.
    const std::string all = " " + std::string(text);
    auto end = all.cbegin();
    for (std::smatch match;
         std::regex_search(end, all.cend(), match, comparison, std::regex_constants::match_continuous);
         end = match.suffix().first)
        m_comparisons.push_back({match[1], match[3]});
    if (end != all.cend() || m_comparisons.empty())
        throw ArgumentError(fmt::format("\"{}\" is not a sheet condition", text));
}

bool SheetCondition::Holds(const Sheet& other, const Sheet::Row& otherRow, const Sheet& own,
                           const Sheet::Row& ownRow) const {
    return std::ranges::all_of(m_comparisons, [&](const Comparison& one) {
        // A column that either sheet lacks makes the comparison fail, so no row belongs.
        const auto column = other.ColumnOf(one.column), ownColumn = own.ColumnOf(one.ownColumn);
        return column && ownColumn && EqualIgnoringCase(otherRow.cells[*column], ownRow.cells[*ownColumn]);
    });
}

}  // namespace Corvane
