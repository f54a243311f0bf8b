#pragma once

#include <cstddef>
#include <string_view>

namespace Engine {

// The compiler writes a value without a name as a number: "(Game::MaterialType)6".
template <auto Value>
consteval bool HasName() {
    return std::string_view(__PRETTY_FUNCTION__).find("= (") == std::string_view::npos;
}

// How many values an enumeration has that counts up from 0, for arrays with a place for each.
template <class E, int Value = 0>
consteval std::size_t CountOf() {
    if constexpr (HasName<static_cast<E>(Value)>()) {
        return CountOf<E, Value + 1>();
    } else {
        return Value;
    }
}

}  // namespace Engine
