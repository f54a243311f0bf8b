#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

#include <fmt/format.h>

#include <string>
#include <utility>

namespace Corvane {

// A pair of values that can be logged.
template <class TItem1, class TItem2>
struct Tuple {
    Tuple(TItem1 first, TItem2 second) : item1(std::move(first)), item2(std::move(second)) {}

    std::string ToString() const {
        return fmt::format("(item1={}, item2={})", Value(item1).Text(), Value(item2).Text());
    }

    TItem1 item1;
    TItem2 item2;
};

}  // namespace Corvane
