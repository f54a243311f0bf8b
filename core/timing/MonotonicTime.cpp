/*
 * Reads the seconds since boot from the clock of Current().
 */
#include "core/timing/MonotonicTime.h"

#include "core/Namespaces.h"
#include "engine/running/Runtime.h"

namespace Corvane {

double SteadyTime::Now() {
    return Current().GetClock().SecondsSinceBoot();
}

}  // namespace Corvane
