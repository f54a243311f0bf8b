/*
 * Keeps one master volume per game, created on first use.
 */
#include "engine/sound/AudioListener.h"

#include "engine/running/Runtime.h"

namespace Engine {

AudioListener& AudioListener::Instance() {
    return Current().Keep<AudioListener>();
}

}  // namespace Engine
