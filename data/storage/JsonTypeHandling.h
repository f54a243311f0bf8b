#pragma once

#include "engine/classes/Enumeration.h"

namespace Corvane {

// When JSON includes a type as "$type": never, only for an asset object whose class differs from the declared
// one, or for every object and every list.
enum class JsonTypeHandling { Off, Auto, On };
ENUMERATION(JsonTypeHandling, Off, Auto, On)

}  // namespace Corvane
