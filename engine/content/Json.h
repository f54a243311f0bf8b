#pragma once

#include <nlohmann/json_fwd.hpp>

#include <string_view>

namespace Engine {

// JSON that keeps the order in which it was written. Code that looks into it includes <nlohmann/json.hpp> in
// the source file.
using Json = nlohmann::ordered_json;

// Reading and writing follow the nesting, which must not exhaust the stack.
constexpr int DeepestJson = 100;

// Reads what an author wrote: JSON with comments. Broken text, and a name that stands twice in one object, is
// a ContentError with line and column.
Json ParseJson(std::string_view text);

}  // namespace Engine
