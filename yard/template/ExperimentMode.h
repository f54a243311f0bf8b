#pragma once

#include "engine/classes/Enumeration.h"

namespace Game {

// The variants of the balancing data that this game has tried: none yet. Experiments name them in texts, and
// digits name one as well.
enum class ExperimentMode {};
ENUMERATION(ExperimentMode)

}  // namespace Game
