#pragma once

#include <string>
#include <string_view>

namespace Corvane {

struct IPerformanceCounterHandle {
    std::string fullName;
    double duration;
};

// Marks a section that can be timed. Timing is disabled in this build, so there is no handle; ending a
// section without a handle is allowed.
class PerformanceCounterHelper {
public:
    static IPerformanceCounterHandle* BeginTiming(std::string_view) { return nullptr; }
    static IPerformanceCounterHandle* BeginTiming(IPerformanceCounterHandle*, std::string_view) {
        return nullptr;
    }
    static void EndTiming(IPerformanceCounterHandle*) {}
};

}  // namespace Corvane
