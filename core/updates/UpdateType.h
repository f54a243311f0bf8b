#pragma once

#include "engine/classes/Enumeration.h"

namespace Corvane {

// The pass in which a registered object is called.
enum class UpdateType { Update, LateUpdate, FixedUpdate };  // every frame, late in it, every physics step
ENUMERATION(UpdateType, Update, LateUpdate, FixedUpdate)

enum class UpdateState { Updating, Finished };  // keep calling, or unregister
ENUMERATION(UpdateState, Updating, Finished)

}  // namespace Corvane
