#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// For helpful errors: returns " (did you mean \"Crane\"?)" with the known name nearest to the unknown one, or
// an empty text when none is close.
std::string DidYouMean(std::string_view unknown, const std::vector<std::string_view>& known);

}  // namespace Engine
