#pragma once

#include "engine/classes/Fields.h"

namespace Game {

// The game has no experiment variables of its own.
struct GameExperimentDefaults {
    RECORD()
};

}  // namespace Game
