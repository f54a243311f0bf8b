#include "core/timing/MonotonicTime.h"

#include "engine/running/Runtime.h"

namespace Corvane {

double SteadyTime::Now() {
    return Engine::Current().GetClock().SecondsSinceBoot();
}

}  // namespace Corvane
