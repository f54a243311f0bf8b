#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// For errors that help: " (did you mean \"Crane\"?)" with the known name that is nearest to the unknown one,
// or nothing when none is near.
std::string DidYouMean(std::string_view unknown, const std::vector<std::string_view>& known);

}  // namespace Engine
