#pragma once

#include "engine/running/Runtime.h"

namespace Corvane {

// The player's ear: whatever makes a sound is as loud as this says, from 0 to 1.
struct AudioListener {
    float volume = 1.0f;

    static AudioListener& Instance() { return Engine::Current().Keep<AudioListener>(); }  // of the running game
};

}  // namespace Corvane
