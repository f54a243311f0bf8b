#pragma once

#include <type_traits>
#include <utility>

namespace Engine {

// Assigns a value and returns whether it changed, so that the caller can mark what depends on it.
template <class T>
bool Change(T& value, std::type_identity_t<T> to) {
    if (value == to)
        return false;
    value = std::move(to);
    return true;
}

}  // namespace Engine
