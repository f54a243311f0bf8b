#pragma once

namespace Engine {

// The listener's position is that of the main camera. This is the master volume, from 0 to 1.
struct AudioListener {
    float volume = 1.0f;

    static AudioListener& Instance();  // of the running game
};

}  // namespace Engine
