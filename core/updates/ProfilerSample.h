#pragma once

#include <string_view>

namespace Corvane {

// Marks a section for a profiler. This build has no profiler.
struct ProfilerSample {
    void BeginSample() {}
    void EndSample() {}
};

// Samples for several classes with a common suffix: ".OnUpdate()".
struct ProfilerSampleGroup {
    explicit ProfilerSampleGroup(std::string_view) {}
    void BeginSample() {}
    void EndSample() {}
};

}  // namespace Corvane
