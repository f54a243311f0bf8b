#pragma once

#include "engine/animation/Clip.h"

namespace Engine {

class Component;

// Calls the event's operation on the first component of the player's object that has it. Exceptions are
// logged; an unknown operation logs a warning with the nearest known name.
void CallBeside(const Component& player, const Clip::Call& event);

}  // namespace Engine
