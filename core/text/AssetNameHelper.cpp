/*
 * Splits names at underscores and works on the parts without regard to case. A comparison lowers
 * the name and the wanted components, then picks a test by rule; every rule but AnyOrder rests on
 * StandAt, which checks for a run of adjacent parts. Substitution uses StandAt too, but copies the
 * untouched parts in their original case.
 */
#include "core/text/AssetNameHelper.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <set>

namespace Corvane {
namespace {

using Parts = std::vector<std::string>;

Parts PartsOf(std::string_view name) {
    Parts parts;
    for (const std::string_view part : Split(name, '_'))
        parts.emplace_back(part);
    return parts;
}

Parts Lower(Parts parts) {
    for (std::string& part : parts)
        part = LowerAscii(part);
    return parts;
}

// Whether the components appear in sequence at this position.
bool StandAt(std::size_t place, const Parts& parts, const Parts& components) {
    // The size check must come first, as std::equal reads as many parts as there are components.
    return place + components.size() <= parts.size() &&
           std::equal(components.begin(), components.end(),
                      parts.begin() + static_cast<std::ptrdiff_t>(place));
}

// Each part can only match once, so a list with a repeated component never matches.
bool AllOccur(const Parts& parts, const Parts& components) {
    const std::set<std::string> wanted(components.begin(), components.end());
    return wanted.size() == components.size() &&
           std::all_of(wanted.begin(), wanted.end(), [&](const std::string& component) {
               return std::find(parts.begin(), parts.end(), component) != parts.end();
           });
}

// Searches from the last part that equals the first component.
bool FollowInOrder(const Parts& parts, const Parts& components) {
    // CompareAssetName has refused an empty list, so front() exists. For "a_b_a_c" and {a, c}, the
    // last "a" gives rend() - last = 3, so its forward index is 2.
    const auto last = std::find(parts.rbegin(), parts.rend(), components.front());
    return last != parts.rend() &&
           StandAt(static_cast<std::size_t>(parts.rend() - last) - 1, parts, components);
}

}  // namespace

bool AssetNameHelper::CompareAssetName(std::string_view name, CompareRule rule,
                                       const std::vector<std::string>& components) {
    if (components.empty())
        throw ArgumentError("There must be at least one name component");
    // Lowering comes before the duplicate test in AllOccur, so "Red" and "red" count as a repeated
    // component there.
    const Parts parts = Lower(PartsOf(name)), wanted = Lower(components);
    const auto endsWith = [&] {
        // Without the size check, the unsigned subtraction would wrap for a name with fewer parts
        // than components.
        return wanted.size() <= parts.size() && StandAt(parts.size() - wanted.size(), parts, wanted);
    };
    switch (rule) {
        case CompareRule::AnyOrder:
            return AllOccur(parts, wanted);
        case CompareRule::MustMatchOrder:
            return FollowInOrder(parts, wanted);
        case CompareRule::MustMatchOrderFromStart:
            return StandAt(0, parts, wanted);
        case CompareRule::MustNotMatchOrderFromStart:
            return !StandAt(0, parts, wanted);
        case CompareRule::EndsWith:
            return endsWith();
        case CompareRule::MustNotEndWith:
            return !endsWith();
    }
    return false;
}

bool AssetNameHelper::CompareAssetName(std::string_view name, std::span<const CompareInfo> compareInfos) {
    // An empty list matches every name.
    return std::all_of(compareInfos.begin(), compareInfos.end(), [&](const CompareInfo& info) {
        return CompareAssetName(name, info.compareRule, info.nameComponents);
    });
}

std::string AssetNameHelper::SubstituteAssetName(std::string_view name, std::string_view fromComponent,
                                                 std::string_view toComponent) {
    const Parts parts = PartsOf(name), lower = Lower(parts), from = Lower(PartsOf(fromComponent));
    std::string result;
    for (std::size_t index = 0; index < parts.size();) {
        if (index > 0)
            result += '_';
        // The lower-case copy has the same indexes as parts. Stepping over the whole match keeps
        // replacements from overlapping: for "a_a_a" with "a_a" to "b", index goes 0, 2, 3 and the
        // result is "b_a".
        if (StandAt(index, lower, from)) {
            result += toComponent;
            index += from.size();
        } else {
            result += parts[index++];
        }
    }
    return result;
}

}  // namespace Corvane
