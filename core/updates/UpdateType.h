#pragma once

#include "engine/classes/Enumeration.h"

namespace Corvane {

// Which pass calls a registered object.
enum class UpdateType { Update, LateUpdate, FixedUpdate };  // every frame, late in it, every physics step
ENUMERATION(UpdateType, Update, LateUpdate, FixedUpdate)

enum class UpdateState { Updating, Finished };  // keep calling, or end the registration
ENUMERATION(UpdateState, Updating, Finished)

}  // namespace Corvane
