#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <string>
#include <string_view>

namespace Game {

// Formats colours for the preference store: "1,0.5,0,1", independent of the language.
struct PrefsHelper {
    static std::string EncodeColor(const Colour& color);
    static Colour DecodeColor(std::string_view colorstr);  // all zeros for an invalid text
};

}  // namespace Game
