#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <string>
#include <string_view>

namespace Game {

// Colours as the preference store keeps them: "1,0.5,0,1", the same on every device.
struct PrefsHelper {
    static std::string EncodeColor(const Colour& color);
    static Colour DecodeColor(std::string_view colorstr);  // all zeros for anything else
};

}  // namespace Game
