/*
 * Suggests the known name with the fewest single-character edits, using a distance table reduced
 * to one row.
 */
#include "engine/base/Nearest.h"

#include <algorithm>
#include <cctype>
#include <numeric>

namespace Engine {
namespace {

// The edit distance, ignoring case.
std::size_t Distance(std::string_view a, std::string_view b) {
    std::vector<std::size_t> row(b.size() + 1);
    std::iota(row.begin(), row.end(), std::size_t{0});
    for (std::size_t i = 0; i < a.size(); ++i) {
        // The first column counts deletions; its old value is the diagonal for the first character
        // of b.
        std::size_t diagonal = row[0]++;
        for (std::size_t j = 0; j < b.size(); ++j) {
            const bool same = std::tolower(static_cast<unsigned char>(a[i])) ==
                              std::tolower(static_cast<unsigned char>(b[j]));
            const std::size_t changed = diagonal + (same ? 0 : 1);
            // The old entry must be saved before it is overwritten: it serves as the cell above
            // now and as the diagonal next.
            diagonal = row[j + 1];
            row[j + 1] = std::min({changed, row[j] + 1, diagonal + 1});
        }
    }
    return row.back();
}

}  // namespace

std::string DidYouMean(std::string_view unknown, const std::vector<std::string_view>& known) {
    std::string_view nearest;
    // Up to half the length may differ, but at least 2 edits: 5 for ten characters.
    std::size_t least = std::max<std::size_t>(2, unknown.size() / 2) + 1;
    for (const std::string_view name : known) {
        const std::size_t distance = Distance(unknown, name);
        // On a tie the earlier name stays.
        if (distance >= least)
            continue;
        least = distance;
        nearest = name;
    }
    return nearest.empty() ? "" : " (did you mean \"" + std::string(nearest) + "\"?)";
}

}  // namespace Engine
