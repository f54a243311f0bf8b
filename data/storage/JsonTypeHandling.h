#pragma once

#include "engine/classes/Enumeration.h"

namespace Corvane {

// Where JSON names the class of an asset object, in a member "$type": nowhere, where it is not the one that
// its place declares, or everywhere.
enum class JsonTypeHandling { Off, Auto, On };
ENUMERATION(JsonTypeHandling, Off, Auto, On)

}  // namespace Corvane
