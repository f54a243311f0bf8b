#pragma once

#include <string>
#include <string_view>

namespace Corvane {

struct IPerformanceCounterHandle {
    std::string fullName;
    double duration;
};

// Marks a piece of work that may be timed. Timing is switched off: there is no handle, and the code that ends
// the work need not ask for one.
class PerformanceCounterHelper {
public:
    static IPerformanceCounterHandle* BeginTiming(std::string_view) { return nullptr; }
    static IPerformanceCounterHandle* BeginTiming(IPerformanceCounterHandle*, std::string_view) {
        return nullptr;
    }
    static void EndTiming(IPerformanceCounterHandle*) {}
};

}  // namespace Corvane
