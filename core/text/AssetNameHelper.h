/*
 * Declares comparisons of a name's parts with wanted components under a chosen rule, alone or as a
 * list of conditions, and the replacement of a run of parts.
 */
#pragma once

#include "engine/classes/Enumeration.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// Matches and rewrites names made of parts: "Car_Red_Big". Case-insensitive.
class AssetNameHelper {
public:
    enum class CompareRule {
        // Each component must equal some part, whatever lies between; a repeated component fails.
        AnyOrder,
        // The components must be adjacent, starting at the last part that equals the first of
        // them.
        MustMatchOrder,
        MustMatchOrderFromStart,
        // True also when the name has fewer parts than there are components.
        MustNotMatchOrderFromStart,
        EndsWith,
        MustNotEndWith
    };
    NESTED_ENUMERATION(CompareRule, AnyOrder, MustMatchOrder, MustMatchOrderFromStart,
                       MustNotMatchOrderFromStart, EndsWith, MustNotEndWith)

    struct CompareInfo {
        CompareRule compareRule;
        std::vector<std::string> nameComponents;
    };

    static bool CompareAssetName(std::string_view name, CompareRule rule,
                                 const std::vector<std::string>& components);
    static bool CompareAssetName(std::string_view name, const std::vector<std::string>& components) {
        return CompareAssetName(name, CompareRule::AnyOrder, components);
    }
    // All must match.
    static bool CompareAssetName(std::string_view name, std::span<const CompareInfo> compareInfos);

    // Replaces every occurrence: "Car_Red_Big" with "blue" for "red_big" becomes "Car_blue".
    static std::string SubstituteAssetName(std::string_view name, std::string_view fromComponent,
                                           std::string_view toComponent);
};

}  // namespace Corvane
