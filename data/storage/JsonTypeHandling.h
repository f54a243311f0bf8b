#pragma once

#include "engine/classes/Enumeration.h"

namespace Corvane {

// When JSON includes an asset object's class as "$type": never, only when it differs from the declared type,
// or always.
enum class JsonTypeHandling { Off, Auto, On };
ENUMERATION(JsonTypeHandling, Off, Auto, On)

}  // namespace Corvane
