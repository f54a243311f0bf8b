#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

namespace Corvane {

// Tells which kind of number a value holds, if any. Enumeration values do not count as numbers.
struct ObjectExtensions {
    static bool IsIntegerNumber(const Value& value) {
        return value.Is<std::int32_t>() || value.Is<std::int64_t>();
    }
    static bool IsRealNumber(const Value& value) { return value.Is<float>() || value.Is<double>(); }
    static bool IsNumber(const Value& value) { return IsIntegerNumber(value) || IsRealNumber(value); }
};

}  // namespace Corvane
