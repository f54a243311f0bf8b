#pragma once

#include "core/EngineBehaviour.h"

namespace Game {

// An effect that is over after so many seconds, and takes its object with it.
class Lifetime : public EngineBehaviour {
protected:
    void TurnedOn() override { CallLater("End", seconds); }

private:
    FIELDS(EngineBehaviour, seconds)
    CALLS(End)
    void End();

    float seconds = 1.0f;
};

}  // namespace Game
