#pragma once

#include "engine/animation/Clip.h"

namespace Engine {

class Component;

// Calls the operation of a clip's event on the first component beside the player that has it. What it throws
// is logged; an unknown operation is a warning with the nearest known name.
void CallBeside(const Component& player, const Clip::Call& event);

}  // namespace Engine
