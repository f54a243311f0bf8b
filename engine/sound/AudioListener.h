#pragma once

#include "engine/running/Runtime.h"

namespace Engine {

// The listener's position is that of the main camera. This is the master volume, from 0 to 1.
struct AudioListener {
    float volume = 1.0f;

    static AudioListener& Instance() { return Current().Keep<AudioListener>(); }  // of the running game
};

}  // namespace Engine
