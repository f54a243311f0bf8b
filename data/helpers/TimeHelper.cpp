#include "data/helpers/TimeHelper.h"

#include "engine/base/Error.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

float TimeHelper::CappedUnscaledDeltaTime() {
    return std::min(Engine::Current().GetClock().UnscaledDeltaTime(), 0.06666667f);
}

float TimeSpanExtensions::CalculateParametric(TimeSpan duration, TimeSpan maxDuration) {
    if (maxDuration == TimeSpan::zero())
        throw Engine::ArgumentError("maxDurationInSeconds is zero");
    return static_cast<float>(TotalSeconds(duration)) / static_cast<float>(TotalSeconds(maxDuration));
}

}  // namespace Corvane
