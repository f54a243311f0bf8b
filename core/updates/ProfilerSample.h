#pragma once

#include <string_view>

namespace Corvane {

// Marks a piece of work for a profiler. This build has no profiler.
struct ProfilerSample {
    void BeginSample() {}
    void EndSample() {}
};

// The samples of several classes whose names end alike: ".OnUpdate()".
struct ProfilerSampleGroup {
    explicit ProfilerSampleGroup(std::string_view) {}
    void BeginSample() {}
    void EndSample() {}
};

}  // namespace Corvane
