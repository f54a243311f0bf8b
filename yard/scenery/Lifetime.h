#pragma once

#include "core/EngineBehaviour.h"

namespace Game {

// Destroys its object after a number of seconds.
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
