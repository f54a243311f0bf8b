#pragma once

#include "engine/classes/Enumeration.h"

namespace Template {

// The balancing experiments of this game: none yet. Experiments are referred to by name or number.
enum class ExperimentMode {};
ENUMERATION(ExperimentMode)

}  // namespace Template
