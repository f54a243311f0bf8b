#pragma once

#include <type_traits>
#include <utility>

namespace Engine {

// Sets a value and tells whether it was another one before: what depends on it is then out of date.
template <class T>
bool Change(T& value, std::type_identity_t<T> to) {
    if (value == to)
        return false;
    value = std::move(to);
    return true;
}

}  // namespace Engine
