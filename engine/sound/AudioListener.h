#pragma once

#include "engine/running/Runtime.h"

namespace Engine {

// The player's ear, which is where the main camera is: whatever makes a sound is as loud as this says, from 0
// to 1.
struct AudioListener {
    float volume = 1.0f;

    static AudioListener& Instance() { return Current().Keep<AudioListener>(); }  // of the running game
};

}  // namespace Engine
