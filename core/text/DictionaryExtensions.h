/*
 * Builds a text from a map's entries, in the map's own iteration order.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

#include <fmt/format.h>

#include <string>

namespace Corvane {

struct DictionaryExtensions {
    // Formats a map for a log: "{{level, 3}, {world, 1}}".
    template <class TDictionary>
    static std::string ToLogString(const TDictionary& dictionary) {
        std::string text;
        for (const auto& [key, value] : dictionary)
            text += (text.empty() ? "{" : ", {") + Value(key).Text() + ", " + Value(value).Text() + "}";
        // Doubled braces print as single ones, so an empty map gives "{}".
        return fmt::format("{{{}}}", text);
    }
};

}  // namespace Corvane
