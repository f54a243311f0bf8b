#pragma once

#include "engine/classes/Fields.h"

namespace Template {

// The game has no experiment variables of its own.
struct GameExperimentDefaults {
    RECORD()
};

}  // namespace Template
